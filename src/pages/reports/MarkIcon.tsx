/*
 * Ties each outcome of a question to its text, colour and icon, and draws the colour and icon as a
 * small round mark.
 */
import Check from 'lucide-react-native/icons/check'
import Minus from 'lucide-react-native/icons/minus'
import X from 'lucide-react-native/icons/x'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

export const outcomes = {
  right: { text: '正确', color: '#12e072', Icon: Check },
  wrong: { text: '错误', color: '#ff5252', Icon: X },
  skipped: { text: '未做', color: '#999999', Icon: Minus },
}
/**
 * Derived from the table, so an outcome added there is accepted by `MarkIcon` at once.
 */
type Outcome = (typeof outcomes)[keyof typeof outcomes]

/**
 * The caller's `style` comes last and can override the disc's own.
 */
export const MarkIcon = ({ outcome: { color, Icon }, style }: { outcome: Outcome; style?: StyleProp<ViewStyle> }) => (
  <View style={[s.disc, { backgroundColor: color }, style]}>
    <LineIcon of={Icon} size={22} color={colors.white} strokeWidth={4} />
  </View>
)

const s = sheet({ disc: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 } })
