import { createSandbox, demoLogin, memberLogin } from '@/../sandbox'
import { startApp } from '@/testing/startApp'

/** These tests run the app against the sandbox's checks of signatures, keys, clocks and tokens. */
type App = ReturnType<typeof startApp>

const sandbox = createSandbox()
let app: App

const basicData = () => app.get<{ user_nickname: string }>('home/basic_data')
const logIn = () => app.login(demoLogin.phone, demoLogin.code)
const count = (request: string) => sandbox.requests().filter((one) => one === request).length
const later = (ms: number) => jest.advanceTimersByTimeAsync(ms)

async function settled<Answer>(promise: Promise<Answer>) {
  const result = promise.then(
    (answer) => ({ answer, failure: undefined }),
    (failure) => ({ answer: undefined, failure }),
  )
  await later(0)
  return result
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  localStorage.clear()
  sandbox.reset()
  app = startApp(sandbox)
})
afterEach(() => jest.useRealTimers())

test('a login is kept: the next start comes up with the account', async () => {
  expect(await app.boot()).toBe('login')
  await logIn()
  expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })

  app = startApp(sandbox)
  expect(await app.boot()).toBe('index')
  expect(app.user()).toMatchObject({ isLogin: true, userInfo: { user_nickname: '小狐狸' } })
})

test('the server accepts the signature of whatever a request carries', async () => {
  await app.boot()
  await logIn()
  const fields = { b: 'x y', a: [2, '10', { deep: true }], 数: 1.5, none: undefined, nothing: null, empty: {} }
  await expect(app.post('auth/activate/device', fields)).resolves.toBeDefined()
  await expect(app.get('home/basic_data', { Z: 1, a: 'ü & 1=2', term: undefined })).resolves.toBeDefined()
})

test('requests that meet an expired token cause one refresh, and all succeed', async () => {
  await app.boot()
  await logIn()
  const before = app.secretValues.token
  const repairs = () => ['GET auth/server_timestamp', 'GET auth/public_key', 'PUT auth/login_20210811'].map(count)
  const repairsBefore = repairs()
  sandbox.expireTokens()
  const answers = await Promise.all([basicData(), basicData(), basicData(), basicData()])
  expect(answers).toHaveLength(4)
  expect(repairs()).toEqual(repairsBefore.map((times) => times + 1))
  expect(app.secretValues.token).not.toBe(before)

  app = startApp(sandbox)
  expect(await app.boot()).toBe('index')
})

test.each([
  ['a clock that runs away', () => sandbox.setAhead(60_000), 'GET auth/server_timestamp'],
  [
    'a key that the server no longer knows',
    () => sandbox.bend({ path: 'home', status: 400, code: 4000036, times: 1 }),
    'GET auth/public_key',
  ],
])('%s is repaired, and the request retried', async (_, upset, repair) => {
  await app.boot()
  await logIn()
  const before = count(repair)
  upset()
  expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })
  expect(count(repair)).toBeGreaterThan(before)
})

test.each([
  [400, 400003, { code: 400, message: '请求的时间戳和服务器相差太大' }, true],
  [400, 4000036, { code: 400, message: '数据解密失败' }, true],
  [401, 401003, { code: 401, message: 'retry' }, false],
  [403, 40302, { status: 403 }, false],
  [403, 40399, { status: 403 }, true],
  [429, 1, { code: 429, message: '点击的太快了，休息一下吧！' }, true],
  [502, 1, { code: 502, message: '发生了未知错误' }, true],
])(
  'a server that keeps answering %i with %i gives up after one repair',
  async (status, code, failure, staysLoggedIn) => {
    await app.boot()
    await logIn()
    await later(5000)
    const before = sandbox.requests().length
    sandbox.bend({ path: 'home', status, code })
    expect((await settled(basicData())).failure).toMatchObject(failure)
    expect(sandbox.requests().length - before).toBeLessThan(10)

    app = startApp(sandbox)
    sandbox.reset()
    await app.loadToken()
    expect(app.secretValues.token !== undefined).toBe(staysLoggedIn)
  },
)

