import { actionEnded } from '@/core/api/cache'
import { navigationRef } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { onNewSession } from '@/core/session/secrets'
import { isRecent } from '@/core/utils/isRecent'
import { updateInfoAfterPay } from './membershipState'
import { dropOrder, findOrder } from './orderBook'
import { isSameSale } from './orders'
import { PAID } from './payResult'

/** What a selling page does once its order has proved paid, however late the server says so. */
export type Seller = {
  /** Runs also when the page has closed: its events. */
  onPaid?: () => void
  /** Opens the success page. Runs only while the selling page is on top, or when the user comes back to it. */
  showPaid?: () => void
  /** Whether the page has said that the account is a member. By default it shows what the store has. */
  isRenewal?: boolean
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

type Payment = { goodsId?: string; paidAt: number; sellers: Sale[] }

/**
 * Payments that have had their toast, which is easily missed, and that no page has shown yet. The pages that sold them
 * show them when the user comes back.
 */
let unseen: Payment[] = []

onNewSession(() => {
  unseen = []
})

function showToSellers() {
  for (const payment of unseen) {
    const seller = payment.sellers.find(({ isOnTop }) => isOnTop())
    // Showing one changes the screen, which calls this function again.
    if (!seller || !unseen.includes(payment)) continue
    unseen = unseen.filter((one) => one !== payment)
    seller.showPaid?.()
  }
}
navigationRef.addListener('state', showToSellers)

/** For so many ms, who presses to pay may not know that an earlier payment has worked. */
const NEWS = 60 * 60 * 1000

/**
 * Shows an unseen payment on a page that is about to sell the same again. Returns whether there was one. Who chooses
 * another membership than the one that was paid wants it.
 */
export function showUnseen(goodsId: string, { showPaid }: Seller) {
  const isSame = (one: Payment) => one.goodsId !== undefined && isSameSale(one.goodsId, goodsId)
  const same = unseen.filter(isSame)
  unseen = unseen.filter((one) => !isSame(one))
  if (!same.some((one) => one.goodsId === goodsId && isRecent(one.paidAt, NEWS))) return false
  showPaid?.()
  return true
}

/** Numbers of the orders that have ended: two polls may both learn that an order is paid. */
const ended = new Set<string>()

/** The one ending of a paid order: reloads the membership and tells the user, once. */
export function afterPayment(number: string, thanks = PAID.msg) {
  if (ended.has(number)) return
  ended.add(number)
  const goodsId = findOrder(number)?.goodsId
  dropOrder((order) => order.number === number)
  actionEnded()
  updateInfoAfterPay()

  const sellers = sales.get(number) ?? []
  sales.delete(number)
  sellers.find(({ onPaid }) => onPaid)?.onPaid?.()
  ToastCustom(thanks, 2000)
  unseen = [...unseen, { goodsId, paidAt: Date.now(), sellers }]
  showToSellers()
}
