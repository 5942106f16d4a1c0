import { sensorsTrack } from '@/analytics/sensors'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { TaskStatus, taskApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { isActivityTaskClaimable } from '@/core/rewards/seasons'
import { sendClaim } from '../../sendClaim'
import { trackPress } from '../trackPress'
import { type ActivityTask, orderedTasks } from './rules'

const loadTasks = async () => orderedTasks((await taskApi.getTaskList({ belongs: 2 })).tasking_list)

/** The season's tasks, reloaded on each focus. `claim` claims all that are finished. */
export function useActivityTasks(reloadSeason: () => void) {
  const request = useRequest(['activityTasks'], loadTasks, { onFocus: true })
  const [, run] = useOneAtATime()
  const claimable = request.data?.filter(isActivityTaskClaimable) ?? []

  const reloadWithSeason = () => {
    reloadSeason()
    request.reload()
  }

  // Marked at once, so that a slow or failed reload doesn't offer them again.
  const markClaimed = (claimed: ActivityTask[]) => {
    const ids = claimed.map(({ id }) => id)
    request.update((list) =>
      list.map((task) => (ids.includes(task.id) ? { ...task, status: TaskStatus.claimed } : task)),
    )
    reloadWithSeason()
  }

  const claim = () =>
    run(async () => {
      trackPress('全部领取按钮_活动任务')
      sensorsTrack('starshelp_task_success', { task_id_list: claimable.map((task) => task.template_id).join(',') })
      if (!(await sendClaim(() => taskApi.postStarActiveAll({}), { isQuiet: true }))) return
      ToastCustom('领取成功', 1500)
      markClaimed(claimable)
    })

  return { request, hasClaimable: claimable.length > 0, claim, markClaimed, reloadWithSeason }
}

export type ActivityTasks = ReturnType<typeof useActivityTasks>
