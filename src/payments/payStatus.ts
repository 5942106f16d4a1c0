import { alipayApi, wechatOrderApi } from '@/core/api'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import { CANCELLED, PAID } from './payResult'

const INTERVAL = 3000
const MAX_QUERIES = 6
const FAILED = '支付失败，请重试!'
const WECHAT = 1
const ALIPAY = 2

/** Any other state is no answer yet. */
const outcomes = new Map<unknown, string>([
  ['SUCCESS', PAID.msg],
  ['NOTPAY', CANCELLED.msg],
  ['CLOSED', FAILED],
])

/** Polls the server for an order's state. Resolves when it is paid, else rejects with the text that it toasts. */
export function fetchPayStatus(out_trade_no: string, kind: number) {
  const { getOrder } = kind === WECHAT ? wechatOrderApi : alipayApi
  return new Promise<string>((resolve, reject) => {
    let queries = 0
    let hasEnded = false
    const end = (outcome?: string) => {
      if (hasEnded || !outcome) return
      hasEnded = true
      clearInterval(timer)
      ToastCustom(outcome, 2000)
      if (outcome === PAID.msg) resolve(outcome)
      else reject(outcome)
    }
    const timer = setInterval(() => {
      if (++queries > MAX_QUERIES) return end(FAILED)
      getOrder({ out_trade_no })
        .then(({ trade_state }) => end(outcomes.get(trade_state)))
        .catch(() => {})
    }, INTERVAL)
  })
}

export const fetchWeChatPayStatus = (out_trade_no: string) => fetchPayStatus(out_trade_no, WECHAT)
export const fetchAliPayStatus = (out_trade_no: string) => fetchPayStatus(out_trade_no, ALIPAY)

let runningPolls = 0

/** The user has paid in WeChat or Alipay, and the server has not confirmed it yet. */
export const isConfirmingPayment = () => runningPolls > 0

/** Waits for a poll under a toast and the loading layer. A tap on the toast hides both; the poll goes on. */
export async function withQueryToast(poll: Promise<string>) {
  runningPolls++
  showSiblingLoading()
  const hideToast = ToastCustom('正在查询支付结果，请稍后', 100_000, { onHide: hideSiblingLoading })
  try {
    await poll
  } finally {
    runningPolls--
    if (hideToast) hideToast()
    else hideSiblingLoading()
  }
}
