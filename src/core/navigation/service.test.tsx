import { act } from 'react-test-renderer'
import { openScreens } from '@/testing/openScreens'
import { back, navigate, navigationRef, type RouteName, redirect, reset, setParams, untyped, useBack } from '.'

/** The app with these screens open, the bottom one first. */
function open(...names: RouteName[]) {
  openScreens(names)
  act(() =>
    untyped.reset(
      0,
      names.map((name) => ({ name, params: { from: 'the test' } })),
    ),
  )
}

const screens = () => navigationRef.getRootState()?.routes ?? []
const names = () => screens().map(({ name }) => name)
const params = () => navigationRef.getCurrentRoute()?.params
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

beforeEach(() => {
  jest.useFakeTimers()
})

afterEach(() => {
  pass(500)
})

test('calls before the navigator is ready do nothing, but start the 500 ms throttle', () => {
  const asked = {}
  navigate('taskCenter', asked)
  back()
  reset(0, [{ name: 'index' }])
  setParams({})
  redirect('taskCenter', {})
  expect(asked).toEqual({})

  open('index')
  act(() => navigate('taskCenter', {}))
  expect(names()).toEqual(['index'])
})

test('calls within 500 ms of the last accepted one are dropped', () => {
  open('index')
  act(() => navigate('taskCenter', {}))
  pass(200)
  act(() => navigate('starRule', {}))
  pass(400)
  act(() => navigate('starOrder', {}))
  expect(names()).toEqual(['index', 'taskCenter', 'starOrder'])
})

test.each<[RouteName, RouteName, string | undefined, object]>([
  ['paypage', 'paySuccess', undefined, { $title: '支付成功页', source: '会员支付页' }],
  ['unitPractiseReport', 'index', '', { $title: '根目录页', source: ' 单元练习报告页' }],
  ['index', 'taskCenter', '推送', { $title: '任务中心页', source: '推送' }],
])('from %s to %s with the source %j', (from, to, source, sensorsdataparams) => {
  open(from)
  const record = { source }
  act(() => navigate(to, record))
  expect(params()).toBe(record)
  expect(record).toMatchObject({ sensorsdataparams, source: (sensorsdataparams as typeof record).source })
})

test('an unknown route name opens nothing', () => {
  open('index')
  const record = {}
  act(() => navigate('planWrongNote' as RouteName, record))
  expect(names()).toEqual(['index'])
  expect(record).toEqual({ source: '根目录页' })
})

test.each<[string, RouteName[], RouteName, string[]]>([
  ['a screen below is returned to', ['index', 'unitList', 'webContent', 'starRule'], 'index', ['index']],
  ['of two the upper one', ['index', 'webContent', 'index', 'starRule'], 'index', ['index', 'webContent', 'index']],
  ['the top screen stays', ['index', 'unitList'], 'unitList', ['index', 'unitList']],
])('%s and its params are replaced', (_, stack, name, left) => {
  open(...stack)
  const { key } = screens()[left.length - 1] ?? {}
  act(() => navigate(name, { tabPage: 'StarCenter' }))
  expect(names()).toEqual(left)
  expect(navigationRef.getCurrentRoute()?.key).toBe(key)
  expect(params()).toMatchObject({ tabPage: 'StarCenter' })
  expect(params()).not.toHaveProperty('from')
})

test('back, setParams and reset are not throttled', () => {
  open('index', 'taskCenter')
  act(() => setParams({ more: 1 }))
  expect(params()).toEqual({ from: 'the test', more: 1 })
  act(back)
  act(back)
  expect(names()).toEqual(['index'])
  act(() => reset(0, [{ name: 'index', params: {} }, { name: 'webContent' }]))
  expect(names()).toEqual(['index', 'webContent'])
  expect(navigationRef.getCurrentRoute()?.name).toBe('webContent')
})

test('two quick taps on a button of one screen leave that screen alone', () => {
  let press = () => {}
  const Page = () => {
    press = useBack()
    return null
  }
  openScreens(['index', 'unitList', 'taskCenter'], { taskCenter: Page })
  act(() => {
    press()
    press()
  })
  expect(names()).toEqual(['index', 'unitList'])
})

test('redirect replaces the top screen and keeps those below', () => {
  open('index', 'unitList', 'webContent')
  const below = screens().slice(0, 2)
  act(() => redirect('unitPractiseReport', { title: '分数' }))
  expect(screens()).toMatchObject([...below, { name: 'unitPractiseReport', params: { title: '分数' } }])
})
