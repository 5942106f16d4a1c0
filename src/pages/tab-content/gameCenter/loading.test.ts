/*
 * Drives the loading store with fake timers to pin down simulated progress, status texts, timeouts
 * and which failure wins. Each test gets a new store, and time moves only through `pass`, so the
 * waits add up from `start`.
 */
import { createLoading } from './loading'

const SLOW = '网速有点慢，请耐心等待～'
const COMING = '比赛加载中...'
const GIVEN_UP = '好像遇到点问题，请稍后再试～'

let loading: ReturnType<typeof createLoading>
const pass = (ms: number) => jest.advanceTimersByTime(ms)
const now = () => [loading.read().progress, loading.read().status]

beforeEach(() => {
  jest.useFakeTimers()
  loading = createLoading()
})

// Each 200 ms step adds 3: ten steps make 30 at 2000 ms, and 33 steps make 99 at 6600 ms, where
// the climb stops.
test.each([
  [199, 0, '初始化中～'],
  [200, 3, '正在加载地图'],
  [2000, 30, '正在加载音乐'],
  [6600, 99, '正在加载资源'],
  [59_999, 99, '正在加载资源'],
  [60_000, 99, GIVEN_UP],
])('without progress reports, after %i ms the bar is at %i: %s', (ms, progress, status) => {
  loading.start(true)
  pass(ms)
  expect(now()).toEqual([progress, status])
  expect(loading.read().failure).toBe(status === GIVEN_UP ? 'load' : undefined)
})

// The check at 4 s looks at both reports: 45 is below 50, so the line is slow; 60 after a first
// report of 95 is nearly done; 80 after 40 changes nothing.
test.each([
  [95, 60, '快加载完成了，请耐心等待～'],
  [40, 45, SLOW],
  [40, 80, COMING],
])('the game reports %i, then %i: %s', (first, second, status) => {
  loading.start(true)
  loading.report(first)
  pass(1000)
  loading.report(second)
  pass(3000)
  expect(now()).toEqual([second, status])
  pass(56_000)
  expect(loading.read().failure).toBe('load')
})

// The first report sets a timer due at 110 s. The one at 109 s doesn't extend it.
test('a game that can report only after 50 s has another minute from then on', () => {
  loading.start(true)
  pass(50_000)
  loading.report(10)
  pass(59_000)
  loading.report(90)
  expect(loading.read().failure).toBeUndefined()
  pass(1000)
  expect(loading.read().failure).toBe('load')
})

test('reported progress replaces simulated progress, and ends at 100', () => {
  loading.start(true)
  pass(1000)
  loading.report(50)
  pass(1000)
  expect(now()).toEqual([50, COMING])
  // 150 is capped, and values that aren't numbers count as 100.
  for (const process of [150, undefined, 'x']) {
    loading.report(process)
    expect(loading.read().progress).toBe(100)
  }
  pass(60_000)
  expect(loading.read().failure).toBeUndefined()
})

test('a reload that hangs times out like the first load, whatever that one reported', () => {
  loading.start(true)
  loading.report(100)
  loading.ready()
  pass(70_000)
  loading.start(true)
  pass(200)
  expect(loading.read()).toEqual({ progress: 3, status: '正在加载地图', isReady: false, failure: undefined })
  pass(59_800)
  expect(loading.read().failure).toBe('load')
})

test('there is no timeout once the game is ready, or for a visitor', () => {
  loading.start(true)
  loading.report(50)
  loading.ready()
  pass(60_000)
  expect(loading.read().failure).toBeUndefined()

  loading.start(false)
  pass(120_000)
  expect(loading.read()).toEqual({ progress: 0, status: '初始化中～', isReady: false, failure: undefined })
})

// `isTooOld` clears the timers, and `fail` keeps a failure that is already set.
test('a version failure is not overwritten by other failures', () => {
  loading.start(true)
  loading.isTooOld()
  pass(60_000)
  loading.fail()
  expect(loading.read().failure).toBe('version')
})
