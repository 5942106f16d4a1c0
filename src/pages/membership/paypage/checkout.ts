import { once } from 'es-toolkit/function/once'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import type { VipPackage } from '@/core/api'
import { navigate, redirect } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { serverTime } from '@/core/session/serverDay'
import { displayName, selectUserInfo, store } from '@/core/store'
import { shareUrlToWechat } from '@/core/weChat'
import type { Seller } from '@/payments/afterPayment'
import { startAlipay } from '@/payments/alipay'
import { startApplePay } from '@/payments/applePay'
import {
  alipayOrderOf,
  friendOrderOf,
  type Goods,
  ORDER_LIFE,
  qrOrderOf,
  wechatOrderOf,
  yuanOf,
} from '@/payments/orders'
import { isCancelled } from '@/payments/payResult'
import { startWechatPay, wxPayApi } from '@/payments/wechatPay'
import { WechatSdk } from '@/platform/weChat'
import { friendLinkOf } from './rules'

/** What was chosen when the pay button was pressed. */
export type Checkout = {
  sold: VipPackage
  goods: Goods
  hasCoupon: boolean
  isOnTop: () => boolean
  /** Its properties in analytics. */
  record: Record<string, unknown>
}

const reportOrder = (event: string, pay_type: string, { price, title }: Goods) =>
  sensorsTrack(event, { price, pay_type, goods_name: title })

const showSuccess = ({ sold }: Checkout) =>
  redirect('paySuccess', { 来源: '权益支付页', type: sold.name, isSign: sold.alipay_sign_price })

/**
 * `reportEnd` tells analytics that a payment inside the app has ended: once, though a cancelled one may still prove paid.
 * Only those with a `way` report their success, too.
 */
const sellerOf = (checkout: Checkout, reportEnd?: () => void, way?: '微信' | '支付宝'): Seller => ({
  onPaid:
    reportEnd &&
    (() => {
      reportEnd()
      if (!way) return
      // The success page opens right after this callback.
      queueMicrotask(() => reportOrder('pay_success', way, checkout.goods))
      track('状态_支付页_支付成功', checkout.record)
    }),
  showPaid: () => showSuccess(checkout),
})

// The three payments inside the app resolve when paid, and reject with the pay function's result or failure otherwise.

export async function payByApple(checkout: Checkout) {
  const { sold, goods } = checkout
  const reportEnd = () => {
    reportOrder('order_CREATE', 'ios', goods)
    reportOrder('gopay_success', 'ios', goods)
  }
  await startApplePay(sold.apple_identifier ?? '', sellerOf(checkout, reportEnd))
}

export async function payByWeChat(checkout: Checkout) {
  const { goods } = checkout
  const onOrder = () => reportOrder('order_CREATE', '微信', goods)
  const reportEnd = once(() => reportOrder('gopay_success', '微信', goods))
  const seller = sellerOf(checkout, reportEnd, '微信')
  const result = await startWechatPay(wechatOrderOf(goods), onOrder, undefined, seller)
  if (!isCancelled(result)) return
  reportEnd()
  throw result
}

export async function payByAlipay(checkout: Checkout) {
  const { goods } = checkout
  const reportEnd = once(() => {
    reportOrder('order_CREATE', '支付宝', goods)
    reportOrder('gopay_success', '支付宝', goods)
  })
  const result = await startAlipay(alipayOrderOf(goods), undefined, sellerOf(checkout, reportEnd, '支付宝'))
  if (!isCancelled(result)) return
  reportEnd()
  throw result
}

// The two orders that somebody else pays resolve to whether the user got the code or the link, or to undefined if no order
// was placed.

export async function askParent(checkout: Checkout) {
  const { sold, goods, hasCoupon, isOnTop } = checkout
  const session = currentSession()
  const order = qrOrderOf(goods, serverTime() + ORDER_LIFE)
  const preorder = await wxPayApi.nativePreorder(order, sellerOf(checkout)).catch(() => undefined)
  if (!preorder) return undefined
  reportOrder('order_CREATE', '二维码', goods)
  if (!isCurrent(session) || !isOnTop()) return false
  navigate('qrCodePayBox', {
    来源: '支付页',
    code_url: preorder.code_url,
    out_trade_no: preorder.out_trade_no,
    good_title: sold.name,
    price: yuanOf(goods.price),
    useConpon: hasCoupon,
  })
  return true
}

export async function askFriend(checkout: Checkout) {
  const { goods, isOnTop } = checkout
  const session = currentSession()
  if (!(await WechatSdk.isWXAppInstalled().catch(() => false))) {
    ToastCustom('未检测到微信客户端,如有疑问请联系客服', 2000)
    return undefined
  }
  ToastCustom('正在生成订单', 1200)
  const order = await wxPayApi.getWxShareOrder(friendOrderOf(goods), sellerOf(checkout)).catch(() => undefined)
  if (!order) return undefined
  reportOrder('order_CREATE', '好友代付', goods)
  if (!isCurrent(session) || !isOnTop()) return false
  shareUrlToWechat({
    title: '我想开通会员解锁全部学习内容，请帮我付个款吧！',
    description: '趣味学习视频，精选易考题型随便学！答题还能换好礼！',
    webUrl: friendLinkOf(order, displayName(selectUserInfo(store.getState())), goods, serverTime()),
  }).catch(() => {})
  return true
}
