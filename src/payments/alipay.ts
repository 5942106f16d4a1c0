import { type AlipayOrder, alipayApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { messageOf } from '@/core/session/client'
import { textOf } from '@/core/utils/safe'
import { payByAlipay } from '@/platform/alipay'
import { refuseUnbound } from './accountCheck'
import type { Seller } from './afterPayment'
import { payInApp, Unheard } from './payInApp'
import { CANCELLED, CHECKING, COURSE_ORDER, PAID } from './payResult'
import { sendOrder } from './sendOrder'

const FAILED = { msg: '支付遇到问题' }

/** Alipay has another payment under way, which reports for itself. */
class Repeated extends Unheard {}

async function place(order: AlipayOrder, ptype: unknown) {
  const sign = ptype === COURSE_ORDER ? alipayApi.pySign : alipayApi.sign
  const { sign_pay_params, out_trade_no } = await sendOrder(() => sign(order))
  return { number: out_trade_no, pay: () => payInAlipay(sign_pay_params.replaceAll('+', '%20')) }
}

async function payInAlipay(signedOrder: string) {
  const result = await payByAlipay(signedOrder)
  if (!result) throw new Unheard('Alipay gave no result')
  switch (String(result.resultStatus)) {
    case '4000':
      ToastCustom('订单支付失败, 请稍后重试', 3000)
      throw new Error('Alipay: failed')
    case '5000':
      throw new Repeated()
    case '6001':
      ToastCustom(CANCELLED.msg, 3000)
      return CANCELLED
    case '6002':
      ToastCustom('网络连接出错', 3000)
      throw new Unheard('Alipay: no network')
    case '9000':
      return PAID
    default:
      return CHECKING
  }
}

function explain(failure: unknown) {
  if (!(failure instanceof Repeated)) ToastCustom(messageOf(failure, '支付遇到问题了，请稍后再试!'), 2000)
  return FAILED
}

/** Has the server sign an order, has it paid in Alipay and waits for the server's confirmation. */
export async function startAlipay(order: AlipayOrder, ptype?: unknown, seller?: Seller) {
  const reason = refuseUnbound('支付宝支付')
  if (reason) throw { msg: reason }
  return payInApp({
    service: 'alipay',
    // A hosted page's order may lack any field.
    goodsId: textOf((order as Partial<AlipayOrder>).goods_detail?.[0]?.goods_id),
    seller,
    place: () => place(order, ptype),
    explain,
  })
}