test('retries end even when responses alternate between two errors', async () => {
  await app.boot()
  await logIn()
  for (let turn = 0; turn < 9; turn++) {
    sandbox.bend({ path: 'home', status: 400, code: turn % 2 ? 400003 : 4000036, times: 1 })
  }
  expect((await settled(basicData())).failure).toMatchObject({ code: 400 })
  expect(count('GET home/basic_data')).toBe(4)
})

function lockSecureStore() {
  const { getItem } = Storage.prototype
  jest.spyOn(Storage.prototype, 'getItem').mockImplementation((name) => {
    if (name.startsWith('secure/')) throw new Error('locked')
    return getItem.call(localStorage, name)
  })
}

test.each([
  ['no network', () => sandbox.bend({ away: true }), undefined],
  ['a server that fails', () => sandbox.bend({ status: 503 }), undefined],
  ['a server too slow to wait for', () => sandbox.bend({ delay: 60_000 }), undefined],
  ['a null body', () => sandbox.bend({ body: null }), undefined],
  ['a captive portal', () => sandbox.bend({ body: '<html>Wi-Fi</html>' }), undefined],
  ['a gateway’s 404 page', () => sandbox.bend({ path: 'home', status: 404, html: '<h1>Not Found</h1>' }), undefined],
  ['a secure store that can not be read', lockSecureStore, 'login'],
])('a start with %s leaves the login open, and even after a log-out the next start has it', async (_, upset, first) => {
  await app.boot()
  await logIn()

  app = startApp(sandbox)
  upset()
  const route = app.boot()
  await later(60_000)
  expect(await route).toBe(first)
  const opened = jest.fn()
  app.goLoginPage.is(opened)
  app.goLogin('启动')
  expect(opened).toHaveBeenCalledWith('启动')
  sandbox.unbend()
  jest.restoreAllMocks()
  await later(60_000)
  await app.fetchTempToken()

  app = startApp(sandbox)
  expect(await app.boot()).toBe('index')
})

test('a stored login that the server refuses at a start is deleted', async () => {
  await app.boot()
  await logIn()

  app = startApp(sandbox)
  sandbox.bend({ path: 'home', status: 404, code: 404002, times: 1 })
  expect(await app.boot()).toBe('login')
  await app.goLogin()

  app = startApp(sandbox)
  expect(await app.boot()).toBe('login')
})

test.each([
  ['<html></html>', false],
  [{ server_timestamp: null, rsa_public_key: 7 }, false],
  [{ server_timestamp: 'soon', rsa_public_key: '' }, false],
  [{ server_timestamp: '1700000000000', rsa_public_key: 'new key' }, true],
])('the body %j gives a clock and a key: %s', async (body, isTaken) => {
  await app.boot()
  const before = { ...app.secretValues }
  sandbox.bend({ path: 'auth', body })
  await Promise.allSettled([app.computeTimestamp(), app.fetchPublicKey()])
  const taken = { rsaKey: 'new key', timestampOffset: 1700000000000 - Date.now() }
  expect(app.secretValues).toMatchObject(isTaken ? taken : before)
})

test('a log-out forgets the account, and keeps what belongs to the device and the run', async () => {
  const actions: typeof import('@/core/store') = require('@/core/store')
  await app.boot()
  await logIn()
  await app.store.dispatch(app.setUserInfoAsync())
  const { deviceId } = app.user()
  expect([app.phone.pushAlias, app.phone.crashUser]).toEqual([app.user().userInfo.user_id, '小狐狸'])
  const changes = [actions.setUserStarsAll(9), actions.setTvcNum(9), actions.setAvatarFrameId('f01')]
  const flags = [actions.setOpenPaged, actions.setIosFlag, actions.setIsAfterLogin, actions.setHomePageDot]
  for (const action of [...changes, ...flags.map((set) => set(true))]) app.store.dispatch(action)

  await app.goLogin()
  expect(app.user()).toMatchObject({ userStars: 0, tvcNum: 0, userAvatarFrameId: -1, userInfo: { user_id: '' } })
  expect(app.store.getState().index.homePageDot).toBe(false)
  expect([app.phone.pushAlias, app.phone.crashUser]).toEqual(['', undefined])
  expect(app.user()).toMatchObject({ deviceId, openPaged: true, iosFlag: true, activies: { isAfterLogin: true } })
})

