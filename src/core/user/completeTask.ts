import { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, TicketTemplateId, taskApi } from '@/core/api'

const done = <Id>(template_id: Id) => ({ template_id, tasking_status: TaskStatus.done })

/** The server refuses a task that the child doesn't have, which is no error for the caller. */
const isAccepted = (request: Promise<unknown>) =>
  request.then(
    () => true,
    () => false,
  )

/** Reports a star task as done. Resolves to whether the server accepted it, and never rejects. */
export const completeTask = (task: keyof typeof TaskTemplateId) =>
  isAccepted(taskApi.updateTaskStatusByTemplateId(done(TaskTemplateId[task])))

/** The same for a task that earns game tickets. */
export const completeTicketTask = (task: keyof typeof TicketTemplateId) =>
  isAccepted(taskApi.updateGameStatusByTemplateId(done(TicketTemplateId[task])))

/** The same for a task of the season's activities. */
export const completeActivityTask = (task: keyof typeof ActivityTaskTemplateId) =>
  isAccepted(taskApi.addActivityTaskStatus(done(ActivityTaskTemplateId[task])))
