import type { LucideIcon, LucideProps } from 'lucide-react-native'
import { scaleSize } from '@/core/style/scaling'

type Props = Omit<LucideProps, 'size'> & {
  of: LucideIcon
  /** In design units. */
  size: number
}

/** A line icon: `<LineIcon of={ChevronRight} size={28} />`. */
export const LineIcon = ({ of: Icon, size, ...line }: Props) => <Icon size={scaleSize(size)} {...line} />
