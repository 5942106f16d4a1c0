import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { payColors } from './payColors'

type Benefit = { icon: number; text: string }

/** Two to a row on a phone, four on a tablet. */
export const BenefitChips = ({ benefits }: { benefits: Benefit[] }) => (
  <View style={s.chips}>
    {benefits.map(({ icon, text }) => (
      <View key={text} style={s.chip}>
        <Image source={icon} style={s.icon} />
        <Text style={s.text}>{text}</Text>
      </View>
    ))}
  </View>
)

const s = sheet({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  chip: {
    flexGrow: 1,
    flexBasis: hd('40%', '20%'),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    height: hd(92, 130),
    borderRadius: 24,
    backgroundColor: payColors.cream,
  },
  icon: { width: hd(52, 72), height: hd(52, 72) },
  text: { fontSize: 28, color: colors.text },
})
