import { taskApi } from '@/core/api'
import { actionEnded } from '@/core/api/cache'
import { shared } from '@/core/api/shared'
import { currentSession } from '@/core/session/secrets'
import { serverDay } from '@/core/session/serverDay'
import { deviceInfoApp } from '@/platform/device'

let created = ''

/**
 * Has the server create the day's tasks, which several screens ask for at each return. `isFirst` tells that it was the
 * account's first time today: a task list from before is out of date.
 */
export async function createDailyTasks() {
  const current = `${currentSession()} ${serverDay()}`
  const isFirst = created !== current
  await shared('createDailyTasks', undefined, () => taskApi.creatUserTask(deviceInfoApp._version()))
  if (created !== current) actionEnded(taskApi.getTaskList)
  created = current
  return { isFirst }
}
