import { phone } from '@/platform/phone'
import { showToast } from './ports/toast'
import { settings } from './settings'
import { setUserInfo, store } from './store'
import { authoriseByWeChat, goWXMiniProgram, shareUrlToWechat } from './weChat'

const who = (name: string) => `zornelapp_userid=10001&is_app=1&user_name=${name}`

const link = { title: '一起来学', description: '', webUrl: 'https://example.com' }

beforeEach(() => phone.reset())

test.each([
  [{}, '_shareUrlToWx', 'rnwechat_send_img'],
  [{ sence: 1, thumbImage: 'fox' }, '_shareUrlToWxTimeline', 'fox'],
])('a link with %j is shared by %s', async (more, call, thumbImage) => {
  await shareUrlToWechat({ ...link, ...more })
  expect(phone.weChat.calls).toEqual([[call, { ...link, thumbImage }]])
})

test.each([
  ['pages/customerService/customerService', '小狐狸', false, `pages/customerService/customerService?${who('小狐狸')}`],
  ['pages/gift?id=3', '小狐狸', false, `pages/gift?id=3&${who('小狐狸')}`],
  ['pages/gift', '小狐狸', true, 'pages/gift'],
  ['pages/gift', 'a&zornelapp_userid=1', false, `pages/gift?${who('a%26zornelapp_userid=1')}`],
])('%s for %s, raw %j', async (path, user_nickname, raw, opened) => {
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, user_id: '10001', user_nickname }))
  await goWXMiniProgram(path, raw)
  const page = { userName: settings.serviceMiniProgramId, path: opened, miniProgramType: 0 }
  expect(phone.weChat.calls).toEqual([['openMiniProgram', page]])
})

test.each([
  [{ isInstalled: false }, '未检测到微信客户端,如有疑问请联系客服'],
  [{ isSupported: false }, '您当前的微信版本暂不支持此功能'],
])('with %j it shows a toast and opens nothing', async (weChat, reason) => {
  const toast = jest.fn()
  showToast.is(toast)
  Object.assign(phone.weChat, weChat)
  await expect(goWXMiniProgram('pages/gift')).rejects.toBe(reason)
  await expect(shareUrlToWechat(link)).rejects.toBe(reason)
  expect(toast).toHaveBeenCalledWith(reason, 2000, {})
  expect(phone.weChat.calls).toEqual([])
})

test.each([
  ['authorised', undefined, { code: 'weixin-fox' }],
  ['cancelled', undefined, { refusal: '您已取消认证！' }],
  ['failed', undefined, { refusal: '认证失败，请稍后再试吧～' }],
  ['authorised', async () => ({ errCode: 0, state: 'of another request', code: 'x' }), { refusal: '微信授权失败' }],
  ['authorised', async () => Promise.reject(new Error('no WeChat')), {}],
] as const)('a login that ends as %s', async (nextLogin, sendLoginRequest, outcome) => {
  phone.weChat.nextLogin = nextLogin
  if (sendLoginRequest) phone.modules.WeChat = { sendLoginRequest }
  expect(await authoriseByWeChat()).toEqual(outcome)
})

test('authorisation ends when the user returns from WeChat without a result', async () => {
  jest.useFakeTimers()
  phone.weChat.nextLogin = 'unanswered'
  const done = jest.fn()
  authoriseByWeChat().then(done)
  phone.background()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(done).not.toHaveBeenCalled()
  phone.foreground()
  await jest.advanceTimersByTimeAsync(1000)
  expect(done).toHaveBeenCalledWith({})
  expect(phone.stateListeners.size).toBe(0)
  jest.useRealTimers()
})

test('the mini program opens for an account whose nickname is null', async () => {
  store.dispatch(setUserInfo(JSON.parse('{ "user_id": "10001", "user_nickname": null, "wx_nickname": "小狐狸" }')))
  await goWXMiniProgram('pages/help')
  expect(phone.weChat.calls).toMatchObject([['openMiniProgram', { path: `pages/help?${who('')}` }]])
})
