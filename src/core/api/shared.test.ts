import { accountLoggedIn } from '@/core/session/secrets'
import { actionEnded } from './cache'
import { shared, withoutShared } from './shared'

const request = jest.fn(async () => ({ tasks: ['clock in'] }))
const ask = (fields?: object) => shared('task/all', fields, request)

beforeEach(() => {
  jest.useFakeTimers()
  actionEnded()
  request.mockClear()
})

test('screens that ask at about the same time share one request, and each gets a copy', async () => {
  const [first, second] = await Promise.all([ask(), ask()])
  first.tasks.push('changed in place')
  expect([second, await ask()]).toEqual([{ tasks: ['clock in'] }, { tasks: ['clock in'] }])
  expect(request).toHaveBeenCalledTimes(1)
  await ask({ belongs: 2 })
  expect(request).toHaveBeenCalledTimes(2)
})

test.each<[cause: string, requests: number, change: () => unknown]>([
  ['an action has ended', 2, () => actionEnded()],
  ['an action has changed this path', 2, () => actionEnded({ path: 'task/all' })],
  ['an action has changed only another path', 1, () => actionEnded({ path: 'starlight_mall/goods' })],
  ['another account has logged in', 2, () => accountLoggedIn('token', 'key')],
  ['some seconds have passed', 2, () => jest.advanceTimersByTime(5000)],
])('%s: %i requests', async (_, requests, change) => {
  // Still under way when the change comes.
  const first = ask()
  await change()
  await Promise.all([first, ask()])
  expect(request).toHaveBeenCalledTimes(requests)
})

test('a reload sends its own request, and so does whoever asks after a failure', async () => {
  await ask()
  await withoutShared(() => ask())
  expect(request).toHaveBeenCalledTimes(2)

  request.mockRejectedValueOnce(new Error('offline'))
  await expect(withoutShared(() => ask())).rejects.toThrow('offline')
  await expect(ask()).resolves.toEqual({ tasks: ['clock in'] })
})