test('an app remounted offline keeps its account, and a log-out still deletes it', async () => {
  await app.boot()
  await logIn()
  expect(await app.boot()).toBe('index')
  sandbox.bend({ away: true })
  expect(await app.boot()).toBe('index')
  app.goLogin()
  await later(100)
  sandbox.unbend()

  app = startApp(sandbox)
  expect(await app.boot()).toBe('login')
})

test('a remounted app restores its stored login, despite late responses for the visitor', async () => {
  await app.boot()
  await logIn()

  app = startApp(sandbox)
  sandbox.bend({ path: 'home', away: true, times: 1 })
  expect(await app.boot()).toBeUndefined()
  sandbox.bend({ path: 'auth/login/temporary', delay: 1000 })
  app.goLogin()
  await later(10)
  expect(await app.boot()).toBe('index')
  await later(1000)
  expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })
})

test('a response that arrives after the login page opened does not delete the stored login', async () => {
  await app.boot()
  await logIn()

  app = startApp(sandbox)
  await Promise.all([app.loadAesKey(), app.loadToken()])
  sandbox.bend({ path: 'home', delay: 1000, times: 1 })
  const late = settled(basicData())
  await later(10)
  app.goLogin()
  await later(5000)
  expect((await late).answer).toMatchObject({ user_nickname: '小狐狸' })
  app.goLogin()
  await later(5000)

  app = startApp(sandbox)
  expect(await app.boot()).toBe('index')
})

test.each([
  ['is out of reach', { path: 'auth/login_20210811', away: true }],
  ['fails', { path: 'auth/login_20210811', status: 503 }],
  ['has waited too long itself', { path: 'auth/login_20210811', status: 408 }],
  ['finds the clock wrong', { path: 'auth/login_20210811', status: 400, code: 400003 }],
  ['gives a public key that nobody can read', { path: 'auth/public_key', body: { rsa_public_key: 'none' } }],
  ['gives no token', { path: 'auth/login_20210811', body: {} }],
])('an expired token meets a server that %s: the login stays, and is renewed later', async (_, trouble) => {
  await app.boot()
  await logIn()
  await later(5000)
  sandbox.expireTokens()
  sandbox.bend(trouble)
  expect((await settled(basicData())).failure).toMatchObject({ code: 401, message: '重新获取token失败' })
  sandbox.unbend()
  expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })
})

test('a renewal that takes many seconds leaves nobody at the login, and all that has waited for it is answered', async () => {
  await app.boot()
  await logIn()
  await later(5000)
  sandbox.expireTokens()
  sandbox.bend({ path: 'auth/login_20210811', delay: 13_000 })
  const early = settled(basicData())
  await later(7000)
  const late = settled(basicData())
  await later(7000)
  for (const request of [early, late]) expect((await request).answer).toMatchObject({ user_nickname: '小狐狸' })

  sandbox.expireTokens()
  app = startApp(sandbox)
  const route = app.boot()
  await later(14_000)
  expect(await route).toBe('index')
})

