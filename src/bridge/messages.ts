import { StackActions } from '@react-navigation/native'
import * as events from '@/analytics/events'
import { sensorsTrack, sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { homeApi } from '@/core/api'
import { back, navigate, navigationRef, untyped } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { goLogin } from '@/core/session/goLogin'
import { settings } from '@/core/settings'
import { store } from '@/core/store'
import { COURSE_SERVICE_PATH, goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import type { Seller } from '@/payments/afterPayment'
import { startAlipay } from '@/payments/alipay'
import { loadAppIapInfos, NO_INFO, startApplePay } from '@/payments/applePay'
import { updateInfoAfterPay } from '@/payments/membershipState'
import { CHECKING, GRANTING, OTHER_GRANTING, PAID, type PayResult, reasonOf } from '@/payments/payResult'
import { startWechatPay } from '@/payments/wechatPay'
import { vibrate } from '@/platform/vibration'
import { WechatSdk } from '@/platform/weChat'
import { isOwnHost } from './ownHost'
import { screenFrom } from './pageScreens'
import { answerIn, type BridgeRequestState, failureIn, relayed } from './relay'

// biome-ignore lint/suspicious/noExplicitAny: a page may post anything; each handling reads what it needs.
export type BridgeMessage = { type: string } & Record<string, any>

/** What a message handler gets to know about the sending page and its screen. */
export type Page = {
  /** URL of the document that posted the message. */
  address: string
  /** URL of the document that the web view shows now. */
  shown: () => string
  /** Changes with each document that the web view loads. A new hash is no new document. */
  documents: () => number
  isOnTop: () => boolean
  /** Params of the screen's route. */
  params: Record<string, unknown>
  replyTo?: 'key' | 'params.key'
  renewals: { current: number; set: (count: number) => void }
  /** Whether the page waits for a payment or has learned that it is paid. It stays as it is meanwhile. */
  onWaiting?: (isWaiting: boolean) => void
  /** Calls a global function of the page by name. `once` deletes it from the page before the call. */
  call: (name: unknown, argument?: string, once?: boolean) => void
}

type Handling = (message: BridgeMessage, page: Page) => void

/** The route that a page has just asked for. */
let asked: string | undefined

/**
 * Pushes a new screen, even over the same route. It opens in the next turn: a page may go back first, or open two at once.
 * The same route twice in a turn is a double tap that a slow device has heard late, and opens once.
 */
export function pushFrom({ route, params }: BridgeMessage, page: Pick<Page, 'address'>) {
  const screen = screenFrom(page, route, params)
  if (!screen || screen.name === asked) return
  asked = screen.name
  setTimeout(() => {
    asked = undefined
    navigationRef.current?.dispatch(StackActions.push(screen.name, screen.params))
  }, 0)
}

const openRoutes = () => navigationRef.current?.getRootState()?.routes ?? []
const openRoot = () => openRoutes().find(({ name }) => name === 'index')

/** Replaces the stack. Unless the new one has a root or is a login, the open root stays below it to go back to. */
function replaceStack(index: number, screens: { name: string; params?: object }[]) {
  const root = openRoot()
  const hasBase = screens.some(({ name }) => name === 'index' || name === 'login')
  untyped.reset(index, root && !hasBase ? [root, ...screens] : screens)
}

/**
 * The stack for a page's `reset`. The first `index` without `loginOut` keeps its key, so its tabs stay mounted.
 * Every other screen mounts anew; `loginOut` needs that, because it only acts on mount.
 */
function routesFrom(page: Page, routes: ({ name?: unknown; params?: unknown } | null)[]) {
  const held = openRoot()
  const screens = routes.flatMap((route) => screenFrom(page, route?.name, route?.params) ?? [])
  const root = screens.find(({ name, params }) => name === 'index' && !params.loginOut)
  return screens.map((screen) => (screen === root && held ? { ...screen, key: held.key } : screen))
}

function renewToken({ opr }: BridgeMessage, { renewals }: Page) {
  const { current } = renewals
  if (opr) renewals.set(0)
  if (current > 1) return
  homeApi.getBasicInfo().then(
    () => renewals.set(current + 1),
    () => {},
  )
}

async function relay({ state }: BridgeMessage, page: Page) {
  const request: BridgeRequestState = state
  const isByParams = page.replyTo === 'params.key'
  const reply = await relayed(request).then(
    (resData) => ({ code: 200, ...request, resData }),
    (failure) => ({ code: 500, ...request, resData: isByParams ? '错误' : answerIn(failure) }),
  )
  if (!isOwnHost(page.shown())) return
  const text = JSON.stringify(reply)
  const isEncoded = isByParams || request.needString
  page.call(isByParams ? request.params?.key : request.key, isEncoded ? encodeURIComponent(text) : text, true)
}

const onlyReason = (failure: unknown) => {
  const reason = reasonOf(failure)
  // A failed receipt check carries the whole response, with the request's token in it.
  return { code: -1, msg: typeof reason === 'object' ? failureIn(reason) : reason }
}

type Waiting = {
  /** The page function that waits for the result. */
  callback: unknown
  /** Deletes the function before the call, unless the payment may still succeed. */
  once?: boolean
  failed?: (failure: unknown) => { code: number }
}

/**
 * Pays for a page, and replies with the result. If the order proves paid only after that, the page is told once more: it
 * would go on selling. "Paid" is the last word.
 */
async function payFor(
  page: Page,
  { callback, once, failed = onlyReason }: Waiting,
  pay: (seller: Seller) => Promise<PayResult>,
) {
  const document = page.documents()
  let isPaid = false
  /** Returns false if the document has gone. Another one may have a function of the same name. */
  const reply = (result: { code: number }, isLast = true) => {
    if (page.documents() !== document) {
      page.onWaiting?.(false)
      return false
    }
    if (isPaid) return true
    isPaid = result.code === 1
    page.call(callback, JSON.stringify(result), once && isLast)
    if (isLast || isPaid) page.onWaiting?.(isPaid)
    return true
  }
  page.onWaiting?.(true)
  await pay({ showPaid: () => reply(PAID) }).then(
    (result) => reply(result),
    (failure) => {
      // What is paid and on its way, pages only know as "paid", or else as unclear: they must not offer to try again.
      if (failure === GRANTING) return reply(PAID)
      return reply(failure === OTHER_GRANTING ? CHECKING : failed(failure), failure !== CHECKING)
    },
  )
}

const ifWeChat = (act: () => Promise<unknown>) => {
  if (store.getState().weChat.isInstall) act().catch(() => {})
}
const openMiniProgram = (path: string) => void goWXMiniProgram(path).catch(() => {})

/** The page function that waits for a payment's result, by message type. */
const payCallbacks: Record<string, (message: BridgeMessage) => unknown> = {
  startWechatPay: ({ params }) => params?.key,
  startAlipay: ({ params }) => params?.key,
  startApplePay: ({ params }) => params?.key,
  useWechatpay: () => 'zuvoWechatPayCb',
  useAlipay: () => 'zuvoAliPayCb',
}

/** Replies to a payment that the sending page may not start. */
export function refuse(message: BridgeMessage, page: Page) {
  const callback = payCallbacks[message.type]?.(message)
  if (callback) page.call(callback, JSON.stringify({ code: -1 }), message.type.startsWith('use'))
}

/** The default handler of each message type, shared by all hosts. */
export const sharedHandling: Record<string, Handling> = {
  navigate: pushFrom,
  back,
  reset: ({ index, routes }, page) => {
    const screens = routesFrom(page, routes)
    if (screens.length > 0) replaceStack(index ?? 0, screens)
  },
  redirect: ({ name, params }, page) => {
    const screen = screenFrom(page, name, params)
    if (screen) replaceStack(0, [...openRoutes().slice(0, -1), screen])
  },
  refreshToken: renewToken,
  goLogin: () => {
    if (!store.getState().user.isLogin) goLogin()
  },

  track: ({ label, attributes }) => events.track(label, attributes),
  startTrack: ({ label }) => events.startTrack(label),
  endTrack: ({ label, attributes }) => events.endTrack(label, attributes),
  sensorsTrack: ({ label, attributes }) => sensorsTrack(label, attributes),
  sensorsTrackStart: ({ label }) => sensorsTrackStart(label),
  sensorsTrackEnd: ({ label, attributes }) => sensorsTrackEnd(label, attributes),
  useSensorsEnterPage: ({ label, params }, page) =>
    sensorsTrack(label, { ...(page.params.source ? { source: page.params.source } : {}), ...params }),
  onEvent: ({ eventId, label }) => void events.onEvent(eventId, label),
  onEventStart: ({ eventId, label }) => void events.onEventStart(eventId, label),
  onEventEnd: ({ eventId, label }) => void events.onEventEnd(eventId, label),
  onEventWithAttributes: ({ eventId, label, attributes }) =>
    void events.onEventWithAttributes(eventId, label, attributes),
  onEventEndWithAttributes: ({ eventId, label, attributes }) =>
    void events.onEventEndWithAttributes(eventId, label, attributes),
  vibration: ({ duration }) => vibrate(duration),

  wxService: () => openMiniProgram(SERVICE_PATH),
  addCustomer: () => openMiniProgram(COURSE_SERVICE_PATH),
  goWXMiniProgram: ({ state }) => openMiniProgram(state),
  sendLoginRequest: () =>
    ifWeChat(() =>
      WechatSdk.openMiniProgram({
        userName: settings.serviceMiniProgramId,
        path: SERVICE_PATH,
        miniProgramType: 0,
      }),
    ),
  openWeiXin: () => ifWeChat(() => WechatSdk.openWXApp()),
  shareImg: ({ state }) => void WechatSdk.shareImageToWx({ sImage: state }).catch(() => {}),
  goAgreement: () => navigate('userProto', { type: 4 }),

  startWechatPay: ({ params, ptype }, page) =>
    void payFor(page, { callback: params?.key }, (seller) => startWechatPay(params, undefined, ptype, seller)),
  startAlipay: ({ params, ptype }, page) =>
    void payFor(page, { callback: params?.key }, (seller) => startAlipay(params, ptype, seller)),
  startApplePay: ({ params }, page) =>
    void payFor(page, { callback: params?.key }, (seller) => startApplePay(params?.apple_identifier, seller)),
  useWechatpay: ({ params, ptype }, page) => {
    const waiting = { callback: 'zuvoWechatPayCb', once: true, failed: (msg: unknown) => ({ code: -1, msg }) }
    void payFor(page, waiting, (seller) => startWechatPay(params, undefined, ptype, seller))
  },
  useAlipay: ({ params, ptype }, page) => {
    const waiting = { callback: 'zuvoAliPayCb', once: true, failed: () => ({ code: -1 }) }
    void payFor(page, waiting, (seller) => startAlipay(params, ptype, seller))
  },
  loadAppIapInfos: async ({ list, plist, key }, page) => {
    const packages = await loadAppIapInfos(list, plist).catch(() => void ToastCustom(NO_INFO, 3000))
    page.call(key, JSON.stringify(packages ? { msg: packages } : { code: -1, msg: 'iOS会员套餐获取失败' }))
  },
  updateInfoAfterPay: () => void updateInfoAfterPay(),
  sendRequest: (message, page) => void relay(message, page),
}
