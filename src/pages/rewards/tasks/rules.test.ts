/*
 * Pins down the ordering, the tabs and the button states of the task rules. Tasks are built by a
 * small helper, and the expected values are lists of ids or labels.
 */
import type { TaskRecord } from '@/core/api'
import { buttonStateOf, byWeight, labelOf, listedTasks, tabsOf, tasksOf } from './rules'

/**
 * Later spreads win, so a test names just the fields that matter to it.
 */
const task = (id: number, fields: Partial<TaskRecord> = {}): TaskRecord => ({
  ...{ id, template_id: 10, type: 1, type_name: '', name: '', description: '', icon: '', url: '' },
  ...{ task_stars: 5, status: 0, weight: 1, ...fields },
})

test('the list puts rewards first and hides some tasks, which the task centre shows by weight', () => {
  const tasks = tasksOf([
    task(1, { status: 255, weight: 90 }),
    task(2, { weight: 5 }),
    task(3, { weight: 8 }),
    task(4, { status: 100 }),
    task(5, { status: 100, weight: 0 }),
    task(6, { template_id: 150, weight: 2 }),
    task(7, { type: 4, status: 255 }),
    task(8, { weight: 5 }),
  ])
  // Task 4 ranks 100.1, task 3 0.8, tasks 2 and 8 tie at 0.5 and keep their order, and claimed
  // task 1 ends at -246.
  expect(listedTasks(tasks).map(({ id }) => id)).toEqual([4, 3, 2, 8, 1])
  expect(byWeight(tasks).map(({ id }) => id)).toEqual([1, 3, 2, 8, 6, 4, 5])
})

test.each([
  [[], ['日常任务', '专属任务']],
  [[1], ['第1组', '专属任务']],
  [[2], ['日常任务', '第2组']],
  [[3], ['日常任务', '第3组']],
  [
    [10, 3, 3, 4],
    ['第3组', '第4组', '第10组'],
  ],
])('tasks of the groups %j give the tabs %j', (types, labels) => {
  expect(tabsOf(types.map((type, id) => task(id, { type, type_name: `第${type}组` }))).map(labelOf)).toEqual(labels)
})

// The cases sit on both sides of done.
test.each([
  [99, 'open'],
  [100, 'done'],
  [101, 'held'],
  [255, 'claimed'],
])('status %d: the button is %s', (status, state) => {
  expect(buttonStateOf(status)).toBe(state)
})