test.each([
  [1000, 'a token', () => sandbox.expireTokens(), 'auth/login_20210811'],
  [20_000, 'a token', () => sandbox.expireTokens(), 'auth/login_20210811'],
  [1000, 'what a new token needs', () => sandbox.expireTokens(), 'auth'],
  [1000, 'the time', () => sandbox.bend({ path: 'home', status: 400, code: 400003 }), 'auth/server_timestamp'],
  [20_000, 'the time', () => sandbox.bend({ path: 'home', status: 400, code: 400003 }), 'auth/server_timestamp'],
  [1000, 'the public key', () => sandbox.bend({ path: 'home', status: 400, code: 4000036 }), 'auth/public_key'],
])('a line that fails after %d ms: a renewal of %s tells only who waits for it', async (delay, _, upset, path) => {
  await app.boot()
  await logIn()
  const { withoutToasts }: typeof import('./client') = require('./client')
  const { showToast }: typeof import('@/core/ports/toast') = require('@/core/ports/toast')
  const toasts: string[] = []
  showToast.is((text) => {
    toasts.push(text)
    return () => {}
  })
  upset()
  sandbox.bend({ path, delay, away: true })
  const silent = () => withoutToasts(basicData)
  for (const [requests, told] of [
    [[silent], 0],
    [[silent, basicData], 1],
    [[silent], 0],
    [[basicData, silent], 1],
  ] as const) {
    toasts.length = 0
    for (const request of requests) {
      settled(request())
      await later(100)
    }
    await later(delay + 1500)
    expect(toasts).toHaveLength(told)
  }
})

test('an app that is remounted while its token is renewed keeps the new one', async () => {
  await app.boot()
  await logIn()
  await later(5000)
  const { storage }: typeof import('@/core/storage') = require('@/core/storage')
  const load = storage.load.bind(storage)
  jest.spyOn(storage, 'load').mockImplementation(async (item) => {
    const data = await load(item)
    await new Promise((done) => setTimeout(done, 1000))
    return data
  })
  sandbox.expireTokens()
  sandbox.bend({ path: 'auth/login_20210811', delay: 5000 })
  const request = settled(basicData())
  await later(4500)
  const route = app.boot()
  await later(9000)
  expect((await request).answer).toBeDefined()
  expect(await route).toBe('index')
})

test.each([
  ['a new token', () => sandbox.expireTokens(), { path: 'auth/login_20210811' }],
  [
    'a new token, which is refused,',
    () => sandbox.expireTokens(),
    { path: 'auth/login_20210811', status: 401, code: 401003 },
  ],
  [
    'the right time',
    () => sandbox.bend({ path: 'home', status: 400, code: 400003, times: 1 }),
    { path: 'auth/server_timestamp' },
  ],
])('a request that waits for %s is not repeated for an account that logs in meanwhile', async (_, upset, fault) => {
  await app.boot()
  await logIn()
  await later(5000)
  upset()
  sandbox.bend({ delay: 5000, times: 1, ...fault })
  const late = settled(basicData())
  await later(500)
  await app.login(memberLogin.phone, memberLogin.code)
  const { token } = app.secretValues
  await later(14_000)
  expect((await late).answer).toBeUndefined()
  expect(app.secretValues.token).toBe(token)
})

