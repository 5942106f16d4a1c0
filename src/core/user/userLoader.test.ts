import { createSandbox, demoLogin } from '@/../sandbox'
import { startApp } from '@/testing/startApp'

const sandbox = createSandbox()
let app: ReturnType<typeof startApp>

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] })
  localStorage.clear()
  sandbox.reset()
  app = startApp(sandbox)
  await app.boot()
})
afterEach(() => jest.useRealTimers())

const load = (nickname?: string) =>
  new Promise<boolean>((done) => app.store.dispatch(app.setUserInfoAsync(done, nickname)))
const later = (ms: number) => jest.advanceTimersByTimeAsync(ms)
const user = (user_nickname: string, more = {}) => ({
  path: 'home/basic_data',
  times: 1,
  body: { user_id: '7', user_nickname, wx_nickname: '', qq_nickname: '', user_avatar: '', ...more },
})

test('an account without a name gets one, which is saved to the server', async () => {
  await app.login('13800000000', demoLogin.code)
  await app.easyLogin('13900000000')
  expect(await load()).toBe(true)
  const name = app.user().userInfo.user_nickname
  expect(name).toMatch(/^.{4,6}$/)
  await later(0)
  expect(await app.get('home/basic_data')).toMatchObject({ user_nickname: name })

  sandbox.bend(user('', { wx_nickname: '微信名' }))
  await load('不用')
  expect(app.user().userInfo.user_nickname).toBe('')
  sandbox.bend(user('', { wx_nickname: null, qq_nickname: 'QQ名' }))
  expect(await load()).toBe(true)
  expect(app.phone.crashUser).toBe('')
  sandbox.bend(user(''))
  await load('给定的')
  expect(app.user().userInfo.user_nickname).toBe('给定的')
})

test.each([
  ['0', { isVip: false, vipTime: 0, isVipDb: false, tvcNum: 3 }],
  ['soon', { isVip: false, vipTime: 0, isVipDb: false, tvcNum: 3 }],
  ['86400000', { isVip: true, vipTime: 86400000, isVipDb: true, tvcNum: 3, vipName: '高级会员' }],
])('membership that lasts %s', async (expiration, expected) => {
  await app.login(demoLogin.phone, demoLogin.code)
  const { identifyUser }: typeof import('./userLoader') = require('./userLoader')
  const told = jest.fn(() => app.user().isVip)
  identifyUser.is(told)
  sandbox.bend({ path: 'user/account', body: { phone_num: '1', wx: 'x', qq: null, dev: false } })
  sandbox.bend({ path: 'vip/user_vip_info', body: { expiration, name: '高级会员', rights: [{ id: 1 }], tvc: 3 } })
  await load()
  await later(0)
  expect(app.user()).toMatchObject({ ...expected, bindNum: 2, isLogin: true })
  expect(told).toHaveBeenCalledWith(app.user().userInfo.user_id, expect.objectContaining({ 用户名: '小狐狸' }))
  expect(told).toHaveReturnedWith(expected.isVip)
  expect(app.phone.pushAlias).toBe(app.user().userInfo.user_id)
})

test.each([{ body: null }, { body: {} }, { html: '<html>Wi-Fi</html>' }])('%j is no account', async (answer) => {
  await app.login(demoLogin.phone, demoLogin.code)
  sandbox.bend({ path: 'home/basic_data', ...answer, times: 1 })
  expect(await load()).toBe(false)
  expect(sandbox.requests()).not.toContain('PUT user/user_name_avatar')
  expect(app.user()).toMatchObject({ isLogin: false, userInfo: { user_id: '' } })
})

test('a reload that fails keeps the account that is shown, and still brings the rest of it', async () => {
  await app.login(demoLogin.phone, demoLogin.code)
  await load()
  sandbox.bend({ path: 'home/basic_data', status: 500, times: 1 })
  sandbox.bend({ path: 'user/account', body: { phone_num: '1', wx: 'x', qq: 'q' } })
  expect(await load()).toBe(false)
  await later(0)
  expect(app.user()).toMatchObject({ isLogin: true, userInfo: { user_nickname: '小狐狸' }, bindNum: 3 })
})

test('the response of an earlier load never replaces that of a later one', async () => {
  const { actionEnded }: typeof import('@/core/api/cache') = require('@/core/api/cache')
  await app.login(demoLogin.phone, demoLogin.code)
  sandbox.bend({ ...user('旧的'), delay: 1000 })
  const early = load()
  await later(0)
  sandbox.bend(user('新的'))
  actionEnded()
  expect(await load()).toBe(true)
  await later(1000)
  expect(await early).toBe(true)
  expect(app.user().userInfo.user_nickname).toBe('新的')
})
