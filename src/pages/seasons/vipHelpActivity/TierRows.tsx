import { ScrollView, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { useScrolledTo } from '@/components/hooks/useScrolledTo'
import { PrizeBox } from '@/components/vip-help/PrizeBox'
import { prizeTile } from '@/components/vip-help/prizeTile'
import type { AwardGroup } from '@/core/api'
import { groupsOfType } from '@/core/rewards/prizes'
import { type Pass, RewardType } from '@/core/rewards/seasons'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { lastReached } from '../lastReached'
import { ladderFill } from './rules'

const RECEIVED = 1
const ROW_HEIGHT = 168

export function TierRows({ pass: { steps, reached, hasVip } }: { pass: Pass }) {
  const thresholds = steps.map(({ threshold }) => threshold)
  const list = useScrolledTo(scaleSize(ROW_HEIGHT) * (lastReached(steps, reached) - 1))
  return (
    <ScrollView {...list} showsVerticalScrollIndicator={false} contentContainerStyle={s.list}>
      {steps.map(({ threshold, groups }, row) => {
        const isAhead = threshold > reached
        const [basic] = groupsOfType(groups, RewardType.basic)
        const [vip] = groupsOfType(groups, RewardType.vip)
        return (
          // Each row lies above the next, which would cover its name bubbles.
          <View
            key={row}
            role="group"
            aria-label={`助力${threshold}次`}
            style={[s.row, { zIndex: steps.length - row }]}
          >
            <View style={s.rule} />
            {row === steps.length - 1 && <View style={[s.rule, s.lastRule]} />}
            <View style={s.track}>
              <View
                style={[s.fill, { top: row === 0 ? '50%' : 0, height: `${ladderFill(thresholds, row, reached)}%` }]}
              />
            </View>
            <View style={s.nodeColumn}>
              <View style={[s.node, gradient(isAhead ? '#8F8BD8, #5F5AB0' : '#35D97F, #0E9F4F')]}>
                <Text style={s.nodeText}>{threshold}</Text>
              </View>
              <Text style={s.label}>助力{threshold}次</Text>
            </View>
            <Tiles group={basic} isMask={isAhead} isLocked={isAhead} style={s.basic} />
            <Tiles group={vip} isMask={isAhead} isLocked={isAhead || !hasVip} style={s.vip} />
          </View>
        )
      })}
    </ScrollView>
  )
}

type TilesProps = { group: AwardGroup | undefined; isMask: boolean; isLocked: boolean; style: StyleProp<ViewStyle> }

const Tiles = ({ group, style, ...marks }: TilesProps) => (
  <View style={[s.tiles, style]}>
    {group?.award_list.map((prize, index) => (
      <PrizeBox key={index} {...prizeTile(prize)} {...marks} isGet={group.receive_status === RECEIVED} />
    ))}
  </View>
)

const s = sheet({
  list: { paddingBottom: 200 },
  row: { flexDirection: 'row', height: ROW_HEIGHT, backgroundColor: '#5038CE' },
  rule: { position: 'absolute', width: '100%', height: 6, backgroundColor: '#38249F' },
  lastRule: { bottom: 0 },
  track: { position: 'absolute', left: '42%', width: 12, height: '100%', backgroundColor: '#7875FE' },
  fill: { position: 'absolute', width: '100%', backgroundColor: '#1FDB77' },
  nodeColumn: { position: 'absolute', top: 54, left: '42%', alignItems: 'center', width: 160, marginLeft: -74 },
  node: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderWidth: 4,
    borderRadius: 30,
    borderColor: colors.white,
  },
  nodeText: { fontSize: 26, fontWeight: 'bold', color: colors.white },
  label: {
    overflow: 'hidden',
    marginTop: 4,
    paddingHorizontal: 4,
    borderRadius: 12,
    fontSize: 24,
    lineHeight: 30,
    color: colors.white,
    backgroundColor: '#38249F',
  },
  tiles: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  basic: { width: '43%', paddingRight: 52 },
  vip: { width: '57%', paddingHorizontal: 40 },
})
