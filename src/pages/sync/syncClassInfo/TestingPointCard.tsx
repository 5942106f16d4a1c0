import pin from '@lobehub/fluent-emoji-3d/assets/1f4cc.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { PointRow } from '../PointRow'
import type { LoadedPart } from '../partContent'

type Props = { points: LoadedPart['testing_points']; onOutline: () => void }

/** The part's first three testing points, and a button that opens the full outline. */
export const TestingPointCard = ({ points, onOutline }: Props) => (
  <View style={[s.card, gradient('#DDF2FF, #FFFFFF 60%')]}>
    <View style={s.titleRow}>
      <Image source={pin} style={s.pin} />
      <Text role="heading" style={s.title}>
        本节考点
      </Text>
      <PillButton text="考点大纲" fontSize={26} onPress={onOutline} style={s.outline} />
    </View>
    {points.slice(0, 3).map(({ knowledge, testing_point }) => (
      <PointRow key={`${knowledge} ${testing_point}`} text={testing_point} numberOfLines={2} />
    ))}
  </View>
)

const s = sheet({
  card: { flex: hd(undefined, 1), gap: hd(10, 28), padding: 28, borderRadius: 28 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 6 },
  pin: { width: 48, height: 48 },
  title: { flex: 1, fontSize: 34, fontWeight: 'bold', color: colors.text },
  outline: { height: 64, paddingHorizontal: 28 },
})
