import { captureException } from '@sentry/react-native'
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native/pure'
import { once } from 'es-toolkit/function/once'
import { createElement } from 'react'
import { AppRegistry, Text, View } from 'react-native'
import { createSandbox, memberLogin } from '@/../sandbox'
import { routeNames } from '@/core/navigation/routes'
import { browserOnlyFaults } from '@/testing/browserOnlyFaults'
import { connectSandbox } from '@/testing/connectSandbox'
import { sampleParams } from '@/testing/sampleParams'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
const sandbox = createSandbox()
connectSandbox(sandbox)
// Native animations never end here, so a screen that has slid in still counts as hidden.
configure({ defaultIncludeHiddenElements: true })

const registered = jest.spyOn(AppRegistry, 'registerComponent')
const logged = jest.spyOn(console, 'error').mockImplementation(() => {})
require('../../index')
const { navigationRef, untyped }: typeof import('@/core/navigation') = require('@/core/navigation')

const { secretValues }: typeof import('@/core/session/secrets') = require('@/core/session/secrets')

const faults = new Set<string>()

const measured = new WeakSet<object>()

/** Nothing is laid out here. Each view that asks gets the same size, so that what waits for one renders too. */
function layOut() {
  const layout = { x: 0, y: 0, width: 375, height: 600 }
  for (const view of screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props.onLayout)) {
    if (!measured.has(view)) view.props.onLayout({ nativeEvent: { layout }, persist() {} })
    measured.add(view)
  }
}

/** Lets requests and timers run, and looks at every state that shows on the way. */
async function settle(steps = 4) {
  for (let step = 0; step < steps; step++) {
    await act(() => jest.advanceTimersByTimeAsync(250))
    act(layOut)
    for (const fault of browserOnlyFaults(screen.toJSON())) faults.add(fault)
  }
}

/** What has gone wrong since the last call. A screen that throws is caught by its guard, and reported as fatal. */
function takeFaults() {
  const crashes = jest
    .mocked(captureException)
    .mock.calls.filter(([, report]) => report && 'level' in report && report.level === 'fatal')
  const all = [
    ...faults,
    ...crashes.map(([error]) => (error instanceof Error ? error.stack : error)),
    ...logged.mock.calls.map((call) => call.join(' ').slice(0, 500)),
  ]
  faults.clear()
  logged.mockClear()
  jest.mocked(captureException).mockClear()
  return all
}

async function press(role: string, name?: string | RegExp) {
  fireEvent.press(screen.getByRole(role, { name }))
  await settle()
}

test('the check finds what only a browser forgives', () => {
  const none = 0
  const css: object = { position: 'fixed', whiteSpace: 'pre', width: '10vw', height: '10%' }
  const { toJSON } = render(
    <View style={css}>
      {none && <View />}
      {createElement('div')}
      <Text>fine</Text>
    </View>,
  )
  expect(browserOnlyFaults(toJSON())).toEqual([
    ...['style position: fixed', 'style whiteSpace: pre', 'style width: 10vw'],
    ...['text outside Text: "0"', 'HTML element: div'],
  ])
})

test('the app starts under both of its names, logs in and shows each tab', async () => {
  expect(registered.mock.calls.map(([name]) => name)).toEqual(expect.arrayContaining(['zornelApp', 'main']))
  const [, getApp] = registered.mock.calls.findLast(([name]) => name === 'main') ?? []
  render(createElement(getApp?.() ?? View))
  await settle()
  await press('button', '同意')
  await settle()
  fireEvent.changeText(screen.getByPlaceholderText('请输入手机号'), memberLogin.phone)
  fireEvent.changeText(screen.getByPlaceholderText('请输入验证码'), memberLogin.code)
  await press('checkbox')
  await press('button', '登录')
  await settle(8)
  expect(navigationRef.getCurrentRoute()?.name).toBe('index')
  for (const tab of ['学习中心', '数学游戏', '赚奖品', '我的', '首页']) await press('tab', new RegExp(tab))
  expect(takeFaults()).toEqual([])
})

const paramsByRoute = once(() =>
  sampleParams({ sandbox, origin: 'http://localhost:8100', token: secretValues.token ?? '' }),
)

test.each(routeNames)('%s opens', async (name) => {
  const params = { ...(await paramsByRoute())[name] }
  await act(async () => untyped.reset(0, [{ name, params }]))
  expect(navigationRef.getCurrentRoute()?.name).toBe(name)
  await settle()
  expect(takeFaults()).toEqual([])
})
