import { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, TicketTemplateId, taskApi } from '@/core/api'
import { actionEnded, refetch } from '@/core/api/cache'
import { currentSession, isVisitor } from '@/core/session/secrets'
import type { Sent } from '@/core/session/send'
import { serverDay } from '@/core/session/serverDay'
import { deliver } from './outbox'

const done = <Id>(template_id: Id) => ({ template_id, tasking_status: TaskStatus.done })

/**
 * The server refuses a task that the child doesn't have, which is no error for the caller. A visitor has none, and a
 * refusal would send it to the login.
 */
async function isAccepted(report: () => Promise<Sent<unknown>>) {
  if (isVisitor()) return false
  const { end } = await report()
  actionEnded(taskApi.getTaskList)
  return end === 'granted'
}

/**
 * Reports a star task as done, and again on the same day if the server can't be reached. Resolves to whether it has
 * accepted the first report, and never rejects.
 */
export async function completeTask(task: keyof typeof TaskTemplateId) {
  const wasAccepted = await isAccepted(() => deliver('starTask', done(TaskTemplateId[task])))
  refetch(taskApi.getTaskList)
  return wasAccepted
}

const reportedToday = new Set<string>()

/**
 * The same for a daily task that is done by being there, such as a visit: call it at each occasion. It reports the task
 * once a day, and again if that has failed.
 */
export async function completeDailyTask(task: keyof typeof TaskTemplateId) {
  const report = [currentSession(), serverDay(), task].join(' ')
  if (isVisitor() || reportedToday.has(report)) return
  reportedToday.add(report)
  if (!(await completeTask(task))) reportedToday.delete(report)
}

/** Reports the newcomer's practice. Resolves to the task's status from before, if the first attempt has found it out. */
export async function completeGuideTask() {
  if (isVisitor()) return undefined
  const sent = await deliver('onceTask', done(TaskTemplateId.newbieGuidePractised))
  actionEnded(taskApi.getTaskList)
  refetch(taskApi.getTaskList)
  return sent.end === 'granted' ? sent.answer : undefined
}

/** The same as `completeTask` for a task that earns game tickets. */
export const completeTicketTask = (task: keyof typeof TicketTemplateId) =>
  isAccepted(() => deliver('ticketTask', done(TicketTemplateId[task])))

/**
 * The same for a task of the season's activities, which count how often something was done. It also completes one of the
 * day's tasks, and the child may be looking at those by now.
 */
export async function completeActivityTask(task: keyof typeof ActivityTaskTemplateId) {
  const wasAccepted = await isAccepted(() => deliver('activityTask', done(ActivityTaskTemplateId[task])))
  if (wasAccepted) refetch(taskApi.getTaskList)
  return wasAccepted
}
