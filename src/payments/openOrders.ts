import { useEffect } from 'react'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { serverTime } from '@/core/session/serverDay'
import { selectAppState, selectUserInfo, useAppSelector } from '@/core/store'
import { isDue, noteSuccess, onRecovery, waitAfterFailure } from '@/core/utils/backoff'
import { afterPayment, forgetSale, noteSale, type Sale } from './afterPayment'
import { awaitGrants, checkGrant } from './grants'
import { isInFront, untilInFront } from './inFront'
import { checkMembership } from './membershipState'
import { isPaying } from './onePayment'
import {
  changeOrder,
  dropOrder,
  isForgotten,
  isLive,
  type Order,
  openOrders,
  ownOrders,
  unseenOrders,
} from './orderBook'
import { isMembership, isSameSale } from './orders'
import { CANCELLED, CHECKING, GRANTING, LEFT, OTHER_GRANTING, refuse, UNVERIFIED } from './payResult'
import { askPayStatus, fetchPayStatus, type PayState, withQueryToast } from './payStatus'
import { ownPurchases, verifyPurchases } from './purchases'
import { decideSale, isOnItsWay } from './saleDecision'

/** Files the server's answer about an order. */
export function settleOrder(order: Order, state: PayState | undefined) {
  // While its QR code can be paid, a closed order may still prove paid.
  const isClosed = state === 'CLOSED' && !(order.state === 'shown' && isLive(order))
  if (state === 'SUCCESS') afterPayment(order.number)
  else if (isClosed || isForgotten(order)) {
    forgetSale(order.number)
    dropOrder((one) => one === order)
  }
}

type Answer = { order: Order; state: PayState | undefined }

/**
 * Asks the server about the account's open orders, and resolves to what it says of WeChat's and Alipay's. A retry asks only
 * about what may have changed while the user has done nothing. `withPurchases`: also about those of the App Store.
 */
export async function askOpenOrders(isRetry = false, withPurchases = true): Promise<Answer[]> {
  const session = currentSession()
  const mayHaveChanged = (order: Order) => isLive(order) && isDue(order)
  const orders = (await openOrders()).filter(
    (order) => order.service !== 'appStore' && (!isRetry || mayHaveChanged(order)),
  )
  const answers = orders.map(async (order) => {
    const state = await askPayStatus(order)
    if (state !== undefined) noteSuccess(order)
    // However often the user presses, the next retry comes no later.
    else if (isRetry) waitAfterFailure(order)
    if (isCurrent(session)) settleOrder(order, state)
    return { order, state }
  })
  if (withPurchases) await verifyPurchases(isRetry)
  return Promise.all(answers)
}

/** When the app came to the front, in ms of `performance.now`. */
let inFrontSince = 0

const inFrontFor = () => (isInFront() ? performance.now() - inFrontSince : 0)

/** Polls for orders without a result. What the server still calls open in the end is unpaid, and blocks nothing more. */
async function pollOrders(orders: Order[]): Promise<Answer[]> {
  const session = currentSession()
  const wasInFrontSince = inFrontSince
  const poll = async (order: Order) => ({ order, state: await fetchPayStatus(order) })
  const answers = await withQueryToast(Promise.all(orders.map(poll)))
  if (!isCurrent(session)) throw LEFT
  for (const { order, state } of answers) settleOrder(order, state)
  const isPaid = orders.some(({ state }) => state === 'paid')
  // The pay service has just reported that nobody pays: it mustn't open again by itself.
  if (!isPaid && orders.some(({ state }) => state === 'unpaid')) throw CANCELLED
  // Who has looked at the pay service meanwhile may have paid there.
  if (wasInFrontSince === inFrontSince && isInFront())
    for (const { order, state } of answers)
      if (state && order.state === 'opened') changeOrder(order, { state: 'unpaid' })
  return answers
}

/** What a press to pay does, by the order book and what the server has just said. */
async function decide(goodsId: string, answers: Answer[] = []) {
  // An order of the App Store counts once it has a purchase whose receipt isn't verified, or that is paid.
  const purchased = (await ownPurchases()).map(({ order }) => order)
  const orders = (await ownOrders()).filter(
    (order) => order.service !== 'appStore' || order.state === 'paid' || purchased.includes(order),
  )
  const unanswered = answers.filter(({ state }) => !state).map(({ order }) => order)
  return decideSale(goodsId, orders, { now: serverTime(), inFrontFor: inFrontFor(), unanswered })
}

