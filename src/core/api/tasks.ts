import { get, post, put } from './endpoint'
import type { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, TicketTemplateId } from './taskIds'

export * from './taskIds'

type OneOf<Ids> = Ids[keyof Ids]
type Done<Ids> = { template_id: OneOf<Ids>; tasking_status: typeof TaskStatus.done }

export type TaskRecord = {
  id: number
  template_id: number
  /** 1 daily tasks, others special ones; a task of group 4 goes once it is claimed. */
  type: number
  type_name: string
  name: string
  description: string
  icon: string
  task_stars: number
  status: number
  /** An entry string: where the task is done. */
  url: string
  /** The heaviest comes first; 0 is not shown. */
  weight: number
  /** Activity tasks only, as all that follows: claimable when both are equal. */
  complete_times?: number
  times?: number
  end?: boolean
  end_timestamp?: number
  awards?: { icon: string; count: number; name: string }[]
}

export const taskApi = {
  creatUserTask: (app_version: string) => post('task/all')<void>({ app_version }),
  /** `belongs` 2 asks for the activity tasks. */
  getTaskList: get('task/all')<{ tasking_list: TaskRecord[] }, { belongs?: 2 }>,
  getReword: get('task/reward')<void, { task_id: number }>,
  getVipReword: get('task/vip/reward')<void, { task_id: number }>,
  getTaskAwardNew: (task_id: number) => get('task/reward/new')<void>({ task_id }),
  postStarActiveAll: post('task/reward/new/star_active')<void>,
  updateTaskStatusByTaskId: put('task/progress/id/tasking')<
    void,
    { tasking_id: number; tasking_status: typeof TaskStatus.done }
  >,
  updateTaskStatusByTemplateId: put('task/progress/id/template')<void, Done<typeof TaskTemplateId>>,
  updateGameStatusByTemplateId: put('competition/ticket/progress/id/template')<void, Done<typeof TicketTemplateId>>,
  addActivityTaskStatus: put('activities/activity/task/progress/template_id')<
    void,
    Done<typeof ActivityTaskTemplateId>
  >,
  postTicketTask: post('competition/task/ticket/all')<void>,
}
