/*
 * Exercises the one-tap carrier login against a simulated host, `phone`, which stands in for the
 * carrier's SDK and records its calls, analytics events and crash reports. `startOneKeyLogin`
 * hooks the carrier flow into `goLoginPage`; the tests then open a login, feed result codes in
 * through `phone.carrier.report`, and look at the navigation routes and the carrier's page.
 * `easyLogin` and `LoginSuccessFlow` are mocks, so a login ends where it is handed over. Fake
 * timers drive the delays, so a test has to advance the clock before checking anything that waits.
 */
import { act } from 'react-test-renderer'
import { navigationRef } from '@/core/navigation'
import { goLoginPage } from '@/core/session/goLogin'
import { easyLogin } from '@/core/session/logins'
import { setLogin, setLogout, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { openScreens, topScreen } from '@/testing/openScreens'
import { LoginSuccessFlow } from './loginSuccess'
import { startOneKeyLogin } from './oneKeyLogin'

jest.mock('./loginSuccess', () => ({ LoginSuccessFlow: jest.fn() }))
// Just `easyLogin` is replaced; the other exports of the module stay real.
jest.mock('@/core/session/logins', () => ({ ...jest.requireActual('@/core/session/logins'), easyLogin: jest.fn() }))

const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const open = (source?: string) => act(async () => goLoginPage(source))
/**
 * The carrier's page is an element of the document, not a navigation route, so it can be open
 * while `topScreen()` reports another screen.
 */
const carrierPage = () => document.querySelector('[aria-label="一键登录"]')
const isPageOpen = () => carrierPage() !== null
const replace = (values: object) => {
  phone.modules.CarrierLogin = { ...phone.modules.CarrierLogin, ...values }
}
/**
 * The code sits on the error as a property, which is where `startOneKeyLogin` reads it for its
 * report.
 */
const fails = async () => {
  throw Object.assign(new Error('refused'), { code: '600007' })
}
const reports = () => phone.crashReports.map(({ error, extras }) => [error.message, extras.errMsg])

// The order matters: `reset` comes before the settings it could undo, the logout keeps `openLogin`
// from returning early, and the start comes last because it needs an available carrier.
beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  carrierPage()?.remove()
  phone.reset()
  phone.carrier.isAvailable = true
  store.dispatch(setLogout())
  openScreens(['index', 'wrongNote'])
  await startOneKeyLogin()
})

test('the page comes up over the app’s own login, with the name of the carrier', async () => {
  await open('错题本')
  expect(isPageOpen()).toBe(true)
  expect(topScreen()).toEqual(['login', { source: '错题本' }])
  // `openLogin` resets to a single route, so 'index' and 'wrongNote' are gone.
  expect(navigationRef.getRootState()?.routes).toHaveLength(1)
  // The first three calls come from `startOneKeyLogin` in `beforeEach`, the last two from opening
  // the login.
  expect(phone.carrier.calls.map(([name]) => name)).toEqual([
    'init',
    'checkEnvironment',
    'prefetchNumber',
    'setUIConfig',
    'openPage',
  ])
  expect(phone.carrier.calls[3]?.[1]).toMatchObject({
    sloganText: '中国移动提供认证服务',
    appPrivacyTwoUrl: 'http://localhost:8100/declaration/privacy-proto-1009.html',
  })
  expect(phone.events).toContainEqual(['track', '进入_一键登录页', { 来源: '错题本' }])
})

// Each failure makes `openPage` return false, so the login route still opens but the page's
// "entered" event is not tracked.
test.each([
  ['the page does not open', () => replace({ openPage: fails })],
  ['the carrier has no name', () => replace({ getOperatorName: fails })],
  ['the page can’t be set up', () => replace({ setUIConfig: fails })],
  ['the host has no such SDK', () => Object.assign(phone.modules, { CarrierLogin: undefined })],
])('when %s, the app’s own login opens and keeps its input', async (_, upset) => {
  upset()
  await open()
  expect(topScreen()).toEqual(['login', { source: 'none' }])
  // An unchanged key shows that the second call reused the route, which is what preserves the
  // typed input; just its params are new.
  const { key } = navigationRef.getCurrentRoute() ?? {}
  await open('错题本')
  expect(navigationRef.getCurrentRoute()).toMatchObject({ key, params: { source: '错题本' } })
  expect(JSON.stringify(phone.events)).not.toContain('进入_一键登录页')
})