describe('a response that arrives in a later session', () => {
  const slowly = { path: 'home', delay: 1000, times: 1 }
  beforeEach(async () => {
    await app.boot()
    await logIn()
    await later(5000)
  })

  test.each([
    ['an expired token', { status: 401, code: 401001 }],
    ['an invalid login', { status: 403, code: 40301 }],
    ['a skewed clock', { status: 400, code: 400003 }],
  ])('is not repaired: %s', async (_, refusal) => {
    sandbox.bend({ ...slowly, ...refusal })
    const late = settled(basicData())
    await logIn()
    const { token } = app.secretValues
    const before = sandbox.requests().length
    await later(1000)
    expect((await late).failure).toMatchObject({ status: refusal.status })
    expect(sandbox.requests()).toHaveLength(before)
    expect(app.secretValues.token).toBe(token)
  })

  test('does not bring an account back that has logged out', async () => {
    sandbox.bend(slowly)
    const onDone = jest.fn()
    app.store.dispatch(app.setUserInfoAsync(onDone))
    app.goLogin()
    await later(2000)
    expect(onDone).toHaveBeenCalledWith(false)
    expect(app.user()).toMatchObject({ isLogin: false, userInfo: { user_id: '' } })
  })

  test('does not delay the encryption of a field', async () => {
    sandbox.bend({ path: 'auth/login_20210811', delay: 1000, status: 401, times: 1 })
    const late = settled(app.reFetchToken())
    await later(10)
    await logIn()
    expect(await app.aesEncodeSync('weixin-fox', 'abcdefghijklmnop')).toBeTruthy()
    await later(1000)
    expect((await late).failure).toBeDefined()
  })

  test('is applied when it is an account login, with the key that it sent', async () => {
    sandbox.bend({ path: 'auth/login/sms', delay: 1000, times: 1 })
    const late = logIn()
    await later(10)
    app.goLogin()
    await later(2000)
    await late
    expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })
    app = startApp(sandbox)
    expect(await app.boot()).toBe('index')
  })
})

test.each([
  ['succeeds', {}],
  ['is refused', { status: 400, msg: '账号已注销' }],
])('a login that %s only after another account has logged in changes nothing', async (_, outcome) => {
  await app.boot()
  sandbox.bend({ path: 'auth/login/aliyun', delay: 5000, ...outcome })
  const late = settled(app.easyLogin('13900000000'))
  await logIn()
  await later(5000)
  expect(await late).toEqual({ answer: undefined, failure: undefined })
  expect(await basicData()).toMatchObject({ user_nickname: '小狐狸' })
})

test('the request for the newest version gives up on a silent server', async () => {
  const { homeApi }: typeof import('@/core/api') = require('@/core/api')
  sandbox.bend({ path: '/api/common/info/app_version', delay: 60_000 })
  const version = settled(homeApi.getAppVersion())
  await later(6000)
  expect((await version).failure).toBeDefined()
})

test('a log-out leaves a visitor, whose token is not stored', async () => {
  await app.boot()
  await logIn()
  await later(5000)
  app.goLogin()
  await later(100)
  expect(app.user().isLogin).toBe(false)
  expect(app.secretValues.token).toBeTruthy()
  const asked = sandbox.requests().length
  await expect(basicData()).rejects.toMatchObject({ code: 401 })
  expect(sandbox.requests()).toHaveLength(asked)
  expect(Object.values({ ...localStorage }).join()).not.toContain(app.secretValues.token)
  app = startApp(sandbox)
  expect(await app.boot()).toBe('login')
})

test('of several log-outs within 4 seconds of each other only the first acts, unless somebody has logged in', async () => {
  const opened = jest.fn()
  app.goLoginPage.is(opened)
  for (const wait of [0, 1000, 1000, 4500]) {
    await later(wait)
    app.goLogin()
  }
  expect(opened).toHaveBeenCalledTimes(2)
  await logIn()
  app.goLogin()
  expect(opened).toHaveBeenCalledTimes(3)
})

test('a visitor away from the login may ask the server, whose refusal opens the login', async () => {
  const opened = jest.fn()
  await app.boot()
  await app.goLogin()
  await later(5000)
  app.goLoginPage.is(opened)
  expect(await app.get('user/star/values')).toEqual({ stars: 0 })
  await expect(basicData()).rejects.toMatchObject({ status: 403 })
  expect(opened).toHaveBeenCalledTimes(1)
})

test('a tablet without a device id keeps the one generated at boot', async () => {
  Object.assign(app.phone, { brand: 'DOVRL', isTablet: true })
  app.phone.modules.DeviceId = undefined
  expect(await app.boot()).toBe('deviceLogin')
  const { deviceId } = app.user()
  expect(deviceId).toMatch(/^[0-9a-f]{32}$/)
  await later(5000)
  app.goLogin()
  await later(0)
  expect(app.user().deviceId).toBe(deviceId)
})

