/*
 * Puts a dot beside a text that wraps within the remaining width and is cut off only if
 * `numberOfLines` is given.
 */
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/** A testing point as a bullet item. */
export const PointRow = ({ text, numberOfLines }: { text: string; numberOfLines?: number }) => (
  <View style={s.row}>
    <View style={s.dot} />
    <Text numberOfLines={numberOfLines} style={s.text}>
      {text}
    </Text>
  </View>
)

/**
 * The dot is centred on the first line of text: its top margin of 15 plus half its height of 12
 * gives 21, half of the line height of 42.
 */
const s = sheet({
  row: { flexDirection: 'row', gap: 16 },
  dot: { width: 12, height: 12, marginTop: 15, borderRadius: 6, backgroundColor: colors.primary },
  text: { flex: 1, fontSize: 28, lineHeight: 42, color: colors.text },
})
