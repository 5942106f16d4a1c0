import { ScrollView, Text, View } from 'react-native'
import { useScrolledTo } from '@/components/hooks/useScrolledTo'
import { type AwardGroup, TaskStatus } from '@/core/api'
import { groupsOfType } from '@/core/rewards/prizes'
import { type Pass, RewardType } from '@/core/rewards/seasons'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { lastReached } from '../lastReached'
import { ExperienceIcon } from './ExperienceIcon'
import { AHEAD, DEEP_BLUE, REACHED, units } from './looks'
import { connectorFill } from './rules'
import { StarsLevelBadge } from './StarsLevelBadge'
import { StarsPrizeBox, starsTile } from './StarsPrizeBox'

/** The prizes of every level. `percent` is the progress within the user's level. */
export function Ladder({ pass: { steps, reached, hasVip }, percent }: { pass: Pass; percent: number }) {
  const list = useScrolledTo(scaleSize(ROW_HEIGHT) * (lastReached(steps, reached) - 1))
  return (
    <>
      <View style={s.heads}>
        <Text style={s.head}>基础奖励</Text>
        <ExperienceIcon size={44} />
        <Text style={[s.head, s.vipHead]}>VIP用户专属</Text>
      </View>
      <ScrollView {...list} showsVerticalScrollIndicator={false} contentContainerStyle={s.list}>
        {steps.map(({ threshold: level, groups }, index) => {
          const row = { level, isFirst: index === 0, isLast: index === steps.length - 1 }
          const isAhead = level > reached
          return (
            // Each row lies above the next, which would cover its name bubbles.
            <View
              key={index}
              role="group"
              aria-label={`LV${level}`}
              style={[s.row, level === reached && s.ownRow, { zIndex: steps.length - index }]}
            >
              <View style={[s.line, (row.isFirst || row.isLast) && s.halfLine, row.isFirst && s.firstLine]}>
                <View style={[s.fill, { height: `${connectorFill(row, reached, percent)}%` }]} />
              </View>
              <Tiles group={groupsOfType(groups, RewardType.basic)[0]} isAhead={isAhead} isLock={isAhead} />
              <StarsLevelBadge num={level} isactive={!isAhead} />
              <Tiles group={groupsOfType(groups, RewardType.vip)[0]} isAhead={isAhead} isLock={isAhead || !hasVip} />
            </View>
          )
        })}
      </ScrollView>
    </>
  )
}

function Tiles({ group, isAhead, isLock }: { group: AwardGroup | undefined; isAhead: boolean; isLock: boolean }) {
  const isGet = group?.receive_status === TaskStatus.claimed
  return (
    <View style={s.tiles}>
      {group?.award_list.map((prize, index) => (
        <StarsPrizeBox key={index} {...starsTile(prize)} isGet={isGet} isMask={isAhead || isGet} isLock={isLock} />
      ))}
    </View>
  )
}

const ROW_HEIGHT = units(124)

const s = sheet({
  heads: { flexDirection: 'row', alignItems: 'center', height: 72 },
  head: { flex: 1, fontSize: 28, fontWeight: 'bold', color: DEEP_BLUE, textAlign: 'center' },
  vipHead: { color: colors.bronze },
  list: { paddingBottom: units(128) },
  row: { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT },
  ownRow: { backgroundColor: colors.bluePale },
  line: {
    position: 'absolute',
    top: 0,
    left: '50%',
    width: units(8),
    height: '100%',
    marginLeft: -units(4),
    backgroundColor: AHEAD,
  },
  halfLine: { height: '50%' },
  firstLine: { top: '50%' },
  fill: { backgroundColor: REACHED },
  tiles: { flex: 1, zIndex: 1, flexDirection: 'row', justifyContent: 'center', gap: units(24) },
})
