import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import { type GestureResponderEvent, Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { onceWithin } from '@/core/utils/onceWithin'

type Props = {
  /** In design units. */
  size: number
  color: string
  onPress: (event: GestureResponderEvent) => void
  style?: StyleProp<ViewStyle>
}

/** The second of two quick taps would leave the screen below as well. */
const isFirstTap = onceWithin(500)

/** The back button of a screen's header. */
export const BackArrow = ({ size, color, onPress, style }: Props) => (
  <Pressable
    role="button"
    aria-label="返回"
    onPress={(event) => isFirstTap() && onPress(event)}
    style={({ pressed }) => [style, pressed && { opacity: 0.8 }]}
  >
    <LineIcon of={ChevronLeft} size={size} color={color} />
  </Pressable>
)
