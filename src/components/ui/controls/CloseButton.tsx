import X from 'lucide-react-native/icons/x'
import { use } from 'react'
import { Pressable, type PressableProps } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { Sending } from '../dialogs/Sending'

type Props = Pick<PressableProps, 'style' | 'hitSlop'> & {
  label?: string
  /** Of the cross, in design units. */
  size?: number
  color?: string
  onPress: () => void
}

/** The cross that closes a dialog or a sheet. */
export const CloseButton = ({ label = '关闭', size = 44, color = colors.textHint, onPress, ...box }: Props) => (
  <Pressable role="button" aria-label={label} disabled={use(Sending)} onPress={() => onPress()} {...box}>
    <LineIcon of={X} size={size} color={color} />
  </Pressable>
)
