import { phone } from '@/platform/phone'
import { settings } from './settings'
import { setUserInfo, store } from './store'
import { showToast } from './toast'
import { goWXMiniProgram } from './weChat'

const who = (name: string) => `zornelapp_userid=10001&is_app=1&user_name=${name}`

beforeEach(() => phone.reset())

test.each([
  ['pages/customerService/customerService', '小狐狸', false, `pages/customerService/customerService?${who('小狐狸')}`],
  ['pages/gift?id=3', '小狐狸', false, `pages/gift?id=3&${who('小狐狸')}`],
  ['pages/gift', '小狐狸', true, 'pages/gift'],
  ['pages/gift', 'a&zornelapp_userid=1', false, `pages/gift?${who('a%26zornelapp_userid=1')}`],
])('%s for %s, raw %j', async (path, user_nickname, raw, opened) => {
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, user_id: '10001', user_nickname }))
  await goWXMiniProgram(path, raw)
  const page = { userName: settings.miniProgramId, path: opened, miniProgramType: 0 }
  expect(phone.weChat.calls).toEqual([['openMiniProgram', page]])
})

test.each([
  [{ isInstalled: false }, '未检测到微信客户端,如有疑问请联系客服'],
  [{ isSupported: false }, '您当前的微信版本暂不支持此功能'],
])('with %j it says so and opens nothing', async (weChat, reason) => {
  const toast = jest.fn()
  showToast.is(toast)
  Object.assign(phone.weChat, weChat)
  await expect(goWXMiniProgram('pages/gift')).rejects.toBe(reason)
  expect(toast).toHaveBeenCalledWith(reason, 2000, {})
  expect(phone.weChat.calls).toEqual([])
})
