import { memo, useState } from 'react'
import { act } from 'react-test-renderer'
import { back, navigate, setParams } from '@/core/navigation'
import { phone } from '@/platform/phone'
import { openScreens } from '@/testing/openScreens'
import {
  extendWithZhuge,
  useSensorsEnterPage,
  useSensorsEnterPageTab,
  useSensorsPageTime,
  useSensorsPageTimeTab,
  useZhugeActivityEnter,
  useZhugeEnterPage,
  useZhugeEnterPageTab,
  useZhugeOutPage,
  useZhugePageScroll,
  useZhugePageScrollTab,
  useZhugePageTime,
} from './pageHooks'
import { sensorsTrack } from './sensors'

type Events = { record?: Record<string, unknown>; disabled?: boolean; ratio?: number; activeKey?: string }
let rerender: (next: Events) => void

/** Renders a navigator with `index` open and a `taskCenter` route. `page` is the one that calls the hooks. */
function open(page: 'index' | 'taskCenter', useHooks: (given: Events) => void, first: Events = {}) {
  // Memoised, as a screen may be: its hooks must still see the newest record.
  const Page = memo(() => {
    const [given, setGiven] = useState(first)
    rerender = (next) => act(() => setGiven((now) => ({ ...now, ...next })))
    useHooks(given)
    return null
  })
  openScreens(['index'], { [page]: Page })
  pass(1000)
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
function go(action: () => void) {
  act(action)
  pass(1000)
}
/** Returns and clears the analytics calls recorded so far. */
const told = () => phone.events.splice(0)

beforeEach(() => {
  jest.useFakeTimers()
  // Unmount the previous test's screens first, so that their leave events don't leak into this one.
  openScreens(['index'])
  phone.reset()
})

test('an event carries the top page or the given page name, and does not mutate its properties', () => {
  open('index', () => {})
  const record = { btn_name: '开始', page_name: '' }
  sensorsTrack('app_CLICK', record)
  go(() => navigate('taskCenter', {}))
  sensorsTrack('app_CLICK', record)
  sensorsTrack('app_CLICK', { page_name: '学习中心页' })
  expect(told().map(([, , properties]) => (properties as typeof record).page_name)).toEqual([
    '根目录页',
    '任务中心页',
    '学习中心页',
  ])
})

test('a page reports enter and stay events, with the source that it was opened with', () => {
  open('taskCenter', ({ record, disabled }) => {
    useSensorsEnterPage('py_ENTER', record, disabled)
    useSensorsPageTime('py_STAY', record, disabled)
    useZhugeEnterPage('进入_任务页', record, disabled)
    useZhugePageTime('停留_任务页', record, disabled)
    useZhugeOutPage('离开_任务页', record, disabled)
  })
  expect(told()).toEqual([])

  const page_name = '任务中心页'
  act(() => navigate('taskCenter', { source: '推送', 来源: '首页' }))
  rerender({ record: { content_id: 7 } })
  pass(1000)
  expect(told()).toEqual([
    ['sensorsTrackStart', 'py_STAY'],
    ['startTrack', '停留_任务页'],
    ['sensorsTrack', 'py_ENTER', { page_name, source: '推送', content_id: 7 }],
    ['track', '进入_任务页', { 来源: '首页', content_id: 7 }],
  ])

  pass(89_000)
  rerender({ record: { source: '自己的' } })
  go(() => navigate('starRule', {}))
  expect(told()).toEqual([
    ['sensorsTrackEnd', 'py_STAY', { page_name, source: '自己的', times: '1~2分钟' }],
    ['endTrack', '停留_任务页', { 来源: '首页', 时长: '1~2分钟', source: '自己的' }],
    ['track', '离开_任务页', { source: '自己的' }],
  ])

  go(back)
  expect(told()).toHaveLength(4)
  rerender({ disabled: true })
  expect(told().map(([call]) => call)).toEqual(['sensorsTrackEnd', 'endTrack', 'track'])
  go(back)
  expect(told()).toEqual([])
})

test('new params begin a new visit, also without a source', () => {
  open('index', () => {
    useSensorsEnterPage('py_ENTER')
    useSensorsPageTime('py_STAY')
  })
  const page_name = '根目录页'
  expect(told()).toEqual([
    ['sensorsTrackStart', 'py_STAY'],
    ['sensorsTrack', 'py_ENTER', { page_name }],
  ])
  pass(119_000)
  go(() => setParams({ source: '个人中心页' }))
  expect(told()).toEqual([
    ['sensorsTrackEnd', 'py_STAY', { page_name, times: '2~2分钟' }],
    ['sensorsTrackStart', 'py_STAY'],
    ['sensorsTrack', 'py_ENTER', { page_name, source: '个人中心页' }],
  ])
})

test('the source of a root tab is the previous tab, and is empty after returning from another route', () => {
  open(
    'index',
    ({ activeKey = '', disabled }) => {
      useSensorsEnterPageTab(activeKey, 'home', 'homepage_ENTER', {}, disabled)
      useSensorsPageTimeTab(activeKey, 'home', 'homepage_STAY')
      useZhugeEnterPageTab(activeKey, 'UserPage', '进入_个人中心页')
      useZhugePageScrollTab(activeKey, 'UserPage', '个人中心_滑动', 0)
    },
    { activeKey: 'UserPage' },
  )
  const page_name = '根目录页'
  const start = ['sensorsTrackStart', 'homepage_STAY']
  const visit = (source = {}) => [start, ['sensorsTrack', 'homepage_ENTER', { page_name, ...source }]]
  const stay = (more: object) => ['sensorsTrackEnd', 'homepage_STAY', { page_name, ...more }]
  expect(told()).toEqual([['track', '进入_个人中心页', {}]])

  rerender({ activeKey: 'home' })
  pass(150_000)
  expect(told()).toEqual([['track', '个人中心_滑动', { 值百分比: '0%~30%' }], ...visit({ source: '我的' })])

  rerender({ activeKey: 'studyCenter' })
  expect(told()).toEqual([stay({ source: '我的', times: '2~3分钟' })])
  rerender({ activeKey: 'home' })
  pass(1000)
  expect(told()).toEqual(visit())

  go(() => navigate('taskCenter', {}))
  expect(told()).toEqual([stay({ times: '0~1分钟' })])
  go(back)
  expect(told()).toEqual(visit())

  // The tab changes beneath another page, which is where the user then comes from.
  go(() => navigate('taskCenter', {}))
  rerender({ activeKey: 'UserPage' })
  expect(told()).toEqual([stay({ times: '0~1分钟' })])
  go(back)
  expect(told()).toEqual([['track', '进入_个人中心页', {}]])

  rerender({ activeKey: 'home', disabled: true })
  pass(1000)
  expect(told()).toEqual([['track', '个人中心_滑动', { 值百分比: '0%~30%' }], start])
  rerender({ disabled: false })
  pass(1000)
  expect(told()).toEqual([['sensorsTrack', 'homepage_ENTER', { page_name }]])
})

test('a root tab hook on another route reports nothing', () => {
  open('taskCenter', () => useSensorsPageTimeTab('home', 'home', 'homepage_STAY'))
  go(() => navigate('taskCenter', {}))
  go(back)
  expect(told()).toEqual([])
})

test('scroll depth is reported when the page is left, a pop-up when it opens', () => {
  open(
    'index',
    ({ ratio = 0, disabled }) => {
      useZhugePageScroll('滑动_首页', ratio, { 页: 1 })
      useZhugeActivityEnter('触发_弹窗', disabled, { 值: ratio })
    },
    { ratio: 0.2, disabled: true },
  )
  rerender({ disabled: false })
  rerender({ ratio: 0.55 })
  rerender({ disabled: true })
  go(() => navigate('starRule', {}))
  expect(told()).toEqual([
    ['track', '触发_弹窗', { 值: 0.2 }],
    ['track', '触发_弹窗', { 值: 0.55 }],
    ['track', '滑动_首页', { 值百分比: '50%~60%', 页: 1 }],
  ])
})

test('a wrapped handler works as before, after its event', () => {
  const add = extendWithZhuge((a: number, b: number) => a + b + phone.events.length, '点击_加', { 来源: '首页' })
  expect(add(1, 2)).toBe(4)
  expect(told()).toEqual([['track', '点击_加', { 来源: '首页' }]])
})
