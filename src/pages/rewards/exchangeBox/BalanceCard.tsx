import { Text, View } from 'react-native'
import { fills, ORANGE } from '@/components/rewards/looks'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import { navigate } from '@/core/navigation'
import { rightsTimeText } from '@/core/rewards/exchangeRights'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { HelpItem } from './HelpItem'

/** The balance and the rights' time are undefined until they have loaded. */
type Props = { balance: number | undefined; timeLeft: number | undefined; helpers: string[]; onRights: () => void }

export function BalanceCard({ balance, timeLeft, helpers, onRights }: Props) {
  const isActive = timeLeft !== undefined && timeLeft > 0
  const inactiveText = timeLeft === undefined ? '--' : '未解锁'
  return (
    <View style={s.card}>
      <View style={s.row}>
        <View style={s.line}>
          <Text style={s.label}>
            我的星光值：<Text style={s.balance}>{balance === undefined ? '--' : switchNumUnit(balance)}</Text>{' '}
          </Text>
          <StarIcon size={40} />
        </View>
        <PillButton
          text="助力赚星光"
          fontSize={26}
          onPress={() => navigate('vipHelpActivity', { source: '赚奖品_首页_赚星光' })}
          style={[s.button, fills.orange]}
        />
      </View>
      <View style={s.divider} />
      <View style={s.row}>
        <View style={s.rights}>
          <Text style={s.label}>
            实物兑换资格：<Text style={s.time}>{isActive ? rightsTimeText(timeLeft) : inactiveText}</Text>
          </Text>
          {helpers.length > 0 && (
            <View style={s.line}>
              <Text style={[s.label, s.progress]}>我的助力进度：{helpers.length}/3</Text>
              {[0, 1, 2].map((idx) => (
                <HelpItem key={idx} idx={idx} ischeck={idx < helpers.length} name={helpers[idx] ?? ''} boxSize={52} />
              ))}
            </View>
          )}
        </View>
        <PillButton
          text={isActive ? '延长资格' : '立即激活'}
          kind="outlined"
          color={ORANGE}
          fontSize={26}
          onPress={onRights}
          style={s.button}
        />
      </View>
    </View>
  )
}

const s = sheet({
  card: { zIndex: 1, gap: 24, padding: 28, borderRadius: 36, backgroundColor: colors.card },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center' },
  rights: { flex: 1, gap: 12 },
  label: { fontSize: 28, color: colors.text },
  progress: { marginRight: 12 },
  balance: { fontSize: 44, fontWeight: 'bold', color: ORANGE },
  time: { fontWeight: 'bold', color: ORANGE },
  divider: { height: 2, backgroundColor: colors.butterPale },
  button: { width: 180, height: 64 },
})
