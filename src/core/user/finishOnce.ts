import { type TaskRecord, TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { PATIENCE, withoutToasts } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { listOf } from '@/core/utils/safe'

type Task = {
  template_id: (typeof TaskTemplateId)[keyof typeof TaskTemplateId]
  tasking_status: typeof TaskStatus.done
}

const DAILY = 1

/** The newcomer's practice never begins anew, in whichever group the server lists it. */
const isDaily = ({ type, template_id }: TaskRecord) =>
  type === DAILY && template_id !== TaskTemplateId.newbieGuidePractised

/**
 * Reports a task that is done once and for all, however long ago that was. It is left alone if it is a daily one, which
 * has begun anew, or if its reward has been claimed. Resolves to its status from before.
 */
export async function finishOnce(task: Task) {
  const session = currentSession()
  const { tasking_list } = await taskApi.getTaskList()
  const known = listOf(tasking_list).find(({ template_id }) => template_id === task.template_id)
  if (isCurrent(session) && known && !isDaily(known) && known.status < TaskStatus.done)
    await withoutToasts(() => taskApi.updateTaskStatusByTemplateId(task), PATIENCE)
  return known?.status
}
