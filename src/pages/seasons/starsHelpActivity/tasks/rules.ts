/*
 * Turns the server's task records into the rows of the task list and words their time left.
 * Records enter through `orderedTasks`, which passes them through `safeTask` first, so `stateOf`
 * and the components can rely on texts, numbers and a list of awards.
 */
import { type TaskRecord, TaskStatus } from '@/core/api'
import { routeTable } from '@/core/navigation/routes'
import { formatSeconds } from '@/core/utils/format'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/**
 * `times` defaults to 1, because a record without counts could otherwise come out as 0 of 0, which
 * `stateOf` calls done.
 */
const safeTask = (task: TaskRecord) => ({
  ...task,
  type_name: textOf(task.type_name),
  description: textOf(task.description),
  url: textOf(task.url),
  status: numberOf(task.status),
  weight: numberOf(task.weight),
  times: numberOf(task.times, 1),
  complete_times: numberOf(task.complete_times),
  awards: listOf(task.awards).map(({ icon, count, name }) => ({
    icon: textOf(icon),
    count: numberOf(count),
    name: textOf(name),
  })),
})

export type ActivityTask = ReturnType<typeof safeTask>

/**
 * The status is checked first, since a claimed task can still have equal counts.
 */
export function stateOf({ status, complete_times, times }: ActivityTask) {
  if (status === TaskStatus.claimed) return 'claimed'
  return complete_times === times ? 'done' : 'open'
}

/** Finished tasks first, then the open ones by weight, then the claimed ones. */
export function orderedTasks(list: TaskRecord[] | undefined) {
  const tasks = listOf(list)
    .filter(({ id }) => id !== undefined)
    .map(safeTask)
  // `filter` returns a new array, so sorting the open tasks in place leaves `tasks` untouched.
  const inState = (state: ReturnType<typeof stateOf>) => tasks.filter((task) => stateOf(task) === state)
  return [...inState('done'), ...inState('open').sort((a, b) => b.weight - a.weight), ...inState('claimed')]
}

export function timeLeftText(ms: number) {
  const [hours, minutes] = formatSeconds(ms / 1000)
  return `${hours}小时${minutes}分`
}

/** What analytics calls the screen of a task: a blank unless its entry is a route's name. */
export const targetPageOf = (url: string) =>
  routeTable.find(({ name }) => name.toLowerCase() === url.toLowerCase())?.pageName ?? ' '
