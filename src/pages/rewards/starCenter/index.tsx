/*
 * Lays out the star centre: clock-in, challenge, shop and tasks in one scrolling list, with the
 * guide's masks as an overlay. Layout events record where the blocks lie, and both the guide's
 * scrolling and the places of the masks are computed from that. The guide's progress lives in the
 * store: closing a mask clears its flag, which makes the next pending step current. Without the
 * tab key the page acts as a route and shows no step.
 */
import { useEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native'
import { useZhugeEnterPageTab, useZhugePageScrollTab } from '@/analytics/pageHooks'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { RequestNotificationPermition } from '@/components/requestNotificationPermition'
import { Screen } from '@/components/ui/layout/Screen'
import type { TabKey } from '@/core/navigation'
import { useStarBalance } from '@/core/rewards/useStarBalance'
import {
  selectDailyStatus,
  selectIsLogin,
  selectShopStatus,
  selectTaskStatus,
  setDailyStatus,
  setShopGuideStatus,
  setTaskStatus,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { TaskListView } from '../tasks/TaskListView'
import { ChallengeCard } from './ChallengeCard'
import { ClockInBox } from './clockIn/ClockInBox'
import { DailyGuideMask, ShopGuideMask, TaskGuideMask } from './GuideMasks'
import { Header } from './Header'
import { pendingStepOf } from './rules'
import { StarShopTab } from './StarShopTab'
import { useReminder } from './useReminder'
import { useVisit } from './useVisit'

/** For a root tab. The app opens the page only as a route, so its guide, moving strip and `desc` never run. */
type Props = { activePageKey?: TabKey; desc?: string }

/** The share of the way to the task list that its guide step scrolls. */
const TASK_GUIDE_SCROLL = 0.4

export default function StarCenterPage({ activePageKey, desc }: Props) {
  const dispatch = useAppDispatch()
  const isShowing = activePageKey === 'StarCenter'
  const isLogin = useAppSelector(selectIsLogin)
  const insets = useScreenInsets()
  const balance = useStarBalance()
  const challenge = useVisit(activePageKey)
  const reminder = useReminder(isShowing)
  const list = useRef<ScrollView>(null)
  // `list` is measured in the screen and the others inside the scrolled content, so a place on the
  // screen needs both. All are 0 until the first layout.
  const [tops, setTops] = useState({ list: 0, daily: 0, task: 0, shop: 0 })
  const [depth, setDepth] = useState(0)

  const isShopGuidePending = useAppSelector(selectShopStatus)
  const pendingStep = pendingStepOf({
    daily: useAppSelector(selectDailyStatus),
    task: useAppSelector(selectTaskStatus),
    shop: isShopGuidePending,
  })
  // The flags can stay pending on the route, so the step is dropped here and not in the store.
  const step = isShowing ? pendingStep : undefined

  useZhugeEnterPageTab(activePageKey ?? '', 'StarCenter', '进入_星光中心页')
  useZhugePageScrollTab(activePageKey ?? '', 'StarCenter', '星光中心_滑动', depth)

  const scrollTo = (y: number) => list.current?.scrollTo({ y, animated: true })
  // Depends on `tops.task` because that is 0 at first; the scroll is repeated once the block has
  // been measured.
  useEffect(() => {
    if (isShowing && desc === 'taskList' && !isShopGuidePending) scrollTo(tops.task)
  }, [isShowing, desc, isShopGuidePending, tops.task])
  // The daily and shop masks are placed for a list at its top, so those steps scroll back to 0.
  useEffect(() => {
    if (step) scrollTo(step === 'task' ? TASK_GUIDE_SCROLL * tops.task : 0)
  }, [step, tops.list, tops.task])

  const measure = (block: keyof typeof tops) => (event: LayoutChangeEvent) => {
    const { y } = event.nativeEvent.layout
    // Builds on the latest state, since several blocks can report their layout before the next
    // render.
    setTops((known) => ({ ...known, [block]: y }))
  }
  const noteDepth = ({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) => {
    // With 300 scrolled, a window of 600 and a content of 2000, 0.45 has been seen and counts as
    // 0.5. Scrolling back never lowers the depth.
    const seen = fractionOf(contentOffset.y + layoutMeasurement.height, contentSize.height)
    // Reported in tenths, so finer steps would only cost renders.
    if (isShowing) setDepth(Math.max(depth, Math.ceil(seen * 10) / 10))
  }

  // With the task block at 1000, its step scrolls by 400 and leaves the block 600 below the top of
  // the list, which is what the mask's `1 - TASK_GUIDE_SCROLL` gives.
  const listTop = insets.top + tops.list
  // The masks draw their own copies of the blocks. The copied clock-in box gets the switch's state
  // without its handlers, so changes come only from the one in the list.
  const masks = (
    <>
      <DailyGuideMask show={step === 'daily'} y={listTop + tops.daily} handler={() => dispatch(setDailyStatus(false))}>
        <ClockInBox userStars={balance.data} {...reminder.switchState} />
      </DailyGuideMask>
      <TaskGuideMask
        show={step === 'task'}
        y={listTop + (1 - TASK_GUIDE_SCROLL) * tops.task}
        activePageKey={activePageKey}
        handler={() => dispatch(setTaskStatus(false))}
      />
      <ShopGuideMask show={step === 'shop'} y={listTop + tops.shop} handler={() => dispatch(setShopGuideStatus(false))}>
        <StarShopTab activePageKey="StarCenter" />
      </ShopGuideMask>
    </>
  )

  // The measured views have to stay direct children of the scrolled content, as a layout's `y` is
  // relative to the parent.
  return (
    <Screen
      backdrop={<View style={[StyleSheet.absoluteFill, gradient('#FFFBEE, #FFE27A 25%, #FFF6DC 70%')]} />}
      overlay={masks}
    >
      {/* An iPhone has no back key. */}
      <Header hasBackButton={activePageKey === undefined && os === 'ios'} />
      <ScrollView
        ref={list}
        onLayout={measure('list')}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => noteDepth(nativeEvent)}
        contentContainerStyle={s.content}
      >
        <View onLayout={measure('daily')}>
          <ClockInBox userStars={balance.data} {...reminder.switchState} {...reminder.switchHandlers} />
        </View>
        <ChallengeCard {...challenge} />
        <View onLayout={measure('shop')}>
          <StarShopTab activePageKey={activePageKey} />
        </View>
        <View onLayout={measure('task')}>
          <TaskListView
            activePageKey={activePageKey}
            taskType="做任务赚星光"
            page="星光中心"
            customFun={() => scrollTo(0)}
          />
        </View>
      </ScrollView>
      {isLogin && <RequestNotificationPermition show={reminder.asksPermission} hideFn={reminder.closeRequest} />}
    </Screen>
  )
}

const s = sheet({ content: { gap: 24, paddingHorizontal: SIDE_SPACE, paddingTop: 26, paddingBottom: 100 } })
