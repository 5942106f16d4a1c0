import { useEffect, useEffectEvent } from 'react'
import { taskApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { onTaskReported } from '@/core/user/completeTask'
import { deviceInfoApp } from '@/platform/device'
import { tasksOf } from './rules'

const createTasks = () => taskApi.creatUserTask(deviceInfoApp._version()).then(() => ({ isCreated: true }))

async function loadTasks() {
  const { tasking_list } = await taskApi.getTaskList()
  if (!Array.isArray(tasking_list)) throw new Error('The response holds no task list')
  return tasksOf(tasking_list)
}

/**
 * The user's tasks. Each focus has the server create them and then loads them; `reload` only loads, and so does the
 * report of a task.
 */
export function useTasks() {
  const creation = useRequest(['createTasks'], createTasks, { onFocus: true })
  const list = useRequest(['tasks'], loadTasks, { enabled: !creation.isFetching })
  const reload = useEffectEvent(() => {
    list.reload()
  })
  useEffect(() => reload(), [creation.data])
  useEffect(() => onTaskReported(() => reload()), [])
  return { ...list, isFetching: list.isFetching || creation.isFetching }
}