test('logins and codes are encrypted anew when the server has a new key', async () => {
  await app.boot()
  sandbox.restart()
  await expect(app.fetchVerifyCode(' 13900000000')).resolves.toBeDefined()
  await expect(app.fetchVerifyCode('13900000000')).rejects.toMatchObject({ code: 429 })
  sandbox.restart()
  await expect(logIn()).resolves.toMatchObject({ first_login: 'False' })
  await expect(app.login(demoLogin.phone, '000000')).rejects.toMatchObject({ detail: { msg: '验证码错误' } })
})

test('the carrier page may report its token twice: one login, one outcome', async () => {
  await app.boot()
  const outcomes = await Promise.all([app.easyLogin('13900000000'), app.easyLogin('13900000000')])
  expect(outcomes[0]).toBe(outcomes[1])
  expect(count('POST auth/login/aliyun/get_mobile')).toBe(1)

  await later(2000)
  jest.setSystemTime(Date.now() - 3_600_000)
  await app.easyLogin('13900000000')
  expect(count('POST auth/login/aliyun/get_mobile')).toBe(2)
})

test('an encrypted field waits for a new client key, and is encrypted again if the key changed in flight', async () => {
  await app.boot()
  await logIn()
  const { aesDecode }: typeof import('./crypto') = require('./crypto')
  const ivs = new Set<string>()
  const read = async (iv: string, data: string) => {
    ivs.add(iv)
    return aesDecode(data, app.secretValues.aesKey, iv)
  }
  app.reFetchToken()
  expect(await app.sendEncrypted(() => '13900000000,246810', read)).toBe('13900000000,246810')

  const isOutdated = async (iv: string) => {
    ivs.add(iv)
    await app.reFetchToken()
    throw { data: { detail: { code: 4000037 } } }
  }
  const send = jest.fn(read).mockImplementationOnce(isOutdated)
  expect(await app.sendEncrypted(() => 'weixin-fox', send)).toBe('weixin-fox')
  expect(ivs.size).toBe(3)

  const refused = jest.fn(isOutdated)
  const { failure } = await settled(app.sendEncrypted(() => 'weixin-fox', refused))
  expect(app.isUnreadable(failure)).toBe(true)
  expect(refused).toHaveBeenCalledTimes(2)
})

test('no report carries a phone number, a code, a token, the client key or a whole response', async () => {
  await app.boot()
  await logIn()
  sandbox.bend({ path: 'home', status: 404, body: undefined })
  const { token, aesKey } = app.secretValues
  await settled(
    app.get('home/x', {
      phone: '13912345678',
      text: `call 13912345678, 139-1234-5678 or +8613912345678 with ${token}`,
      token,
    }),
  )
  await settled(app.post('home/x', { receipt_data: 'paid', inner: { note: aesKey } }))
  sandbox.bend({ path: 'auth/login/sms', status: 400, msg: '135790' })
  sandbox.bend({ path: 'auth/login/wechat', status: 400, msg: 'weixin-fox' })
  await settled(app.login('13912345678', '135790'))
  await settled(app.weixinLogin('weixin-fox'))
  sandbox.unbend()
  sandbox.bend({ path: 'home', status: 500, msg: 'out of order' })
  const { failure } = await settled(basicData())
  const { sendSentryWithScope, setSentryConfigScope }: typeof import('../crashReports') = require('../crashReports')
  setSentryConfigScope('13912345678')
  sendSentryWithScope(new Error('700001一键登录失败'), (scope) => scope.setExtra('errMsg', { code: '700001', failure }))
  const reports = JSON.stringify(app.phone.crashReports)
  expect(reports).toContain('home/x')
  expect(reports).toContain('\\"code\\":\\"700001\\"')
  for (const secret of ['13912345678', '139-1234-5678', '135790', 'weixin-fox', token, aesKey, 'paid', 'statusText'])
    expect(reports).not.toContain(secret)
})
