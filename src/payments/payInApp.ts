import { topScreenCheck } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { noteSale, type Seller } from './afterPayment'
import { untilInFront, wasAwaySincePress } from './inFront'
import { onePayment } from './onePayment'
import { finishEarlierSale, settleOrder } from './openOrders'
import { addOrder, changeOrder, type Order } from './orderBook'
import { CANCELLED, CHECKING, isCancelled, LEFT, needsNoToast, PAID, type PayResult } from './payResult'
import { fetchPayStatus, withQueryToast } from './payStatus'

export const CLOSED: PayResult = { code: -1, msg: '支付失败，请重试!' }

/** The pay service gave no result, or one that doesn't exclude a payment. */
export class Unheard extends Error {}

type Payment = {
  service: Order['service']
  goodsId: string
  seller?: Seller
  /**
   * Has the server place the order. `pay` starts the pay service, and resolves to what that reports: `CHECKING` if it
   * doesn't know either.
   */
  place: () => Promise<{ number: string; pay: () => Promise<PayResult> }>
  /** Tells the user of a failure, and returns what the caller gets. */
  explain: (failure: unknown) => unknown
}

/** Waits for the server's confirmation of an order that the pay service calls paid, or doesn't exclude to be. */
async function confirm(order: Order): Promise<PayResult> {
  const session = currentSession()
  const state = await withQueryToast(fetchPayStatus(order))
  if (!isCurrent(session)) throw LEFT
  settleOrder(order, state)
  if (state === 'SUCCESS') return PAID
  const outcome = state === 'CLOSED' ? CLOSED : CHECKING
  ToastCustom(outcome.msg, 2000)
  throw outcome
}

/** Places an order, has it paid in WeChat or Alipay and waits for the server's confirmation. */
export function payInApp({ service, goodsId, seller, place, explain }: Payment) {
  const session = currentSession()
  const isOnTop = topScreenCheck()
  const isWanted = () => isCurrent(session) && isOnTop()
  const sale = { ...seller, isOnTop }

  /** The pay service mustn't open over what the user has gone to, nor surprise her when she comes back. */
  const checkWanted = async () => {
    await untilInFront()
    if (!isWanted()) throw LEFT
    if (wasAwaySincePress()) throw new Error('The user has left the app')
  }

  return onePayment(goodsId, async (patiently) => {
    let order: Order | undefined
    try {
      if (await finishEarlierSale(goodsId, sale)) return PAID
      await checkWanted()
      const { number, pay } = await place()
      await checkWanted()
      // Nobody could ask whether it is paid.
      if (!number) throw new Error('The order has no number')
      noteSale(number, sale)
      order = await addOrder({ service, goodsId, number, state: 'opened' })
      const result = await patiently(pay())
      if (result !== CHECKING) await changeOrder(order, { state: isCancelled(result) ? 'unpaid' : 'reported' })
      if (isCancelled(result)) return result
      // The order waits for its own account.
      if (!isCurrent(session)) throw LEFT
      // The pay service may report long after the server has.
      return order.state === 'paid' ? PAID : await confirm(order)
    } catch (failure) {
      if (failure === CANCELLED) return CANCELLED
      if (needsNoToast(failure)) throw failure
      if (order?.state === 'opened' && !(failure instanceof Unheard)) changeOrder(order, { state: 'unpaid' })
      throw (order ? isCurrent(session) : isWanted()) ? explain(failure) : LEFT
    }
  })
}
