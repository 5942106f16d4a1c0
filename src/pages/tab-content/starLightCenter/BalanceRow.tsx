import { Pressable, Text, View } from 'react-native'
import { StarIcon } from '@/components/rewards/StarIcon'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

/** The balance and the rights are undefined until they have loaded. */
type Props = { balance: number | undefined; hasRights: boolean | undefined; onRights: () => void }

export function BalanceRow({ balance, hasRights, onRights }: Props) {
  const status = hasRights ? '已激活' : '未激活>>'
  return (
    <View style={s.row}>
      <View style={s.stars}>
        <Text style={s.label}>
          星光值:<Text style={s.balance}>{balance ?? '--'}</Text>
        </Text>
        <StarIcon size={44} />
      </View>
      <Pressable role="button" onPress={onRights} style={s.pill}>
        <Text style={s.rights}>
          实物兑换资格:<Text style={s.status}>{hasRights === undefined ? '--' : status}</Text>
        </Text>
      </Pressable>
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: SIDE_SPACE },
  stars: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1, fontSize: 30, fontWeight: 'bold', color: '#603000' },
  balance: { fontSize: 48 },
  pill: { paddingHorizontal: 24, paddingVertical: 14, borderRadius: 40, backgroundColor: colors.white },
  rights: { fontSize: 24, color: colors.text },
  status: { fontWeight: 'bold', color: colors.redDeep },
})