test.each(['getOperatorName', 'setUIConfig', 'openPage'])(
  'while %s doesn’t answer, the app’s own login opens after 3 seconds, and the carrier’s page never covers it',
  async (call) => {
    // Taken before the replacement, so that the delayed stub ends in the real method and not in
    // itself.
    const { [call]: real } = phone.modules.CarrierLogin as Record<string, (...given: unknown[]) => Promise<unknown>>
    replace({
      [call]: (...given: unknown[]) => new Promise((done) => setTimeout(done, 8000)).then(() => real?.(...given)),
    })
    act(() => void goLoginPage('错题本'))
    // The limit is 3000 ms: nothing has changed at 2900, the fallback opens at 3000, and 9000 is
    // past the late answer at 8000. A late `openPage` does show the page, and `openPage` in the
    // flow then closes it again.
    await later(2900)
    expect(topScreen()[0]).toBe('wrongNote')
    await later(100)
    expect(topScreen()).toEqual(['login', { source: '错题本' }])
    await later(6000)
    expect(isPageOpen()).toBe(false)
    expect(JSON.stringify(phone.events)).not.toContain('进入_一键登录页')
  },
)

test('once the user has chosen another way, late codes open no second login page', async () => {
  await open()
  // This code ends the visit. With a visit still running, the three later codes would open
  // 'popuplogin', navigate to 'login' and log in.
  await act(async () => phone.carrier.report('700001'))
  await later(300)
  for (const code of ['700002', '600012', '600000']) await act(async () => phone.carrier.report(code))
  await later(500)
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['login'])
  expect(easyLogin).not.toHaveBeenCalled()
})

test('a login by another method while the carrier is pending stays logged in', async () => {
  // The user becomes logged in while the page opens, so `openLogin` closes the page and leaves the
  // screens alone.
  replace({ openPage: async () => store.dispatch(setLogin()) })
  await open()
  for (const code of ['600012', '700002']) {
    await act(async () => phone.carrier.report(code))
    await later(500)
  }
  expect(topScreen()[0]).toBe('wrongNote')
  expect(phone.carrier.calls).toContainEqual(['closePage'])
})

test.each([
  ['600001', 'login', true],
  ['700003', 'login', true],
  ['700002', 'popuplogin', false],
  ['700001', 'login', false],
  ['600012', 'login', true],
])('after code %s the screen is %s, and the carrier’s page stays: %s', async (code, screen, stays) => {
  await open('错题本')
  await act(async () => phone.carrier.report(code))
  // Code 700001 closes the carrier's page after a delay of 300 ms, so an earlier check would still
  // find it open.
  await later(300)
  expect(topScreen()[0]).toBe(screen)
  expect(isPageOpen()).toBe(stays)
  expect(reports()).toEqual(['700001', '600012'].includes(code) ? [[`${code}一键登录失败`, `{"code":"${code}"}`]] : [])
})

test.each([
  ['视频试看', 'LANDSCAPE'],
  ['错题本', 'PORTRAIT'],
])('opened from %s, closing the page leaves the orientation %s', async (source, orientation) => {
  await open(source)
  // Starts from the opposite orientation, so the check passes only if closing the page really
  // turns the screen.
  phone.orientation = orientation === 'PORTRAIT' ? 'LANDSCAPE' : 'PORTRAIT'
  await act(async () => phone.back())
  expect(phone.orientation).toBe(orientation)
})

test('one tap logs in', async () => {
  const result = { access_token: 't', first_login: 'True' }
  jest.mocked(easyLogin).mockResolvedValue(result)
  phone.carrier.next = '600000'
  await open('错题本')
  await later(0)
  expect(easyLogin).toHaveBeenCalledWith('sandbox-13900000001')
  expect(LoginSuccessFlow).toHaveBeenCalledWith(
    result,
    expect.objectContaining({ method: 'carrier', source: '错题本' }),
  )
  expect(isPageOpen()).toBe(false)
})

// A failure without server details, such as a plain `Error`, is tracked with an empty `fail_code`.
test.each([
  [{ detail: { code: 4000003, msg: '一键登录失败' } }, 4000003],
  [new Error('网络不可用'), ''],
])('a login that fails with %j falls back to the app’s own login', async (failure, fail_code) => {
  jest.mocked(easyLogin).mockRejectedValue(failure)
  phone.carrier.next = '600000'
  await open()
  await later(0)
  expect(isPageOpen()).toBe(false)
  expect(topScreen()[0]).toBe('login')
  expect(phone.events).toContainEqual(['sensorsTrack', 'login_fail', expect.objectContaining({ fail_code })])
})

test.each([
  ['init', { init: fails }],
  ['check', { checkEnvironment: fails }],
])('a start that fails at "%s" is reported with its code', async (step, values) => {
  replace(values)
  // The start in `beforeEach` succeeded, so the single report comes from this second one.
  await startOneKeyLogin()
  expect(reports()).toEqual([[`一键登录初始化失败--${step}`, '600007']])
})
