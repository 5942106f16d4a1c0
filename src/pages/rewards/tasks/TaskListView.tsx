/*
 * Shows the user's tasks as a card with one tab per group. The loaded tasks are filtered and
 * sorted, grouped into tabs, and the active tab's tasks become the rows. The same filtered list
 * decides the red dot in the store, so both agree on which tasks count. Coming back to the star
 * tab, or a change of stars while on it, loads the tasks again.
 */
import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { RewardDot } from '@/components/rewards/RewardDot'
import { EmptyState, LoadState } from '@/components/ui/layout/LoadState'
import type { TabKey } from '@/core/navigation'
import { selectUserStars, setHasTaskReward, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { defaultLabelOf, isWaiting, labelOf, listedTasks, type TaskGroup, tabsOf } from './rules'
import { TaskItemBox } from './TaskItemBox'
import { useTasks } from './useTasks'

type Props = {
  activePageKey?: TabKey
  /** The host's label, for analytics. */
  page: string
  /** The card's name for screen readers. */
  taskType: string
  /** Called in place of opening a clock-in task's entry. */
  customFun?: () => void
  /** Called on each button press of a logged-in user. */
  handler?: () => void
  /**
   * Puts the pointing hand on the first row of the active tab.
   */
  showHand?: boolean
}

/** The card of the user's tasks, in tabs by group. It loads them itself, and lights the star tab's red dot. */
export function TaskListView({ activePageKey, page, taskType, customFun, handler, showHand }: Props) {
  const dispatch = useAppDispatch()
  const stars = useAppSelector(selectUserStars)
  const request = useTasks()
  const [chosenType, setChosenType] = useState<number>()

  // A changed balance, such as after a claim, fetches fresh statuses. A balance of 0 triggers no
  // reload.
  useEffect(() => {
    if (activePageKey === 'StarCenter' && stars !== 0) request.reload()
  }, [activePageKey, stars])
  // Waits for data, so that a list not yet loaded does not switch the dot off.
  useEffect(() => {
    if (request.data) dispatch(setHasTaskReward(listedTasks(request.data).some(isWaiting)))
  }, [dispatch, request.data])

  // Before the data arrives the empty list still gives two tabs, so the tab row is already in
  // place.
  const tabs = tabsOf(listedTasks(request.data ?? []))
  // With no choice yet, or when the chosen group is gone from new data, the first tab is active.
  // The choice itself is kept, so the group becomes active again if it returns.
  const active = tabs.find(({ type }) => type === chosenType) ?? tabs[0]

  // Analytics gets the default label rather than the one on the tab, so types 2 and 3 are both
  // reported as 专属任务.
  const choose = (type: number) => {
    track('赚奖品_赚星光界面_按钮点击', { 按钮名称: defaultLabelOf(type) })
    sensorsTrack('starcenter_CLICK', { btn_name: `赚星光_${defaultLabelOf(type)}` })
    setChosenType(type)
  }

  const rows = active?.tasks.map((task, index) => (
    <TaskItemBox
      key={task.id}
      task={task}
      page={page}
      handler={handler}
      showHand={showHand && index === 0}
      customFun={customFun}
    />
  ))

  // The tabs stand outside LoadState and stay visible while it loads. Comparing group with active
  // by identity works because both come from the same tabs array.
  return (
    <View role="group" aria-label={taskType} style={s.card}>
      <Text style={s.badge}>每日任务00:00刷新</Text>
      <View style={s.tabs}>
        {tabs.map((group) => (
          <GroupTab key={group.type} group={group} isActive={group === active} onPress={() => choose(group.type)} />
        ))}
      </View>
      <LoadState request={request}>
        {() => (rows?.length ? <View role="list">{rows}</View> : <EmptyState text="更多任务即将来袭，敬请期待！" />)}
      </LoadState>
    </View>
  )
}

/**
 * The dot shows for held rewards too, since isWaiting counts them.
 */
const GroupTab = ({ group, isActive, onPress }: { group: TaskGroup; isActive: boolean; onPress: () => void }) => (
  <Pressable role="button" aria-label={labelOf(group)} aria-current={isActive} onPress={onPress} style={s.tab}>
    <Text style={[s.label, !isActive && s.inactive]}>{labelOf(group)}</Text>
    <View style={[s.bar, isActive && gradient('90deg, #FFD84D, #FF9446')]} />
    {group.tasks.some(isWaiting) && <RewardDot style={s.dot} />}
  </Pressable>
)

/**
 * The card's hidden overflow trims the badge to the rounded corner. The dot hangs 22 into the gap
 * of 48 between tabs.
 */
const s = sheet({
  card: {
    overflow: 'hidden',
    paddingHorizontal: 24,
    paddingTop: 48,
    paddingBottom: 12,
    borderWidth: 3,
    borderRadius: 36,
    borderColor: colors.butterPale,
    backgroundColor: colors.card,
  },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    overflow: 'hidden',
    paddingHorizontal: 20,
    paddingVertical: 6,
    borderBottomLeftRadius: 24,
    fontSize: 24,
    color: '#8A4B00',
    backgroundColor: colors.butterPale,
  },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 48 },
  tab: { alignItems: 'center', gap: 6, paddingVertical: 8 },
  label: { fontSize: 32, fontWeight: 'bold', color: colors.text },
  inactive: { opacity: 0.3 },
  bar: { width: 72, height: 10, borderRadius: 5 },
  dot: { top: 0, right: -22 },
})
