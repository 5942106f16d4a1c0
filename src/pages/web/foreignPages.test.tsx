import type { ComponentType } from 'react'
import { act } from 'react-test-renderer'
import { type HostName, handles, hosts, type PageFunction, pageFunctions, typeOf } from '@/bridge/functions'
import { apiClient } from '@/core/api/http'
import { navigate, navigationRef, type RouteName, untyped } from '@/core/navigation'
import { setIsInstall, setLogin, store } from '@/core/store'
import WebContentActivityPage from '@/pages/membership/webContentActivity'
import { phone } from '@/platform/phone'
import { WebView } from '@/platform/webView'
import { openScreens } from '@/testing/openScreens'
import CourseAdvViewPage from './courseAdvView'
import CourseAdvView1Page from './courseAdvView1'
import CoursePackListPage from './coursePackList'
import WebContentUniversalPage from './WebContentUniversal'
import WebContentPage from './webContent'
import WebContentForNoticePage from './webContentForNotice'
import WebContentProPage from './webContentPro'
import WebContentVideoPage from './webContentVideo'

const FOREIGN = 'https://partner.example/offer'

const screens: Partial<Record<RouteName, ComponentType>> = {
  WebContentUniversal: WebContentUniversalPage,
  courseAdvView: CourseAdvViewPage,
  courseAdvView1: CourseAdvView1Page,
  coursePackList: CoursePackListPage,
  webContent: WebContentPage,
  webContentActivity: WebContentActivityPage,
  webContentForNotice: WebContentForNoticePage,
  webContentPro: WebContentProPage,
  webContentVideo: WebContentVideoPage,
}
const paramsOf = (route: RouteName) =>
  route === 'webContentVideo'
    ? { do_type: 1001, name_id: 1 }
    : { webUrl: FOREIGN, url: FOREIGN, type: 'activity', activityUrl: FOREIGN }

const asked: (string | undefined)[] = []
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  const catalogue = { course_packs: [{ course_pack_id: 7, class_id: 70, landing_url: FOREIGN }] }
  jest.spyOn(apiClient, 'request').mockImplementation(async ({ url }) => {
    asked.push(url)
    return { data: url?.includes('catalogue') ? catalogue : {} }
  })
  act(() => {
    store.dispatch(setLogin())
    store.dispatch(setIsInstall(true))
  })
})
afterEach(async () => {
  await pass(500)
  jest.restoreAllMocks()
})

const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name) ?? []

/** Opens a hosted page's screen and posts a message as a foreign page in it. Returns what that changed. */
async function post(route: RouteName, message: object, isBelow: boolean) {
  const app = openScreens(['index', 'unitList'], screens)
  await pass(500)
  act(() => untyped.navigate(route, paramsOf(route)))
  await pass(500)
  const { onMessage } = app.root.findByType(WebView).props
  if (isBelow) act(() => navigate('coursePay', { courseInfo: {} as never }))
  await pass(500)
  const before = stack()
  asked.length = 0
  phone.weChat.calls.length = 0
  phone.vibrations.length = 0
  act(() => onMessage(JSON.stringify(message), FOREIGN))
  await pass(10)
  const after = stack()
  return [
    ...(after.join() === before.join() ? [] : [after.join(' > ')]),
    ...phone.weChat.calls.map(([name]) => name),
    ...phone.vibrations.map(String),
    ...asked,
  ]
}

/** Params that would log the user out, run a script, name a price or unlock a lesson. */
const hostile = {
  ...{ loginOut: true, injectedJavaScript: 'alert()', code_url: FOREIGN, price: 0.01, landing_url: FOREIGN },
  ...{ courseInfo: { price: 1 }, is_new_user_video: { name: 'a' }, unitid: {}, course_pack_id: [7], key: 'paid' },
}
const event = { label: 'x', attributes: hostile }
const stackBelow = 'index > unitList'
const user = 'home/basic_data'
const account = 'home/basic_data'

type Case = [
  route: RouteName,
  message: { type: string; [field: string]: unknown },
  fromTop?: string[],
  fromBelow?: string[],
]

const closed = [
  ...['qrCodePayBox', 'courseQrcodePay', 'coursePay', 'noticeDetail', 'newVideoBox', 'login', 'popuplogin'],
  ...['deviceLogin', 'phonebind', 'deleteAccount', 'envConfig', 'webContentPro', 'constructor'],
]

