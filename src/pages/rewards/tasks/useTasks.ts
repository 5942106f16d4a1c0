import { useEffect, useEffectEvent } from 'react'
import { taskApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { createDailyTasks } from '@/core/user/createDailyTasks'
import { tasksOf } from './rules'

async function loadTasks() {
  const { tasking_list } = await taskApi.getTaskList()
  if (!Array.isArray(tasking_list)) throw new Error('The response holds no task list')
  return tasksOf(tasking_list)
}

/**
 * The user's tasks. Each focus has the server create them and loads them at the same time, and again if they were new;
 * `reload` only loads.
 */
export function useTasks() {
  // Without an endpoint: a change of the list creates nothing.
  const creation = useRequest([[], 'createTasks'], createDailyTasks, { onFocus: true })
  const list = useRequest([taskApi.getTaskList], loadTasks, { onFocus: true })
  const reload = useEffectEvent(() => {
    list.reload()
  })
  useEffect(() => {
    if (creation.data?.isFirst) reload()
  }, [creation.data])
  return list
}
