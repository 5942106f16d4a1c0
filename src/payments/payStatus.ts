import { alipayApi, wechatOrderApi } from '@/core/api'
import { hideSiblingLoading, showSiblingLoading } from '@/core/ports/loading'
import { ToastCustom } from '@/core/ports/toast'
import { detailOf } from '@/core/session/client'
import { onNewSession } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import { textOf } from '@/core/utils/safe'
import type { Order } from './orderBook'
import { CHECKING } from './payResult'

const INTERVAL = 3000
const MAX_QUERIES = 6
/** A slow line answers one query after the other. After so many intervals without a response, it is dead. */
const LONGEST_SILENCE = 2

/** Whether an order is paid, closed or open. */
export type PayState = 'SUCCESS' | 'CLOSED' | 'NOTPAY'

/** WeChat's and Alipay's words for it. The server passes on those of either. */
const payStates: Record<string, PayState | undefined> = {
  ...{ SUCCESS: 'SUCCESS', TRADE_SUCCESS: 'SUCCESS', TRADE_FINISHED: 'SUCCESS' },
  ...{ CLOSED: 'CLOSED', TRADE_CLOSED: 'CLOSED', REVOKED: 'CLOSED', REFUND: 'CLOSED' },
  ...{ NOTPAY: 'NOTPAY', USERPAYING: 'NOTPAY', WAIT_BUYER_PAY: 'NOTPAY', PAYERROR: 'NOTPAY' },
}

/**
 * Asks the server about an order once. Undefined without a response. If the server refuses to tell or uses an unknown
 * word, what the pay service has reported counts.
 */
export async function askPayStatus(order: Pick<Order, 'service' | 'number'> & { state?: Order['state'] }) {
  const { getOrder } = order.service === 'alipay' ? alipayApi : wechatOrderApi
  const sent = await send(() => getOrder({ out_trade_no: order.number }))
  const word = sent.end === 'granted' && textOf(sent.answer?.trade_state)
  const isRefused = sent.end === 'refused' && detailOf(sent.failure) !== undefined
  if (!word && !isRefused) return undefined
  return (word && payStates[word]) || (order.state === 'reported' ? 'SUCCESS' : 'NOTPAY')
}

/**
 * Polls for an order until the server calls it paid or closed, for 21 seconds and the last response. Resolves to the
 * last answer: "NOTPAY" can mean that the server hasn't heard of the payment yet, and undefined that it didn't respond.
 */
export function fetchPayStatus(order: Order) {
  return new Promise<PayState | undefined>((resolve) => {
    let queries = 0
    let silence = 0
    let latest: PayState | undefined
    const end = () => {
      clearInterval(timer)
      stopListening()
      resolve(latest)
    }
    const stopListening = onNewSession(end)
    const ask = async () => {
      latest = await askPayStatus(order)
      if (latest) silence = 0
      if (latest === 'SUCCESS' || latest === 'CLOSED') end()
    }
    let newest: Promise<void> | undefined
    const timer = setInterval(() => {
      silence += 1
      // The pay service may report a cancelled payment while this runs.
      if (order.state === 'unpaid') return end()
      if (++queries <= MAX_QUERIES) {
        newest = ask()
        return
      }
      if (silence > LONGEST_SILENCE) {
        latest = undefined
        return end()
      }
      // On a slow line, the last query may be the first one to hear of the payment.
      newest?.then(end)
    }, INTERVAL)
  })
}

let hideStart: (() => void) | undefined

/** Says that a payment begins, until the query's toast takes its place. Returns a function that hides it early. */
export function toastStart() {
  hideStart = ToastCustom('正在发起支付', 2000)
  return hideStart
}

/** Waits for a poll under a toast and the loading layer. A tap on the toast hides both; the poll goes on. */
export async function withQueryToast<Answer>(poll: Promise<Answer>) {
  hideStart?.()
  showSiblingLoading()
  const hideToast = ToastCustom(CHECKING.msg, 100_000, { onHide: hideSiblingLoading })
  try {
    return await poll
  } finally {
    if (hideToast) hideToast()
    else hideSiblingLoading()
  }
}
