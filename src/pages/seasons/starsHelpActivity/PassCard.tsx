import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { RewardDot } from '@/components/rewards/RewardDot'
import { PillButton } from '@/components/ui/controls/PillButton'
import { ToastCustom } from '@/core/ports/toast'
import type { Pass } from '@/core/rewards/seasons'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { Ladder } from './Ladder'
import { LevelRow } from './LevelRow'
import { BLUE, SLATE, units } from './looks'
import { nextLevelOf, type Progress } from './rules'
import { TaskList } from './tasks/TaskList'
import type { ActivityTasks } from './tasks/useActivityTasks'

type Props = {
  pass: Pass
  progress: Progress
  /** The experience that fills the user's level. */
  limit: number
  prizes: { hasClaimable: boolean; isBusy: boolean; claim: () => void }
  tasks: ActivityTasks
}

/** The content of the main card: level, the two tabs, and the button that claims all of the open one. */
export function PassCard({ pass, progress, limit, prizes, tasks }: Props) {
  const [showsTasks, setShowsTasks] = useState(false)
  const nextLevel = nextLevelOf(pass)
  const { hasClaimable, isBusy, claim } = showsTasks ? tasks : prizes

  const claimAll = () => {
    if (hasClaimable) claim()
    else if (!showsTasks) ToastCustom('升级后可领取奖励', 1500)
  }

  return (
    <>
      <LevelRow progress={progress} limit={limit} nextLevel={nextLevel} />
      <View role="tablist" style={s.tabs}>
        <Tab
          text="活动奖励"
          isSelected={!showsTasks}
          hasDot={prizes.hasClaimable}
          onPress={() => setShowsTasks(false)}
        />
        <Tab text="活动任务" isSelected={showsTasks} hasDot={tasks.hasClaimable} onPress={() => setShowsTasks(true)} />
      </View>
      <View style={[s.body, showsTasks && s.hidden]}>
        <Ladder pass={pass} percent={fractionOf(progress.experience, limit) * 100} />
      </View>
      <View style={[s.body, !showsTasks && s.hidden]}>
        {nextLevel === undefined ? <Text style={[s.note, s.top]}>您的等级已达上限!</Text> : <TaskList tasks={tasks} />}
      </View>
      <View style={s.bar}>
        {nextLevel !== undefined || prizes.hasClaimable || hasClaimable ? (
          <View>
            <PillButton
              text="全部领取"
              color={hasClaimable ? BLUE : 'rgba(0, 0, 0, 0.33)'}
              isBusy={isBusy}
              onPress={claimAll}
              style={s.claim}
            />
            {hasClaimable && <RewardDot />}
          </View>
        ) : (
          <Text style={s.note}>您已经获得了全部奖励</Text>
        )}
      </View>
    </>
  )
}

type TabProps = { text: string; isSelected: boolean; hasDot: boolean; onPress: () => void }

const Tab = ({ text, isSelected, hasDot, onPress }: TabProps) => (
  <Pressable role="tab" aria-selected={isSelected} onPress={onPress} style={[s.tab, isSelected && s.selectedTab]}>
    <View>
      <Text style={[s.tabText, isSelected && s.selectedText]}>{text}</Text>
      {hasDot && <RewardDot style={s.tabDot} />}
    </View>
  </Pressable>
)

const s = sheet({
  tabs: { flexDirection: 'row', marginHorizontal: 24, borderRadius: 40, backgroundColor: '#E1EFF7' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 80, borderRadius: 40 },
  selectedTab: { backgroundColor: BLUE },
  tabText: { fontSize: 30, fontWeight: 'bold', color: SLATE },
  selectedText: { color: colors.white },
  tabDot: { right: -28 },
  body: { flex: 1 },
  hidden: { display: 'none' },
  note: { fontSize: 30, color: colors.textSecondary, textAlign: 'center' },
  top: { marginTop: 160 },
  bar: {
    position: 'absolute',
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: units(104),
    borderTopWidth: 2,
    borderColor: '#E1EFF7',
    borderBottomLeftRadius: 34,
    borderBottomRightRadius: 34,
    backgroundColor: colors.white,
  },
  claim: { width: hd(400, 560), height: 80 },
})
