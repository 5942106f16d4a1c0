import { deliver } from '@/core/actions/outbox'
import { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, TicketTemplateId, taskApi } from '@/core/api'
import { actionEnded } from '@/core/api/cache'
import { isVisitor } from '@/core/session/secrets'
import { type Sent, send } from '@/core/session/send'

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

const listeners = new Set<() => void>()

/** Calls the listener whenever the report of a star task has ended: lists of tasks are out of date. */
export function onTaskReported(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export function taskReported() {
  for (const listener of listeners) listener()
}

/**
 * Reports a star task as done, again until the server has it. Resolves to whether the first attempt was accepted, and
 * never rejects.
 */
export async function completeTask(task: keyof typeof TaskTemplateId) {
  const wasAccepted = await isAccepted(() => deliver('starTask', done(TaskTemplateId[task])))
  taskReported()
  return wasAccepted
}

/** The same for a task that earns game tickets. */
export const completeTicketTask = (task: keyof typeof TicketTemplateId) =>
  isAccepted(() => send(() => taskApi.updateGameStatusByTemplateId(done(TicketTemplateId[task]))))

/** The same for a task of the season's activities. */
export const completeActivityTask = (task: keyof typeof ActivityTaskTemplateId) =>
  isAccepted(() => send(() => taskApi.addActivityTaskStatus(done(ActivityTaskTemplateId[task]))))
