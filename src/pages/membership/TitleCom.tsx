import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/** A section's title between two ornaments, 155 design units high with its margins. */
export const TitleCom = ({ text }: { text: string }) => (
  <View style={s.row}>
    <View style={[s.ornament, gradient('90deg, #FFE9B8, #FFA441')]} />
    <Text role="heading" style={s.text}>
      {text}
    </Text>
    <View style={[s.ornament, gradient('90deg, #FFA441, #FFE9B8')]} />
  </View>
)

const s = sheet({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    height: 155,
    paddingTop: 44,
    paddingBottom: 40,
  },
  ornament: { width: 36, height: 10, borderRadius: 5 },
  text: { fontSize: 36, fontWeight: 'bold', color: colors.text },
})