/** The same, after a closer look at what may soon change: goods on their way, and payments that are news to the server. */
async function decideClosely(goodsId: string, earlier: Order[], answers: Answer[]) {
  let decision = await decide(goodsId, answers)
  if (decision === 'sayGranting') {
    const paid = (await ownOrders()).filter(({ state, isGranted }) => state === 'paid' && !isGranted)
    await Promise.all(paid.filter((order) => isSameSale(order.goodsId, goodsId)).map(checkGrant))
    decision = await decide(goodsId, answers)
  }
  if (decision === 'poll') {
    const inDoubt = earlier.filter((order) => order.service !== 'appStore' && order.state === 'opened' && isLive(order))
    decision = await decide(goodsId, await pollOrders(inDoubt))
  }
  return decision
}

/** What the user is told when nothing is sold. After a poll without a result, nobody knows yet either. */
const reasons = { sayGranting: GRANTING, sayUnverified: UNVERIFIED, sayChecking: CHECKING, poll: CHECKING }

/**
 * Run it before anything is sold: it finishes what an earlier press has begun. It asks the server about the open orders,
 * and then does what `decideSale` says. Resolves to whether an earlier order has proved paid, which the page shows: that
 * ends the sale. Rejects if nothing may be sold now, once the user has been told why.
 */
export async function finishEarlierSale(goodsId: string, { isOnTop, showPaid }: Sale) {
  const session = currentSession()
  const isSame = (order: Order) => isSameSale(order.goodsId, goodsId)

  const mustShow = (await decide(goodsId)) === 'show'
  // This page shows what is paid, or sells another membership to who knows of it by now.
  for (const order of unseenOrders().filter(isSame)) changeOrder(order, { isSeen: true })
  if (mustShow) {
    showPaid?.()
    return true
  }

  const earlier = (await openOrders()).filter(isSame)
  const isPaid = () => earlier.some(({ state }) => state === 'paid')
  // However late one of them proves paid, this page hears of it.
  for (const { number } of earlier) noteSale(number, { isOnTop, showPaid })
  const answers = await askOpenOrders()
  if (isPaid()) return true

  const decision = await decideClosely(goodsId, earlier, answers)
  if (!isCurrent(session)) throw LEFT
  if (isPaid() || decision === 'show') return true
  if (decision !== 'sell') {
    await untilInFront()
    const isOther = !(await ownOrders()).some((order) => order.goodsId === goodsId && isOnItsWay(order))
    refuse(decision === 'sayGranting' && isOther ? OTHER_GRANTING : reasons[decision])
  }
  if (isMembership(goodsId)) await checkMembership(isOnTop)
  return false
}

/** WeChat's and Alipay's responses follow the app's return to the front. */
const LATEST_RESPONSE = 1000
/** Who comes back by the app switcher brings no response, and the server may hear of a payment some seconds later. */
const LATER_NEWS = [4000, 8000]
const INTERVAL = 15_000

/** Asks about open orders once the account has loaded, and whenever the app comes back to the front. */
export function useOpenOrders() {
  const { user_id } = useAppSelector(selectUserInfo)
  const isInFront = useAppSelector(selectAppState) === 'active'
  useEffect(() => {
    if (user_id) awaitGrants().catch(() => {})
  }, [user_id])
  useEffect(() => {
    if (!user_id || !isInFront) return
    inFrontSince = performance.now()
    // A payment under way asks for itself.
    const ask = (isRetry: boolean, withPurchases?: boolean) =>
      void (isPaying() || askOpenOrders(isRetry, withPurchases).catch(() => {}))
    // A purchase that is found while the parents' check is open would confuse it.
    const soon = [setTimeout(ask, LATEST_RESPONSE, false), ...LATER_NEWS.map((ms) => setTimeout(ask, ms, true, false))]
    const others = setInterval(ask, INTERVAL, true)
    const stopListening = onRecovery(() => ask(false))
    return () => {
      stopListening()
      soon.forEach(clearTimeout)
      clearInterval(others)
    }
  }, [user_id, isInFront])
}
