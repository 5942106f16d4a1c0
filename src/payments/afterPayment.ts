import { actionEnded } from '@/core/api/cache'
import { ToastCustom } from '@/core/ports/toast'
import { updateInfoAfterPay } from './membershipState'
import { dropOrder } from './orderBook'
import { PAID } from './payResult'

/** What a selling page does once its order has proved paid, however late the server says so. */
export type Seller = {
  /** Runs also when the page has closed: its events. */
  onPaid?: () => void
  /** Opens the success page. Runs only while the selling page is still on top. */
  showPaid?: () => void
}

export type Sale = Seller & { isOnTop: () => boolean }

/** By order number: who sold the orders of this run. */
const sales = new Map<string, Sale>()

export const noteSale = (number: string, sale: Sale) => void sales.set(number, sale)

/** Numbers of the orders that have ended: two polls may both learn that an order is paid. */
const ended = new Set<string>()

/**
 * The one ending of a paid order: reloads the membership and tells the user, once. `presser` is the page on which the
 * user has just pressed to pay again.
 */
export function afterPayment(number: string, { presser, thanks = PAID.msg }: { presser?: Sale; thanks?: string } = {}) {
  if (ended.has(number)) return
  ended.add(number)
  dropOrder((order) => order.number === number)
  actionEnded()
  updateInfoAfterPay()

  const sale = sales.get(number)
  sales.delete(number)
  sale?.onPaid?.()
  ToastCustom(thanks, 2000)
  const shown = sale?.isOnTop() ? sale : presser
  if (shown?.isOnTop()) shown.showPaid?.()
}
