/*
 * Holds the task rules shared by the list and the task centre, free of React. Raw records are
 * first normalised by tasksOf; the other functions rely on its numbers and texts to sort, group
 * and label them, and to turn a status into a button state.
 */
import { type TaskRecord, TaskStatus, TaskTemplateId } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

const DAILY_GROUP = 1
/** Its tasks leave the list once they are claimed. */
const ONE_OFF_GROUP = 4

export type TaskGroup = { type: number; tasks: TaskRecord[] }

/**
 * Drops records without a finite id. A missing weight becomes 1, because 0 would hide the task
 * from the list.
 */
export const tasksOf = (list: TaskRecord[]): TaskRecord[] =>
  listOf(list)
    .filter(({ id }) => Number.isFinite(id))
    .map((task) => ({
      ...task,
      type: numberOf(task.type, DAILY_GROUP),
      type_name: textOf(task.type_name),
      name: textOf(task.name),
      description: textOf(task.description),
      icon: textOf(task.icon),
      url: textOf(task.url),
      task_stars: numberOf(task.task_stars),
      status: numberOf(task.status),
      weight: numberOf(task.weight, 1),
    }))
    .filter(({ type, status }) => type !== ONE_OFF_GROUP || status !== TaskStatus.claimed)

export const isWaiting = ({ status }: TaskRecord) => status >= TaskStatus.done && status < TaskStatus.claimed

/**
 * Negating the claimed status sinks it: 255 with weight 90 gives -255 + 9 = -246, while an open
 * task at status 0 with weight 5 gives 0.5.
 */
const rankOf = ({ status, weight }: TaskRecord) => (status === TaskStatus.claimed ? -status : status) + 0.1 * weight

/** The task list's order: waiting rewards first, claimed tasks last. */
export const listedTasks = (tasks: TaskRecord[]) =>
  tasks
    .filter(({ template_id, weight }) => template_id !== TaskTemplateId.hidden && weight !== 0)
    .sort((a, b) => rankOf(b) - rankOf(a))

/** The task centre's order. */
export const byWeight = (tasks: TaskRecord[]) => [...tasks].sort((a, b) => b.weight - a.weight)

/**
 * Compares numerically, as the default sort would put 10 before 3. Tasks keep their given order
 * within a group.
 */
export const groupsOf = (tasks: TaskRecord[]): TaskGroup[] =>
  [...new Set(tasks.map(({ type }) => type))]
    .sort((a, b) => a - b)
    .map((type) => ({ type, tasks: tasks.filter((task) => task.type === type) }))

/** The groups, filled up to two with empty ones. */
export function tabsOf(tasks: TaskRecord[]) {
  const groups = groupsOf(tasks)
  // With group 3 alone, both 1 and 2 are free but one place is open, so 1 fills it.
  const fillers = [1, 2]
    .filter((type) => !groups.some((group) => group.type === type))
    .slice(0, Math.max(0, 2 - groups.length))
    .map((type): TaskGroup => ({ type, tasks: [] }))
  return [...groups, ...fillers].sort((a, b) => a.type - b.type)
}

export const defaultLabelOf = (type: number) => (type === DAILY_GROUP ? '日常任务' : '专属任务')
export const labelOf = ({ type, tasks }: TaskGroup) => tasks[0]?.type_name || defaultLabelOf(type)

/** `held`: only a user with double stars can claim it. */
export type ButtonState = 'open' | 'done' | 'held' | 'claimed'

/**
 * Statuses above done other than claimed, such as 101, count as held.
 */
export function buttonStateOf(status: number): ButtonState {
  if (status === TaskStatus.claimed) return 'claimed'
  if (status < TaskStatus.done) return 'open'
  return status === TaskStatus.done ? 'done' : 'held'
}
