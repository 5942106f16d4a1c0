import { type AlipayOrder, alipayApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { payByAlipay } from '@/platform/alipay'
import { BIND_FIRST, checkBoundAccount } from './accountCheck'
import { CANCELLED, COURSE_ORDER, PAID, type PayResult } from './payResult'
import { fetchAliPayStatus, withQueryToast } from './payStatus'

const REPEATED_REQUEST = '5000'
const USER_CANCELLED = '6001'
const failureTexts = new Map([
  ['4000', '订单支付失败, 请稍后重试'],
  ['6002', '网络连接出错'],
])

/** Undefined for a repeated request: another payment is under way, and reports for itself. */
async function payInAlipay(order: AlipayOrder, ptype: unknown) {
  const session = currentSession()
  const { sign_pay_params, out_trade_no } = await (ptype === COURSE_ORDER ? alipayApi.pySign : alipayApi.sign)(order)
  if (!sign_pay_params || !isCurrent(session)) throw new Error('No signed order for this account')

  const result = await payByAlipay(sign_pay_params.replaceAll('+', '%20'))
  if (!result) throw new Error('Alipay gave no result')
  const status = String(result.resultStatus)
  if (status === REPEATED_REQUEST) return undefined
  if (status === USER_CANCELLED) {
    ToastCustom(CANCELLED.msg, 3000)
    return CANCELLED
  }
  const failure = failureTexts.get(status)
  if (failure) {
    ToastCustom(failure, 3000)
    throw new Error(failure)
  }
  await withQueryToast(fetchAliPayStatus(out_trade_no))
  return PAID
}

/** Has the server sign an order, has it paid in Alipay and waits for the server's confirmation. */
export async function startAlipay(order: AlipayOrder, ptype?: unknown): Promise<PayResult> {
  if (!checkBoundAccount('支付宝支付')) throw { msg: BIND_FIRST }
  const result = await payInAlipay(order, ptype).catch(() => void ToastCustom('支付遇到问题了，请稍后再试!', 2000))
  if (!result) throw { msg: '支付遇到问题' }
  return result
}
