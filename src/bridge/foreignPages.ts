// Restrictions on pages outside the app's own hosts, which get the same bridge functions as our own.
import { type RouteName, routeNames } from '@/core/navigation'
import { isTestBuild } from '@/core/settings'
import type { HostName } from './functions'
import type { BridgeMessage, Page } from './messages'
import { isOwnHost } from './ownHost'

type Params = Record<string, unknown>
type Sender = Pick<Page, 'address'>

const CLOSED_ROUTES: RouteName[] = [
  ...(['envConfig', 'sensorsSetting', 'webContentPro'] as const),
  ...(['deleteAccount', 'phonebind', 'deviceLogin'] as const),
]

/** Whether `name` is a route that this page may open. */
export function mayOpen({ address }: Sender, name: unknown): name is RouteName {
  const route = routeNames.find((known) => known === name)
  return route !== undefined && (isOwnHost(address) || !CLOSED_ROUTES.includes(route))
}

/** A copy of the route params that a page sent. A foreign page can neither inject a script nor log the user out. */
export function paramsFrom({ address }: Sender, params: Params | null | undefined): Params {
  const { injectedJavaScript, loginOut, ...harmless } = params ?? {}
  return isOwnHost(address) ? { ...params } : harmless
}

/** Messages that start a payment, each with the page function that gets its result. */
const payments: Record<string, (message: BridgeMessage) => unknown> = {
  startWechatPay: ({ params }) => params?.key,
  startAlipay: ({ params }) => params?.key,
  startApplePay: ({ params }) => params?.key,
  useWechatpay: () => 'zuvoWechatPayCb',
  useAlipay: () => 'zuvoAliPayCb',
  wechatpay: () => undefined,
  alipay: () => undefined,
}

/**
 * Blocks a foreign page's payment, which would send signed requests, and replies with a failure. Returns whether it was
 * blocked. In dev and test builds, any page may pay on `webContentPro`.
 */
export function refusePayment(host: HostName, message: BridgeMessage, page: Pick<Page, 'address' | 'call'>) {
  const callbackOf = payments[message.type]
  const isTrial = host === 'webContentPro' && isTestBuild
  if (!callbackOf || isTrial || isOwnHost(page.address)) return false
  page.call(callbackOf(message), JSON.stringify({ code: -1 }), message.type.startsWith('use'))
  return true
}
