import { type FriendOrder, type QrPreorder, type WechatOrder, wechatOrderApi } from '@/core/api'
import { topScreenCheck } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { aesDecode } from '@/core/session/crypto'
import { secretValues } from '@/core/session/secrets'
import { textOf } from '@/core/utils/safe'
import { WechatSdk } from '@/platform/weChat'
import { refuseUnbound } from './accountCheck'
import { noteSale, type Seller } from './afterPayment'
import { notePress } from './inFront'
import { isPaying } from './onePayment'
import { finishEarlierSale } from './openOrders'
import { addOrder } from './orderBook'
import { payInApp } from './payInApp'
import { BUSY, CANCELLED, COURSE_ORDER, LEFT, PAID, type PayResult, reasonOf, refuse, toastFailure } from './payResult'
import { sendOrder } from './sendOrder'

export const WECHAT_TROUBLE = '支付遇到问题了， 请稍后重试'
const FAILED: PayResult = { code: -1, msg: WECHAT_TROUBLE }

/** A hosted page's order may lack any field. */
const goodsIdOf = ({ detail }: Partial<WechatOrder>) => textOf(detail?.goods_detail?.[0]?.merchant_goods_id)

/** Places an order that somebody else will pay. Resolves to undefined if an earlier one has proved paid. */
async function placeForOther<Answer extends { out_trade_no?: unknown }>(
  goodsId: string,
  seller: Seller | undefined,
  request: () => Promise<Answer>,
) {
  const sale = { ...seller, isOnTop: topScreenCheck() }
  if (isPaying()) refuse(BUSY)
  notePress()
  if (await finishEarlierSale(goodsId, sale)) return undefined
  if (!sale.isOnTop()) throw LEFT
  const answer = await sendOrder(request)
  const number = textOf(answer.out_trade_no)
  if (number) {
    noteSale(number, sale)
    await addOrder({ service: 'wechat', goodsId, number, state: 'shown' })
  }
  return answer
}

async function placeQrOrder(
  order: WechatOrder,
  seller: Seller | undefined,
  send: (order: WechatOrder) => Promise<QrPreorder>,
) {
  const reason = refuseUnbound('会员支付页')
  if (reason) throw reason
  const preorder = await placeForOther(goodsIdOf(order), seller, () => send(order))
  if (preorder && !(preorder.code_url && preorder.out_trade_no)) throw new Error('The preorder has no QR code')
  return preorder
}

/** Tells the user that an order wasn't placed, and passes the failure on. */
function fail(failure: unknown, text: string): never {
  toastFailure(failure, text)
  throw failure
}

const NOT_PLACED = '下单失败'

/** The orders that somebody else pays tell the user of their failures, as the payments in the app do. */
export const wxPayApi = {
  ...wechatOrderApi,
  nativePreorder: (order: WechatOrder, seller?: Seller) =>
    placeQrOrder(order, seller, wechatOrderApi.nativePreorder).catch((failure) => fail(failure, NOT_PLACED)),
  nativePyPreorder: (order: WechatOrder, seller?: Seller) =>
    placeQrOrder(order, seller, wechatOrderApi.nativePyPreorder).catch((failure) =>
      fail(failure, messageOf(failure, NOT_PLACED)),
    ),
  getWxShareOrder: (order: FriendOrder, seller?: Seller) =>
    placeForOther(textOf(order.goods_detail[0]?.merchant_goods_id), seller, () =>
      wechatOrderApi.getWxShareOrder(order),
    ).catch((failure) => fail(failure, '生成订单失败')),
}

type OnOrder = (out_trade_no: string) => void

async function place(order: WechatOrder, onOrder: OnOrder | undefined, ptype: unknown) {
  const preorder = ptype === COURSE_ORDER ? wxPayApi.pyPreorder : wxPayApi.preorder
  const { encrypted_data, iv } = await sendOrder(() => preorder(order))
  const { payment_params, out_trade_no }: { payment_params: object; out_trade_no: string } = JSON.parse(
    aesDecode(encrypted_data, secretValues.aesKey, iv),
  )
  onOrder?.(out_trade_no)
  return { number: out_trade_no, pay: () => payInWeChat(payment_params) }
}

async function payInWeChat(payment: object) {
  const resultCode = await WechatSdk.sendPayRequest(payment)
  if (resultCode === 0) return PAID
  if (resultCode === -1) throw FAILED
  if (resultCode !== -2) throw { code: -2, msg: '问题未知' }
  ToastCustom(CANCELLED.msg, 2000)
  return CANCELLED
}

function explain(failure: unknown) {
  if (failure !== FAILED && reasonOf(failure)) return failure
  ToastCustom(messageOf(failure, WECHAT_TROUBLE), 3000)
  return FAILED
}

/** Places an order, has it paid in WeChat and waits for the server's confirmation. */
export async function startWechatPay(order: WechatOrder, onOrder?: OnOrder, ptype?: unknown, seller?: Seller) {
  const reason = refuseUnbound('微信支付')
  if (reason) throw reason
  return payInApp({
    service: 'wechat',
    goodsId: goodsIdOf(order),
    seller,
    place: () => place(order, onOrder, ptype),
    explain,
  })
}