/** Each message with what it may change when the page is on top, and when it lies below another screen. */
const cases: Case[] = [
  ...closed.map((route): Case => ['webContent', { type: 'navigate', route, params: hostile }]),
  ['webContent', { type: 'navigate', route: 'payCenter', params: hostile }, [`${stackBelow} > webContent > payCenter`]],
  ['webContent', { type: 'back' }, [stackBelow]],
  ['webContent', { type: 'redirect', name: 'login', params: hostile }],
  ['webContent', { type: 'redirect', name: 'mockTest', params: hostile }, [`${stackBelow} > mockTest`]],
  ['webContent', { type: 'reset', index: 0, routes: [{ name: 'login' }, null, 7] }],
  ['webContent', { type: 'reset', index: 9, routes: [{ name: 'index', params: hostile }] }, ['index']],
  ['webContentVideo', { type: 'redirect', name: 'login', params: { ...hostile, isTestingPoint: 'true' } }],
  ['courseAdvView', { type: 'goLogin' }],
  ['courseAdvView', { type: 'goAgreement' }, [`${stackBelow} > courseAdvView > userProto`]],

  ['webContent', { type: 'loaded' }],
  ['webContent', { type: 'refreshToken', opr: hostile }, [user], [user]],
  ['webContentForNotice', { type: 'setTitle', title: hostile }],
  ['webContentForNotice', { type: 'changeSource', label: hostile }],
  ['webContentForNotice', { type: 'vibration', duration: -1 }],
  ['webContentForNotice', { type: 'vibration', duration: [0, 86_400_000] }],
  ['webContentForNotice', { type: 'vibration', duration: '45' }, ['45']],
  ...['track', 'startTrack', 'endTrack', 'sensorsTrack', 'sensorsTrackStart', 'sensorsTrackEnd'].map(
    (type): Case => ['webContentVideo', { type, ...event }],
  ),
  ...['onEvent', 'onEventStart', 'onEventEnd', 'onEventWithAttributes', 'onEventEndWithAttributes'].map(
    (type): Case => ['webContent', { type, eventId: hostile, ...event }],
  ),
  ['WebContentUniversal', { type: 'useSensorsEnterPage', label: 'x', params: hostile }],

  ['courseAdvView', { type: 'wxService' }, ['openMiniProgram']],
  ['coursePackList', { type: 'addCustomer' }, ['openMiniProgram']],
  ['courseAdvView', { type: 'goWXMiniProgram', state: '../x' }, ['openMiniProgram']],
  ['webContent', { type: 'sendLoginRequest' }, ['openMiniProgram']],
  ['webContent', { type: 'openWeiXin' }, ['openWXApp']],
  ['webContentVideo', { type: 'shareImg', state: 'x' }, ['_shareImageToWx']],

  ...['startWechatPay', 'startAlipay', 'startApplePay'].map(
    (type): Case => ['WebContentUniversal', { type, params: hostile, ptype: 1 }],
  ),
  ...['useWechatpay', 'useAlipay'].map((type): Case => ['webContentPro', { type, params: hostile }]),
  ...['wechatpay', 'alipay'].map((type): Case => ['webContentActivity', { type, id: 1 }]),
  ['WebContentUniversal', { type: 'loadAppIapInfos', list: [hostile], plist: [hostile], key: 'alert' }],
  ['WebContentUniversal', { type: 'updateInfoAfterPay' }, [account], [account]],
  ['WebContentUniversal', { type: 'sendRequest', state: { type: 'get', url: user, key: 'x' } }],
  ['courseAdvView1', { type: 'goAppPay' }, [`${stackBelow} > courseAdvView1 > coursePay`]],

  ['courseAdvView1', { type: 'changeExposure', h: 1 }],
  ['courseAdvView1', { type: 'goVideo', params: { url: FOREIGN } }],
  ['coursePackList', { type: 'goExpCourse', params: hostile }, [`${stackBelow} > coursePackList > advanceClass`]],
  ['coursePackList', { type: 'goOfficialCourse', params: hostile }, [`${stackBelow} > coursePackList > advanceClass2`]],
  ['coursePackList', { type: 'setHeaderShow', params: false }],
  ['coursePackList', { type: 'changeSafeArea', params: [hostile] }],
  ['coursePackList', { type: 'changeHeaderStyle', params: hostile }],
]

test.each(cases.map((one) => [one[1].type, one[1].route ?? one[1].name ?? '', ...one] as const))(
  'a foreign page posts %s %s',
  async (_, __, route, message, fromTop = [], fromBelow = []) => {
    expect(await post(route, message, false)).toEqual(fromTop)
    const { name, params = {} } = navigationRef.getCurrentRoute() ?? {}
    // The checkout gets the course that the server has named.
    if (name !== 'coursePay') expect(Object.keys(params).filter((field) => field in hostile)).toEqual([])
    expect(await post(route, message, true)).toEqual(fromBelow)
    expect(store.getState().user.isLogin).toBe(true)
  },
)

test('the table has every message that a hosted page can send', () => {
  const covered = new Set(cases.map(([, { type }]) => type))
  const heard = (name: PageFunction) => Object.keys(hosts).some((host) => handles(host as HostName, typeOf(name)))
  const missing = (Object.keys(pageFunctions) as PageFunction[]).filter(
    (name) => heard(name) && !covered.has(typeOf(name)),
  )
  expect(missing).toEqual([])
})
