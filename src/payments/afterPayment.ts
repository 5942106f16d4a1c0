import { actionEnded } from '@/core/api/cache'
import { navigationRef } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { serverTime } from '@/core/session/serverDay'
import { awaitGrant } from './grants'
import { updateInfoAfterPay } from './membershipState'
import { changeOrder, findOrder, unseenOrders } from './orderBook'
import { PAID } from './payResult'

/** What a selling page does once its order has proved paid, however late the server says so. */
export type Seller = {
  /** Runs also when the page has closed: its events. */
  onPaid?: () => void
  /**
   * Opens the success page. Runs only while the selling page is on top, or when the user comes back to it. Returns false
   * if it can't be shown there any more.
   */
  showPaid?: () => unknown
}

export type Sale = Seller & { isOnTop: () => boolean }

/**
 * By order number: the pages that would sell the same again unless they hear of the payment. The newest comes first: a
 * QR code lies above the page that ordered it.
 */
const sales = new Map<string, Sale[]>()

export const noteSale = (number: string, sale: Sale) => void sales.set(number, [sale, ...(sales.get(number) ?? [])])

/** The order will never be paid. */
export const forgetSale = (number: string) => void sales.delete(number)

/**
 * Shows the payments that no page has shown yet, to the pages that sold them: their toast is easily missed. What finds none
 * of them on top waits for the user to come back, or for the next press to pay, also over a restart.
 */
function showToSellers() {
  for (const order of unseenOrders()) {
    const seller = sales.get(order.number)?.find(({ isOnTop }) => isOnTop())
    // Showing one changes the screen, which calls this function again.
    if (!seller || order.isSeen) continue
    sales.delete(order.number)
    changeOrder(order, { isSeen: true })
    if (seller.showPaid?.() === false) changeOrder(order, { isSeen: false })
  }
}
navigationRef.addListener('state', showToSellers)

/** The one ending of a paid order: reloads the membership and tells the user, once, though two polls may learn of it. */
export function afterPayment(number: string, thanks = PAID.msg) {
  const order = findOrder(number)
  const sellers = sales.get(number) ?? []
  // The order book doesn't know what a hosted page has ordered by itself.
  const isKnown = order ? order.state === 'paid' : sellers.length === 0
  if (isKnown) return
  if (order) {
    changeOrder(order, { state: 'paid', at: serverTime(), isByOther: order.state === 'shown' })
    awaitGrant(order)
  }
  actionEnded()
  updateInfoAfterPay()

  sellers.find(({ onPaid }) => onPaid)?.onPaid?.()
  ToastCustom(thanks, 2000)
  if (order) return showToSellers()
  sales.delete(number)
  sellers.find(({ isOnTop }) => isOnTop())?.showPaid?.()
}
