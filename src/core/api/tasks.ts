import * as http from '@/core/api/http'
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
  creatUserTask: (app_version: string) => http.post<void>('task/all', { app_version }),
  /** `belongs` 2 asks for the activity tasks. */
  getTaskList: get<{ tasking_list: TaskRecord[] }, { belongs?: 2 }>('task/all'),
  getReword: get<void, { task_id: number }>('task/reward'),
  getVipReword: get<void, { task_id: number }>('task/vip/reward'),
  getTaskAwardNew: (task_id: number) => http.get<void>('task/reward/new', { task_id }),
  postStarActiveAll: post('task/reward/new/star_active'),
  updateTaskStatusByTaskId: put<void, { tasking_id: number; tasking_status: typeof TaskStatus.done }>(
    'task/progress/id/tasking',
  ),
  updateTaskStatusByTemplateId: put<void, Done<typeof TaskTemplateId>>('task/progress/id/template'),
  updateGameStatusByTemplateId: put<void, Done<typeof TicketTemplateId>>('competition/ticket/progress/id/template'),
  addActivityTaskStatus: put<void, Done<typeof ActivityTaskTemplateId>>(
    'activities/activity/task/progress/template_id',
  ),
  postTicketTask: post('competition/task/ticket/all'),
}
