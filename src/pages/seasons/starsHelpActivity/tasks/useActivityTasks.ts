import { useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { starMallApi, taskApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { isActivityTaskClaimable } from '@/core/rewards/seasons'
import { isDue, waitAfterFailure } from '@/core/utils/backoff'
import { useClaim } from '../../useClaim'
import { trackPress } from '../trackPress'
import { orderedTasks } from './rules'

const loadTasks = async () => orderedTasks((await taskApi.getTaskList({ belongs: 2 })).tasking_list)

/** After a claim: reloads the tasks and the season on every open screen. */
export const refetchWithSeason = () => refetch(taskApi.getTaskList, starMallApi.getStarActiveInfo)

/** The season's tasks, reloaded on each focus. `claim` claims all that are finished. */
export function useActivityTasks(reloadSeason: () => Promise<boolean>) {
  const request = useRequest([taskApi.getTaskList], loadTasks, { onFocus: true })
  const claimable = request.data?.filter(isActivityTaskClaimable) ?? []

  /** For each row whose time has passed. They share one request, less and less often while the server still lists them. */
  const [expired] = useState(() => ({}))
  const reloadExpired = () => {
    if (!isDue(expired)) return
    waitAfterFailure(expired)
    request.reload()
  }

  const reloadWithSeason = async () => {
    const results = await Promise.all([reloadSeason(), request.reload()])
    return !results.includes(false)
  }

  const requestAll = () => {
    trackPress('全部领取按钮_活动任务')
    sensorsTrack('starshelp_task_success', { task_id_list: claimable.map((task) => task.template_id).join(',') })
    return taskApi.postStarActiveAll({})
  }
  const { run, isBusy } = useClaim(requestAll, {
    name: 'activityTasks',
    reload: refetchWithSeason,
    onDone: () => ToastCustom('领取成功', 1500),
  })

  return { request, hasClaimable: claimable.length > 0, claim: () => run(), isBusy, reloadExpired, reloadWithSeason }
}

export type ActivityTasks = ReturnType<typeof useActivityTasks>
