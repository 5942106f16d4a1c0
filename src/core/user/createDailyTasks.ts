import { taskApi } from '@/core/api'
import { actionEnded } from '@/core/api/cache'
import { shared } from '@/core/api/shared'
import { currentSession } from '@/core/session/secrets'
import { serverDay } from '@/core/session/serverDay'
import { deviceInfoApp } from '@/platform/device'

/** The account and the day for which the server has created the tasks. */
let created = ''
let ticketsCreated = ''
const thisDay = () => `${currentSession()} ${serverDay()}`

/**
 * Has the server create the day's tasks, which several screens ask for at each return. `isFirst` tells that it was the
 * account's first time today: a task list from before is out of date.
 */
export async function createDailyTasks() {
  const current = thisDay()
  const isFirst = created !== current
  await shared('createDailyTasks', undefined, () => taskApi.creatUserTask(deviceInfoApp._version()))
  if (created !== current) actionEnded(taskApi.getTaskList)
  created = current
  return { isFirst }
}

/** The same for the tasks that earn game tickets. */
export async function createTicketTasks() {
  const current = thisDay()
  await shared('createTicketTasks', undefined, () => taskApi.postTicketTask())
  ticketsCreated = current
}

/** Call these before a task is reported: the server refuses one that it has yet to create for this day. */
export const ensureDailyTasks = async () => created === thisDay() || createDailyTasks()
export const ensureTicketTasks = async () => ticketsCreated === thisDay() || createTicketTasks()
