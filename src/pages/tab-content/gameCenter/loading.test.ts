import { createLoading } from './loading'

const SLOW = '网速有点慢，请耐心等待～'
const GIVEN_UP = '好像遇到点问题，请稍后再试～'

let loading: ReturnType<typeof createLoading>
const pass = (ms: number) => jest.advanceTimersByTime(ms)
const now = () => [loading.read().progress, loading.read().status]

beforeEach(() => {
  jest.useFakeTimers()
  loading = createLoading()
})

test.each([
  [199, 0, '初始化中～'],
  [200, 3, '正在加载地图'],
  [2000, 30, '正在加载音乐'],
  [6600, 99, '正在加载资源'],
  [59_999, 99, '正在加载资源'],
  [60_000, 99, GIVEN_UP],
])('without progress reports, after %i ms the bar is at %i: %s', (ms, progress, status) => {
  loading.simulate(true)
  pass(ms)
  expect(now()).toEqual([progress, status])
  expect(loading.read().failure).toBe(status === GIVEN_UP ? 'load' : undefined)
})

test.each([
  [95, 60, '快加载完成了，请耐心等待～'],
  [40, 45, SLOW],
  [40, 80, '比赛加载中...'],
])('the game reports %i, then %i: %s', (first, second, status) => {
  loading.report(first)
  pass(1000)
  loading.report(second)
  pass(3000)
  expect(now()).toEqual([second, status])
  pass(56_000)
  expect(loading.read().failure).toBe('load')
})

test('reported progress replaces simulated progress, and ends at 100', () => {
  loading.simulate(true)
  pass(1000)
  loading.report(50)
  pass(1000)
  loading.simulate(true)
  pass(1000)
  expect(now()).toEqual([50, '比赛加载中...'])
  for (const process of [150, undefined, 'x']) {
    loading.report(process)
    expect(loading.read().progress).toBe(100)
  }
  pass(60_000)
  expect(loading.read().failure).toBeUndefined()
})

test('switching tabs restarts the simulated progress and the timeout', () => {
  loading.simulate(true)
  pass(3000)
  loading.simulate(true)
  pass(200)
  expect(loading.read().progress).toBe(3)
  pass(59_799)
  expect(loading.read().failure).toBeUndefined()
  pass(1)
  expect(loading.read().failure).toBe('load')
})

test('there is no timeout once the game is ready, or for a visitor', () => {
  loading.report(50)
  loading.ready()
  pass(60_000)
  expect(loading.read().failure).toBeUndefined()

  loading = createLoading()
  loading.simulate(true)
  loading.restart(false)
  pass(120_000)
  expect(loading.read()).toEqual({ progress: 0, status: '初始化中～', isReady: false, failure: undefined })
})

test('a retry without progress reports times out like the first attempt', () => {
  loading.simulate(true)
  pass(60_000)
  loading.restart(true)
  pass(200)
  expect(loading.read()).toMatchObject({ progress: 3, failure: undefined })
  pass(60_000)
  expect(loading.read().failure).toBe('load')
})

test('a version failure is not overwritten by other failures', () => {
  loading.simulate(true)
  loading.isTooOld()
  pass(60_000)
  loading.failedInGame()
  expect(loading.read().failure).toBe('version')
})
