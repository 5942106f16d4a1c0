import { get, getShared, post, put } from './endpoint'
import type { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, TicketTemplateId } from './taskIds'

export * from './taskIds'

type OneOf<Ids> = Ids[keyof Ids]
type Done<Ids> = { template_id: OneOf<Ids>; tasking_status: typeof TaskStatus.done }

export type TaskRecord = {
  id: number
  template_id: number
  /** 1 for daily tasks, anything else for special ones. A task of type 4 is hidden once claimed. */
  type: number
  type_name: string
  name: string
  description: string
  icon: string
  task_stars: number
  status: number
  /** The entry string of the screen where the task is done. */
  url: string
  /** Tasks are sorted by descending weight; 0 hides the task. */
  weight: number
  /** This and the fields below are for activity tasks only. Claimable when `complete_times` equals `times`. */
  complete_times?: number
  times?: number
  end?: boolean
  end_timestamp?: number
  awards?: { icon: string; count: number; name: string }[]
}

export const taskApi = {
  creatUserTask: (app_version: string) => post('task/all')<void>({ app_version }),
  /** `belongs` 2 asks for the activity tasks. */
  getTaskList: getShared('task/all')<{ tasking_list: TaskRecord[] }, { belongs?: 2 }>,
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
