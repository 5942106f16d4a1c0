import Star from 'lucide-react-native/icons/star'
import { View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { sheet } from '@/core/style/sheet'

/** `size` is in design units. */
type Props = { count: number; size: number; lit: string; unlit: string }

/** Five stars, the first `count` of them lit. */
export const StarRow = ({ count, size, lit, unlit }: Props) => (
  <View role="img" aria-label={`${count}颗星`} style={s.row}>
    {[1, 2, 3, 4, 5].map((star) => {
      const color = star <= count ? lit : unlit
      return <LineIcon of={Star} key={star} size={size} color={color} fill={color} />
    })}
  </View>
)

const s = sheet({ row: { flexDirection: 'row', gap: 6 } })
