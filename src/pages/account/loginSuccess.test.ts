import { act } from 'react-test-renderer'
import type { RouteName } from '@/core/navigation'
import { isStored, storage } from '@/core/storage'
import { setLogout, store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { phone } from '@/platform/phone'
import { openScreens, topScreen } from '@/testing/openScreens'
import { type Login, LoginSuccessFlow } from './loginSuccess'

jest.mock('@/core/user/userLoader', () => ({
  setUserInfoAsync: jest.fn(),
  lastAccountId: () => '',
  identifyUser: { is() {} },
}))

const MARKERS = ['haveSetGradeAndPubliser', 'firstLogin', 'hasOperated', 'hasLogined']
const byCode: Login = { method: 'sms', page: '验证码登录页', source: '错题本', phone: '' }
const result = (first_login?: string) => ({ access_token: 't', first_login })
const user = () => store.getState().user
const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const succeed = (...given: Parameters<typeof LoginSuccessFlow>) =>
  act(async () => {
    LoginSuccessFlow(...given)
  })

beforeEach(async () => {
  jest.useFakeTimers()
  phone.reset()
  for (const key of [...MARKERS, 'phone']) await storage.remove({ key })
  // The user load fails after a second; the login must still succeed.
  jest.mocked(setUserInfoAsync).mockImplementation((done) => async () => {
    setTimeout(() => done?.(false), 1000)
    return false
  })
})

test.each([
  [['login'], 'index', { firstLogin: true }],
  [['login', 'popuplogin'], 'index', { firstLogin: true }],
  [['login', 'userProto'], 'index', { firstLogin: true }],
  [['index', 'wrongNote', 'popuplogin'], 'wrongNote', {}],
  [['index', 'deviceLogin', 'login'], 'index', {}],
] as [RouteName[], RouteName, object][])('of the screens %j it leaves %s on top', async (open, top, params) => {
  openScreens(open)
  await succeed(result('True'), byCode)
  await later(900)
  expect(topScreen()[0]).toBe(open.at(-1))
  await later(100)
  expect(topScreen()).toEqual([top, params])
})

test.each([
  ['True', false, ['firstLogin', 'hasOperated', 'hasLogined'], 'register_success'],
  ['true', true, ['haveSetGradeAndPubliser', 'hasOperated', 'hasLogined'], 'login_SUCCESS'],
  [undefined, true, ['haveSetGradeAndPubliser', 'hasOperated', 'hasLogined'], 'login_SUCCESS'],
])('first_login %j: study level known %s, markers %j', async (first_login, isFinishGrade, markers, event) => {
  openScreens(['login'])
  await succeed(result(first_login), byCode)
  await later(0)
  expect(user()).toMatchObject({ isLogin: true, isFinishGrade, firstEntryLoginStatus: false })
  const there = await Promise.all(MARKERS.map(isStored))
  expect(MARKERS.filter((_, index) => there[index]).sort()).toEqual(markers.sort())
  expect(await storage.load({ key: 'phone' })).toBe('')
  expect(phone.events).toContainEqual(['sensorsTrack', event, expect.objectContaining({ register_type: '手机号' })])
})

test('a carrier login navigates at once, in portrait', async () => {
  openScreens(['login'])
  phone.orientation = 'LANDSCAPE'
  await succeed(result(), { method: 'carrier', page: '一键登录页' })
  expect(topScreen()).toEqual(['index', { firstLogin: false }])
  expect(phone.orientation).toBe('PORTRAIT')
})

test('it stays on the login screen if the session has ended meanwhile', async () => {
  openScreens(['login'])
  await succeed(result(), byCode)
  store.dispatch(setLogout())
  await later(1000)
  expect(topScreen()[0]).toBe('login')
})

test('only a device-id login stores the name on the tablet', async () => {
  openScreens(['deviceLogin'])
  await succeed(result(), { method: 'deviceId', page: '设备ID登录页', nickname: '勇敢的小兔' })
  expect(setUserInfoAsync).toHaveBeenCalledWith(expect.anything(), '勇敢的小兔')
  expect(user().isDeviceIdLogin).toBe(true)
  await succeed(result(), { method: 'weChat', page: '设备ID登录页' })
  expect(user().isDeviceIdLogin).toBe(false)
})
