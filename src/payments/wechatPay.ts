import { type QrPreorder, type WechatOrder, wechatOrderApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { aesDecode } from '@/core/session/crypto'
import { currentSession, isCurrent, secretValues } from '@/core/session/secrets'
import { WechatSdk } from '@/platform/weChat'
import { BIND_FIRST, checkBoundAccount } from './accountCheck'
import { CANCELLED, COURSE_ORDER, PAID, type PayResult } from './payResult'
import { fetchWeChatPayStatus, withQueryToast } from './payStatus'

export const WECHAT_TROUBLE = '支付遇到问题了， 请稍后重试'

const qrPreorder = (send: (order: WechatOrder) => Promise<QrPreorder>) => async (order: WechatOrder) => {
  if (!checkBoundAccount('会员支付页')) throw BIND_FIRST
  const preorder = await send(order)
  if (!preorder.code_url || !preorder.out_trade_no) throw new Error('The preorder has no QR code')
  return preorder
}

export const wxPayApi = {
  ...wechatOrderApi,
  nativePreorder: qrPreorder(wechatOrderApi.nativePreorder),
  nativePyPreorder: qrPreorder(wechatOrderApi.nativePyPreorder),
}

type OnOrder = (out_trade_no: string) => void

async function payInWeChat(order: WechatOrder, onOrder: OnOrder | undefined, ptype: unknown) {
  const session = currentSession()
  const { encrypted_data, iv } = await (ptype === COURSE_ORDER ? wxPayApi.pyPreorder : wxPayApi.preorder)(order)
  if (!isCurrent(session)) throw new Error('The account has changed')
  const { payment_params, out_trade_no }: { payment_params: object; out_trade_no: string } = JSON.parse(
    aesDecode(encrypted_data, secretValues.aesKey, iv),
  )
  onOrder?.(out_trade_no)
  return { out_trade_no, resultCode: await WechatSdk.sendPayRequest(payment_params) }
}

/** Places an order, has it paid in WeChat and waits for the server's confirmation. */
export async function startWechatPay(order: WechatOrder, onOrder?: OnOrder, ptype?: unknown): Promise<PayResult> {
  if (!checkBoundAccount('微信支付')) throw BIND_FIRST
  const payment = await payInWeChat(order, onOrder, ptype).catch(() => undefined)

  if (!payment || payment.resultCode === -1) {
    ToastCustom(WECHAT_TROUBLE, 3000)
    throw { code: -1, msg: WECHAT_TROUBLE }
  }
  if (payment.resultCode === -2) {
    ToastCustom(CANCELLED.msg, 2000)
    return CANCELLED
  }
  if (payment.resultCode !== 0) throw { code: -2, msg: '问题未知' }

  await withQueryToast(fetchWeChatPayStatus(payment.out_trade_no)).catch((msg) => Promise.reject({ code: -1, msg }))
  return PAID
}
