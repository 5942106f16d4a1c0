import { applePayApi } from '@/core/api'
import { sendSentryWithScope } from '@/core/crashReports'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import { accountId } from '@/core/store'
import { isDue, noteSuccess, waitAfterFailure } from '@/core/utils/backoff'
import { listOf } from '@/core/utils/safe'
import { onPurchase, type Purchase, purchaseProduct, removePurchase, unverifiedPurchases } from '@/platform/purchases'
import { afterPayment } from './afterPayment'
import { addOrder, allOrders, changeOrder, isGivenUp, type Order } from './orderBook'
import { UNVERIFIED } from './payResult'

const OTHER_ACCOUNT = '请登录当时购买的账号，完成这笔购买'

type Unverified = {
  purchase: Purchase
  /** For crash reporting: no purchase call was waiting for it. */
  lost?: { title: string; errMsg: string }
  /** The server has refused the receipt, so only the user's next press or return asks again. */
  isRefused?: boolean
}

/** Purchases of this run without a verified receipt, by transaction id. The phone's queue keeps them over a restart. */
const unverified = new Map<string, Unverified>()

/** The purchase calls that wait for the App Store. */
const calls = new Map<Order, (purchase: Purchase) => void>()

/** Receipt checks under way or passed, by transaction id. */
const checks = new Map<string, Promise<void>>()

/** A purchase names neither account nor product. This finds the order that it belongs to, and writes its id there. */
async function orderFor({ transactionIdentifier: number }: Purchase, caller?: Order) {
  const orders = await allOrders()
  const known = orders.find((order) => order.number === number)
  if (known) return known
  if (caller && (caller.number || !orders.includes(caller))) return addOrder({ ...caller, number, state: 'reported' })
  const unfilled = orders.filter((order) => order.service === 'appStore' && !order.number)
  const order = caller ?? unfilled.find((one) => calls.has(one)) ?? unfilled[0]
  if (order) changeOrder(order, { number, state: 'reported' })
  return order
}

/** Buys the order's product. Resolves as soon as the store's callback or its observer delivers the purchase. */
export function buy(order: Order) {
  const purchase = new Promise<Purchase>((resolve, reject) => {
    calls.set(order, resolve)
    purchaseProduct(order.goodsId)
      .then(async (answer) => {
        const { account } = (await orderFor(answer, order)) ?? order
        // Instead of selling a product again, the App Store hands out its unfinished purchase, whoever made that.
        if (account && account !== order.account) throw new Error(OTHER_ACCOUNT)
        resolve(answer)
      })
      .catch(reject)
  })
  return purchase.then((answer) => {
    unverified.set(answer.transactionIdentifier, { purchase: answer })
    return answer
  })
}

export const endCall = (order: Order) => void calls.delete(order)

async function checkReceipt(purchase: Purchase, thanks?: string) {
  const { transactionIdentifier: number, receiptData } = purchase
  let request: Promise<unknown> | undefined
  const { end } = await send(() => {
    request = applePayApi.verifyReceipt({ transaction_identifier: number, receipt_data: receiptData })
    return request
  })
  if (end === 'refused') unverified.set(number, { purchase, isRefused: true })
  // Callers get the failure as the client gave it.
  await request
  // A gateway's page, or another account by now: the purchase stays, and is verified once more for its own.
  if (end !== 'granted') throw new Error('The receipt check has no answer')
  removePurchase(purchase)
  unverified.delete(number)
  afterPayment(number, thanks)
}

/** Has the server verify a receipt and grant what was bought, once for each transaction. Rejects if it doesn't. */
export function verifyPurchase(purchase: Purchase, thanks?: string) {
  const number = purchase.transactionIdentifier
  const check = checks.get(number) ?? checkReceipt(purchase, thanks)
  checks.set(number, check)
  check.catch(() => checks.delete(number))
  return check
}

/** The purchases that wait for their receipt check, with their orders, as far as they are this account's. */
export async function ownPurchases() {
  const own: { purchase: Purchase; order: Order }[] = []
  for (const [number, { purchase }] of unverified) {
    const account = accountId()
    if (!account) break
    const known = (await allOrders()).find((order) => order.number === number && order.account)
    // An older version of the app kept no orders, and a visitor has no account: it goes to the account that is there.
    const order = known ?? (await addOrder({ service: 'appStore', goodsId: '', number, account, state: 'reported' }))
    if (order.account === accountId() && !calls.has(order)) own.push({ purchase, order })
  }
  return own
}

/**
 * Verifies this account's waiting purchases. A retry leaves out those that only the user's next press or return asks about.
 */
export async function verifyPurchases(isRetry = false) {
  const session = currentSession()
  const checked = (await ownPurchases()).map(async ({ purchase, order }) => {
    const waiting = unverified.get(order.number)
    if (!waiting || !isCurrent(session) || (isRetry && (waiting.isRefused || isGivenUp(order) || !isDue(order)))) return
    const { lost } = waiting
    waiting.lost = undefined
    if (lost) sendSentryWithScope(new Error(lost.title), (scope) => scope.setExtra('errMsg', lost.errMsg))
    await verifyPurchase(purchase, '漏单重试成功').then(
      () => noteSuccess(order),
      () => {
        if (isRetry) waitAfterFailure(order)
        // Later attempts are silent, unless the user presses to pay.
        if (lost && isCurrent(session) && !isGivenUp(order)) ToastCustom(UNVERIFIED.msg, 2000)
      },
    )
  })
  await Promise.all(checked)
}

async function arrived(purchase: Purchase | undefined, title: string, errMsg: string) {
  const number = purchase?.transactionIdentifier
  if (!number || checks.has(number)) return
  // Without the order book, the purchase waits until that can be read.
  const order = await orderFor(purchase).catch(() => undefined)
  const answer = order && calls.get(order)
  if (answer) return answer(purchase)
  if (!unverified.has(number)) unverified.set(number, { purchase, lost: { title, errMsg } })
  await verifyPurchases().catch(() => {})
}

/** Collects the purchases that the queue held at the start, and those that the App Store's observer reports later. */
export function watchPurchases() {
  onPurchase((event, purchase) => void arrived(purchase, '漏单二', JSON.stringify(event) ?? ''))
  for (const purchase of listOf(unverifiedPurchases())) arrived(purchase, '漏单一', '')
}
