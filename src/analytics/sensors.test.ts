import * as settings from '@/core/settings'
import { storage } from '@/core/storage'
import { setIsVip, setLogin, setUserInfo, setVipName, store } from '@/core/store'
import { identifyUser } from '@/core/user/userLoader'
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { collectors, environmentName, profileSet, sensorsAppInstall, sensorsInit, sensorsTrack } from './sensors'

const { userInfo } = store.getState().user

beforeEach(() => phone.reset())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['product' as const, undefined, collectors.product, false, '正式'],
  ['product' as const, 'http://10.0.0.7:8091/sa1', collectors.product, false, '正式'],
  ['staging' as const, undefined, collectors.test, true, '预发布'],
  ['test' as const, 'http://10.0.0.7:8091/sa1', 'http://10.0.0.7:8091/sa1', true, '测试'],
])('a %s build with the stored address %s sends to %s', async (build, stored, address, isLogging, name) => {
  jest.replaceProperty(settings, 'BUILD_ENV', build)
  if (stored) await storage.save({ key: 'sensorsUrl', data: stored, expires: null })
  else await storage.remove({ key: 'sensorsUrl' })
  expect(await sensorsInit()).toBe(true)
  expect(phone.events).toEqual([['sensorsInit', { address, isLogging, automatic: ['appStart', 'appEnd'] }]])
  expect(environmentName()).toBe(name)
})

test('the collector URL has the project id and the key in a fixed order', () => {
  expect(collectors.product).toMatch(/^http.+\/sa1\?appid=\d{18}&appkey=[0-9a-f]{32}$/)
})

test('events are sent unchanged, even before any screen is mounted', () => {
  const record = { btn_name: '"开始"', list: [1, 2], inner: { a: 1 } }
  sensorsTrack('1st_CLICK', record)
  sensorsTrack('APP_COMEIN')
  expect(phone.events).toEqual([
    ['sensorsTrack', '1st_CLICK', record],
    ['sensorsTrack', 'APP_COMEIN', {}],
  ])
})

test('a missing or failing SDK throws nothing', async () => {
  phone.modules.Sensors = { init: () => Promise.reject(new Error('refused')) }
  expect(await sensorsInit()).toBe(true)
  phone.modules.Sensors = undefined
  expect(await sensorsInit()).toBe(true)
  sensorsTrack('APP_COMEIN')
})

test.each([
  ['android' as const, 'official'],
  ['ios' as const, 'ios'],
])('an installation on %s reports the channel %s', async (os, DownloadChannel) => {
  jest.replaceProperty(system, 'os', os)
  await sensorsAppInstall()
  expect(phone.events).toEqual([['sensorsAppInstall', '$AppInstall', { DownloadChannel }]])
})

test('neither installation nor profile is sent when the channel lookup fails', async () => {
  phone.modules.AppChannel = { getAppChannel: () => Promise.reject(new Error('refused')) }
  await sensorsAppInstall()
  await profileSet()
  expect(phone.events).toEqual([])
})

test('a loaded account is identified to both services, and its profile comes from the store', async () => {
  store.dispatch(setUserInfo({ ...userInfo, term: 7, publisher: 256, role: 1 }))
  store.dispatch(setLogin())
  store.dispatch(setIsVip(true))
  store.dispatch(setVipName('年度会员'))
  identifyUser('s24', { 用户名: '小狐狸' })
  // The profile is sent after the channel lookup, but with the state at the time of the call.
  store.dispatch(setIsVip(false))
  await profileSet({ stars: 9 })

  const learner = { is_login: '已登录', vip_type: '年度会员', term: 7, grade: 4, textbook_version: '人教' }
  const profile = { env: '正式', role: '家长', hot_update_version: '7.8.1.1', channel: 'official', course_pack_num: 0 }
  expect(phone.events).toEqual([
    ['identify', 's24', { 用户名: '小狐狸' }],
    ['sensorsIdentify', 's24'],
    ['sensorsSetEvebtParams', learner],
    ['profileSet', { ...learner, ...profile, stars: 0 }],
    ['profileSet', { ...learner, ...profile, vip_type: '非会员', stars: 9 }],
  ])
})
