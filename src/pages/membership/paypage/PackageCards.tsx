import { Pressable, ScrollView, Text, View } from 'react-native'
import type { VipPackage } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { listOf } from '@/core/utils/safe'
import { yuanOf } from '@/payments/orders'
import { gradient } from '@/platform/gradient'
import { payColors } from '../payColors'

type Props = { packages: VipPackage[]; selectedId?: number; onSelect: (id: number) => void }

export const PackageCards = ({ packages, selectedId, onSelect }: Props) => (
  <ScrollView horizontal role="radiogroup" showsHorizontalScrollIndicator={false} contentContainerStyle={s.row}>
    {packages.map((one) => (
      <PackageCard key={one.id} sold={one} isSelected={one.id === selectedId} onPress={() => onSelect(one.id)} />
    ))}
  </ScrollView>
)

function PackageCard({ sold, isSelected, onPress }: { sold: VipPackage; isSelected: boolean; onPress: () => void }) {
  const [bandStart = '#FF9457', bandEnd = '#FF4E4E', selectedBorder = '#FF9457', border = '#E0E0E0'] = listOf(
    sold.colors,
  )
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[s.card, isSelected && s.selected, { borderColor: isSelected ? selectedBorder : border }]}
    >
      <View style={[s.band, gradient(`90deg, ${bandStart}, ${bandEnd}`)]}>
        <Text numberOfLines={1} style={s.desc}>
          {sold.desc}
        </Text>
      </View>
      <View style={s.body}>
        <Text numberOfLines={1} style={s.name}>
          {sold.name}
        </Text>
        <Text style={s.price}>
          <Text style={s.currency}>¥</Text>
          {yuanOf(sold.price)}
        </Text>
        <Text numberOfLines={1} style={s.line}>
          {sold.text1}
        </Text>
        <Text numberOfLines={1} style={s.line}>
          {sold.text2}
        </Text>
      </View>
    </Pressable>
  )
}

const s = sheet({
  // On a phone a fourth card peeks in, to show that the row scrolls.
  row: { flexGrow: 1, justifyContent: 'space-evenly', gap: hd(20, 32), paddingHorizontal: SIDE_SPACE },
  card: { width: hd(192, 280), height: hd(260, 360), borderWidth: 2, borderRadius: 30, overflow: 'hidden' },
  selected: { borderWidth: 4, backgroundColor: payColors.cream },
  band: { alignItems: 'center', justifyContent: 'center', height: hd(40, 56) },
  desc: { fontSize: hd(24, 30), fontWeight: 'bold', color: colors.white },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: hd(30, 38), fontWeight: 'bold', color: colors.text },
  price: { fontSize: hd(48, 68), fontWeight: 'bold', color: payColors.price },
  currency: { fontSize: 28 },
  line: { fontSize: hd(24, 28), color: colors.textSecondary },
})
