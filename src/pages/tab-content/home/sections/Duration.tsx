import Clock from 'lucide-react-native/icons/clock'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** A video's length, in white for a dark poster. */
export const Duration = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={[s.row, style]}>
    <LineIcon of={Clock} size={22} color={colors.white} />
    <Text style={s.text}>{text}</Text>
  </View>
)

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 22, color: colors.white },
})
