import { useEffect } from 'react'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { selectAppState, selectUserInfo, useAppSelector } from '@/core/store'
import { isDue, noteSuccess, onRecovery, waitAfterFailure } from '@/core/utils/backoff'
import { listOf } from '@/core/utils/safe'
import { afterPayment, forgetSale, noteSale, type Sale, showUnseen } from './afterPayment'
import { checkMembership, isMember } from './membershipState'
import { isPaying } from './onePayment'
import { changeOrder, dropOrder, isForgotten, isGivenUp, isLive, type OpenOrder, ownOrders } from './orderBook'
import { isMembership, isSameSale } from './orders'
import { CANCELLED, CHECKING, LEFT } from './payResult'
import { askPayStatus, fetchPayStatus, type PayState, withQueryToast } from './payStatus'
import { NOT_VERIFIED, ownPurchases, verifyPurchases } from './purchases'

/** Files the server's answer about an order. */
export function settleOrder(order: OpenOrder, state: PayState | undefined) {
  // While its QR code can be paid, a closed order may still prove paid.
  const isClosed = state === 'CLOSED' && !(order.state === 'shown' && isLive(order))
  if (state === 'SUCCESS') afterPayment(order.number)
  else if (isClosed || isForgotten(order)) {
    forgetSale(order.number)
    dropOrder((one) => one === order)
  }
}

/**
 * Asks the server about the account's open orders. Resolves to those that prove paid. A retry asks only about what may
 * have changed while the user has done nothing.
 */
export async function askOpenOrders(isRetry = false) {
  const session = currentSession()
  const mayHaveChanged = (order: OpenOrder) => isLive(order) && isDue(order)
  const orders = (await ownOrders()).filter(
    (order) => order.service !== 'appStore' && (!isRetry || mayHaveChanged(order)),
  )
  const paid = orders.map(async (order) => {
    const state = await askPayStatus(order)
    if (state === undefined) waitAfterFailure(order)
    else noteSuccess(order)
    if (isCurrent(session)) settleOrder(order, state)
    return state === 'SUCCESS' ? order : undefined
  })
  return listOf([...(await verifyPurchases(isRetry)), ...(await Promise.all(paid))])
}

/**
 * Run it before anything is sold: it finishes what an earlier press has begun. It polls for the open orders of the same
 * goods, tells the user, and shows a payment to the page. Resolves to whether one has proved paid, which ends the sale.
 * Rejects while one may be paid and the server doesn't know yet, or if the user has cancelled it meanwhile.
 */
export async function finishEarlierSale(goodsId: string, { isOnTop, showPaid, isRenewal = isMember() }: Sale) {
  const session = currentSession()
  const isSame = (order: OpenOrder) => isSameSale(order.goodsId, goodsId)
  if (await showUnseen(goodsId, { showPaid })) return true
  // Gives the purchases of an older version their orders.
  await ownPurchases()
  for (const { number } of (await ownOrders()).filter(isSame)) noteSale(number, { isOnTop, showPaid })

  if ((await askOpenOrders()).some(isSame)) return true
  if ((await ownPurchases()).some(({ order }) => isSame(order) && !isGivenUp(order))) {
    ToastCustom(NOT_VERIFIED, 2000)
    throw { code: -1, msg: NOT_VERIFIED }
  }

  const inDoubt = (await ownOrders()).filter(
    (order) =>
      order.service !== 'appStore' &&
      ['opened', 'reported'].includes(order.state) &&
      isSame(order) &&
      !isGivenUp(order),
  )
  const unheard = inDoubt.filter(({ state }) => state === 'opened')
  const isReported = unheard.length < inDoubt.length
  const states =
    isReported || unheard.length === 0 ? [] : await withQueryToast(Promise.all(unheard.map(fetchPayStatus)))
  if (!isCurrent(session)) throw LEFT

  for (const [index, order] of unheard.entries()) settleOrder(order, states[index])
  if (states.includes('SUCCESS')) return true
  // The pay service has just reported that nobody pays: it mustn't open again by itself.
  if (unheard.some(({ state }) => state === 'unpaid')) throw CANCELLED
  // The pay service may have reported a result during the poll.
  const isUnknown = ({ state }: OpenOrder, index: number) => state === 'reported' || !states[index]
  if (isReported || unheard.some(isUnknown)) {
    ToastCustom(CHECKING.msg, 2000)
    throw CHECKING
  }
  for (const order of unheard) changeOrder(order, { state: 'unpaid' })
  if (isMembership(goodsId)) await checkMembership(isRenewal, isOnTop)
  return false
}

/** WeChat's and Alipay's responses follow the app's return to the front. */
const LATEST_RESPONSE = 1000
const INTERVAL = 15_000

/** Asks about open orders once the account has loaded, and whenever the app comes back to the front. */
export function useOpenOrders() {
  const { user_id } = useAppSelector(selectUserInfo)
  const isInFront = useAppSelector(selectAppState) === 'active'
  useEffect(() => {
    if (!user_id || !isInFront) return
    // A payment under way asks for itself.
    const ask = (isRetry: boolean) => void (isPaying() || askOpenOrders(isRetry).catch(() => {}))
    const first = setTimeout(ask, LATEST_RESPONSE, false)
    const others = setInterval(ask, INTERVAL, true)
    const stopListening = onRecovery(() => ask(false))
    return () => {
      stopListening()
      clearTimeout(first)
      clearInterval(others)
    }
  }, [user_id, isInFront])
}
