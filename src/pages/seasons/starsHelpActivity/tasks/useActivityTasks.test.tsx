/*
 * Mounts the task list with expired tasks and counts the requests for tasks as fake time passes.
 */
import * as http from '@/core/api/http'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { TaskList } from './TaskList'
import { useActivityTasks } from './useActivityTasks'

jest.mock('@/core/api/http')

test('tasks whose time has passed are reloaded together, and less and less often while the server still lists them', async () => {
  jest.useFakeTimers()
  jest.spyOn(Math, 'random').mockReturnValue(0.5)
  // All four ended a millisecond ago, so each row reports itself as expired at once.
  const tasking_list = [1, 2, 3, 4].map((id) => ({ id, end: true, end_timestamp: Date.now() - 1, times: 1 }))
  jest.mocked(http.get).mockImplementation(async (path) => (path === 'task/all' ? { tasking_list } : {}))
  const asked = () => jest.mocked(http.get).mock.calls.filter(([path]) => path === 'task/all').length
  const Page = () => <TaskList tasks={useActivityTasks(async () => true)} />
  openScreens(['index', 'starsHelpActivity'], { starsHelpActivity: Page })
  await pass(1000)
  // The first load and one reload for all four rows.
  expect(asked()).toBe(2)
  // Ten minutes at one check per 10 seconds would otherwise allow about 60 reloads.
  await pass(600_000)
  expect(asked()).toBeLessThan(10)
})
