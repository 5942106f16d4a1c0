/*
 * Lists the tasks in a scroll view and leads from an open task to the screen that its `url` names.
 * `LoadState` handles loading, failure and an empty list from the request it is given. Rows
 * receive one reload for claims, which includes the season, and another for expired tasks, which
 * is shared and throttled.
 */
import { ScrollView, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { useIsInIosReview } from '@/components/hooks/useIsInIosReview'
import { useParentGate } from '@/components/parent-gate'
import { LoadState } from '@/components/ui/layout/LoadState'
import { entryNavigateFn, setParams } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import { units } from '../looks'
import { trackPress } from '../trackPress'
import { type ActivityTask, targetPageOf } from './rules'
import { StarsTaskItem } from './StarsTaskItem'
import { type ActivityTasks, refetchWithSeason } from './useActivityTasks'

const follow = (entry: string) => entryNavigateFn(entry, { setParams }, { source: '星光通行证' })

export function TaskList({ tasks: { request, reloadExpired } }: { tasks: ActivityTasks }) {
  const guard = useParentGate(useIsInIosReview())

  // Both payment entries lead to "paycenter", and only through the parent gate. A task with an
  // empty `url` is tracked but leads nowhere.
  const go = ({ url }: ActivityTask) => {
    trackPress('星光通行证任务_前往完成按钮')
    sensorsTrack('starshelpactivity_CLICK', { target_page: targetPageOf(url) })
    if (url === 'membership' || url === 'paycenter') guard(() => follow('paycenter'))
    else if (url) follow(url)
  }

  // With three tasks the rows get a zIndex of 3, 2 and 1.
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={s.scroll} contentContainerStyle={s.list}>
      <LoadState request={request} empty="暂无活动任务">
        {(list) =>
          list.map((task, index) => (
            // Each row lies above the next, which would cover its name bubble.
            <View key={task.id} style={{ zIndex: list.length - index }}>
              <StarsTaskItem item={task} successFn={refetchWithSeason} refreshFn={reloadExpired} goFn={go} />
            </View>
          ))
        }
      </LoadState>
    </ScrollView>
  )
}

/**
 * `flexGrow` lets the content fill the view even when there is little or nothing to list.
 */
const s = sheet({
  scroll: { marginTop: 20 },
  list: { flexGrow: 1, gap: 20, paddingHorizontal: 24, paddingBottom: units(128) },
})
