import { actionEnded } from '@/core/api/cache'
import { navigationRef } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { onNewSession } from '@/core/session/secrets'
import { serverTime } from '@/core/session/serverDay'
import { awaitGrant } from './awaitGrant'
import { updateInfoAfterPay } from './membershipState'
import { addOrder, dropOrder, findOrder, isForgotten, unseenOrders } from './orderBook'
import { isSameSale } from './orders'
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

type Payment = { number: string; sellers: Sale[] }

/**
 * Payments that have had their toast, which is easily missed, and that no page has shown yet. The pages that sold them
 * show them when the user comes back. The order book keeps them for the next press, also over a restart.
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
    if (seller.showPaid?.() !== false) dropOrder(({ number }) => number === payment.number)
  }
}
navigationRef.addListener('state', showToSellers)

/**
 * Shows an unseen payment on a page that is about to sell the same again. Resolves to whether there was one. Who chooses
 * another membership than the one that was paid wants it.
 */
export async function showUnseen(goodsId: string, { showPaid }: Seller) {
  const same = (await unseenOrders()).filter((order) => isSameSale(order.goodsId, goodsId))
  unseen = unseen.filter((payment) => !same.some(({ number }) => number === payment.number))
  await dropOrder((order) => same.includes(order))
  if (!same.some((order) => order.goodsId === goodsId && !isForgotten(order))) return false
  showPaid?.()
  return true
}

/** Numbers of the orders that have ended: two polls may both learn that an order is paid. */
const ended = new Set<string>()

/** The one ending of a paid order: reloads the membership and tells the user, once. */
export function afterPayment(number: string, thanks = PAID.msg) {
  if (ended.has(number)) return
  ended.add(number)
  const order = findOrder(number)
  if (order) {
    dropOrder((one) => one === order)
    // A new record: the pay service may still report on the old one.
    addOrder({ ...order, state: 'paid', at: serverTime() })
  }
  actionEnded()
  updateInfoAfterPay()
  awaitGrant(order?.goodsId)

  const sellers = sales.get(number) ?? []
  sales.delete(number)
  sellers.find(({ onPaid }) => onPaid)?.onPaid?.()
  ToastCustom(thanks, 2000)
  unseen = [...unseen, { number, sellers }]
  showToSellers()
}
