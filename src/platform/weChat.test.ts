import * as system from './os'
import { phone } from './phone'
import { WechatSdk } from './weChat'

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['android' as const, ['wx01']],
  ['ios' as const, ['wx01', 'https://tavrin.example/app']],
])('on %s the app registers with %j', async (os, given) => {
  jest.replaceProperty(system, 'os', os)
  await WechatSdk.registerApp('wx01', 'https://tavrin.example/app')
  expect(phone.weChat.calls).toEqual([['registerApp', ...given]])
})

test('shares go to the operations that the app host names with an underscore', async () => {
  const link = { title: '', description: '', webUrl: '', thumbImage: '' }
  await WechatSdk.shareTextToWx({ title: '', content: '' })
  await WechatSdk.shareUrlToWx(link)
  await WechatSdk.shareUrlToWxTimeline(link)
  await WechatSdk.shareImageToWx({ sImage: '' })
  const names = phone.weChat.calls.map(([name]) => name)
  expect(names).toEqual(['_shareTextToWx', '_shareUrlToWx', '_shareUrlToWxTimeline', '_shareImageToWx'])
})

test('a login and a payment end as the user wants, once', async () => {
  const state = '1700000000000kelmor'
  Object.assign(phone.weChat, { nextLogin: 'cancelled', nextPay: 'cancelled' })
  expect(await WechatSdk.sendLoginRequest({ state })).toMatchObject({ errCode: -2 })
  expect(await WechatSdk.sendLoginRequest({ state })).toEqual({ errCode: 0, state, code: phone.weChat.code })
  expect(await WechatSdk.sendPayRequest({ prepayId: 'p1' })).toBe(-2)
  expect(await WechatSdk.sendPayRequest({ prepayId: 'p1' })).toBe(0)
})

test('a host without the SDK is a phone without WeChat', async () => {
  phone.modules.WeChat = undefined
  expect(await WechatSdk.isWXAppInstalled()).toBe(false)
  expect(await WechatSdk.isWXAppSupportApi()).toBe(false)
  await expect(WechatSdk.sendPayRequest({})).rejects.toThrow('sendPayRequest')
})
