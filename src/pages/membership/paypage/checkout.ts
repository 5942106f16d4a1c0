import { sensorsTrack } from '@/analytics/sensors'
import { membershipApi, type VipPackage } from '@/core/api'
import { selectDispatch } from '@/core/api/cache'
import { navigate, redirect } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { displayName, selectUserInfo, store } from '@/core/store'
import { shareUrlToWechat } from '@/core/weChat'
import { startAlipay } from '@/payments/alipay'
import { startApplePay } from '@/payments/applePay'
import { updateInfoAfterPay } from '@/payments/membershipState'
import {
  alipayOrderOf,
  friendOrderOf,
  type Goods,
  ORDER_LIFE,
  qrOrderOf,
  wechatOrderOf,
  yuanOf,
} from '@/payments/orders'
import { PAID } from '@/payments/payResult'
import { startWechatPay, wxPayApi } from '@/payments/wechatPay'
import { WechatSdk } from '@/platform/weChat'
import { friendLinkOf } from './rules'

/** What was chosen when the pay button was pressed. */
export type Checkout = { sold: VipPackage; goods: Goods; hasCoupon: boolean; isOnTop: () => boolean }

const reportOrder = (event: string, pay_type: string, { price, title }: Goods) =>
  sensorsTrack(event, { price, pay_type, goods_name: title })

function showSuccess({ sold, isOnTop }: Checkout, session: number) {
  if (!isCurrent(session)) return
  updateInfoAfterPay()
  if (isOnTop()) redirect('paySuccess', { 来源: '权益支付页', type: sold.name, isSign: sold.alipay_sign_price })
}

// The three payments inside the app resolve when paid, and reject with the pay function's result or failure otherwise.

export async function payByApple(checkout: Checkout) {
  const { sold, goods } = checkout
  const session = currentSession()
  await startApplePay(sold.apple_identifier ?? '')
  reportOrder('order_CREATE', 'ios', goods)
  reportOrder('gopay_success', 'ios', goods)
  showSuccess(checkout, session)
}

export async function payByWeChat(checkout: Checkout) {
  const { goods } = checkout
  const session = currentSession()
  const result = await startWechatPay(wechatOrderOf(goods), () => reportOrder('order_CREATE', '微信', goods))
  reportOrder('gopay_success', '微信', goods)
  if (result.code !== PAID.code) throw result
  showSuccess(checkout, session)
  reportOrder('pay_success', '微信', goods)
}

export async function payByAlipay(checkout: Checkout) {
  const { goods } = checkout
  const session = currentSession()
  const result = await startAlipay(alipayOrderOf(goods))
  reportOrder('order_CREATE', '支付宝', goods)
  reportOrder('gopay_success', '支付宝', goods)
  if (result.code !== PAID.code) throw result
  showSuccess(checkout, session)
  reportOrder('pay_success', '支付宝', goods)
  // A package that now renews itself leaves the list.
  selectDispatch(membershipApi.getRenewal)()
}

// The two orders that somebody else pays resolve to whether the order was placed.

export async function askParent({ sold, goods, hasCoupon, isOnTop }: Checkout) {
  const session = currentSession()
  const preorder = await wxPayApi.nativePreorder(qrOrderOf(goods, Date.now() + ORDER_LIFE)).catch(() => undefined)
  if (!preorder) {
    ToastCustom('下单失败', 2000)
    return false
  }
  reportOrder('order_CREATE', '二维码', goods)
  if (isCurrent(session) && isOnTop()) {
    navigate('qrCodePayBox', {
      来源: '支付页',
      code_url: preorder.code_url,
      out_trade_no: preorder.out_trade_no,
      good_title: sold.name,
      price: yuanOf(goods.price),
      useConpon: hasCoupon,
    })
  }
  return true
}

export async function askFriend({ goods, isOnTop }: Checkout) {
  const session = currentSession()
  if (!(await WechatSdk.isWXAppInstalled().catch(() => false))) {
    ToastCustom('未检测到微信客户端,如有疑问请联系客服', 2000)
    return false
  }
  ToastCustom('正在生成订单', 1200)
  const order = await wxPayApi.getWxShareOrder(friendOrderOf(goods)).catch(() => undefined)
  if (!order) {
    ToastCustom('生成订单失败', 2000)
    return false
  }
  reportOrder('order_CREATE', '好友代付', goods)
  if (isCurrent(session) && isOnTop()) {
    shareUrlToWechat({
      title: '我想开通会员解锁全部学习内容，请帮我付个款吧！',
      description: '趣味学习视频，精选易考题型随便学！答题还能换好礼！',
      webUrl: friendLinkOf(order, displayName(selectUserInfo(store.getState())), goods, Date.now()),
    }).catch(() => {})
  }
  return true
}
