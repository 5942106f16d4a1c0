/*
 * Checks the order of the task list and the wording of the time left.
 */
import type { TaskRecord } from '@/core/api'
import { orderedTasks, timeLeftText } from './rules'

/**
 * The id is the letter's character code, so differently named tasks get different ids.
 */
const task = (name: string, complete_times: number, status: number, weight: number): TaskRecord => ({
  id: name.charCodeAt(0),
  name,
  complete_times,
  times: 3,
  status,
  weight,
  template_id: 1,
  type: 1,
  type_name: '',
  description: '',
  icon: '',
  task_stars: 0,
  url: '',
})

test('finished tasks come first, open ones by weight, claimed ones last', () => {
  // B's weight of 20 doesn't lift it, as it is claimed. A and E tie at 5 and keep their order.
  const tasks = [
    task('A', 2, 0, 5),
    task('B', 3, 255, 20),
    task('C', 3, 100, 1),
    task('D', 0, 0, 9),
    task('E', 4, 0, 5),
  ]
  expect(orderedTasks(tasks).map(({ name }) => name)).toEqual(['C', 'D', 'A', 'E', 'B'])
})

test.each([
  [125, '2小时5分'],
  [3 * 24 * 60, '72小时0分'],
  [60, '1小时0分'],
  [0.5, '0小时0分'],
])('%d minutes read %s', (minutes, text) => {
  expect(timeLeftText(minutes * 60_000)).toBe(text)
})
