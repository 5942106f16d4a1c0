import { actionEnded } from '@/core/api/cache'
import { navigationRef } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { updateInfoAfterPay } from './membershipState'
import { dropOrder } from './orderBook'
import { PAID } from './payResult'

/** What a selling page does once its order has proved paid, however late the server says so. */
export type Seller = {
  /** Runs also when the page has closed: its events. */
  onPaid?: () => void
  /** Opens the success page. Runs only while the selling page is on top, or when the user comes back to it. */
  showPaid?: () => void
}

export type Sale = Seller & { isOnTop: () => boolean }

/**
 * By order number: the pages that would sell the same again unless they hear of the payment. The newest comes first: a
 * QR code lies above the page that ordered it.
 */
const sales = new Map<string, Sale[]>()

export const noteSale = (number: string, sale: Sale) => void sales.set(number, [sale, ...(sales.get(number) ?? [])])

/** Has the first of these pages that is on top show the success: now, or once the user comes back to one of them. */
function showPaid(sellers: Sale[]) {
  if (sellers.length === 0) return
  const session = currentSession()
  const show = () => {
    const seller = isCurrent(session) ? sellers.find(({ isOnTop }) => isOnTop()) : undefined
    if (seller || !isCurrent(session)) stopListening()
    seller?.showPaid?.()
  }
  const stopListening = navigationRef.addListener('state', show)
  show()
}

/** Numbers of the orders that have ended: two polls may both learn that an order is paid. */
const ended = new Set<string>()

/** The one ending of a paid order: reloads the membership and tells the user, once. */
export function afterPayment(number: string, thanks = PAID.msg) {
  if (ended.has(number)) return
  ended.add(number)
  dropOrder((order) => order.number === number)
  actionEnded()
  updateInfoAfterPay()

  const sellers = sales.get(number) ?? []
  sales.delete(number)
  sellers.find(({ onPaid }) => onPaid)?.onPaid?.()
  ToastCustom(thanks, 2000)
  showPaid(sellers)
}
