import { topScreenCheck } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { accountId } from '@/core/store'
import { listOf, textOf } from '@/core/utils/safe'
import { loadProducts } from '@/platform/purchases'
import { noteSale, type Seller } from './afterPayment'
import { onePayment } from './onePayment'
import { finishEarlierSale } from './openOrders'
import { addOrder, dropOrder } from './orderBook'
import { LEFT, PAID, type PayResult, UNVERIFIED } from './payResult'
import { buy, endCall, verifyPurchase } from './purchases'

export const NO_INFO = '获取支付信息失败，请稍后重试'

type Sellable = { apple_identifier?: string; apple_price?: number }

/**
 * The packages that the App Store can sell, in their order, each copied with its `apple_price` as its `price`. Rejects
 * with `NO_INFO` if there are none. The caller shows that, because a page may repeat this in the background.
 */
export async function loadAppIapInfos<Package extends Sellable>(identifiers: string[], packages: Package[]) {
  const products = listOf(await loadProducts(identifiers).catch(() => []))
  if (products.length === 0) throw NO_INFO
  return packages
    .filter(({ apple_identifier }) => products.some(({ identifier }) => identifier === apple_identifier))
    .map((one) => ({ ...one, price: one.apple_price || 0 }))
}

/**
 * Buys a product in the App Store, and has the server verify the receipt. A cancelled purchase is a failure like any
 * other.
 */
export function startApplePay(identifier: string | undefined, seller?: Seller): Promise<PayResult> {
  const productId = textOf(identifier)
  const session = currentSession()
  const sale = { ...seller, isOnTop: topScreenCheck() }
  const fail = (msg: unknown, text: string) => {
    if (isCurrent(session)) ToastCustom(text, 2000)
    return { code: -1, msg }
  }

  return onePayment(productId, async (patiently) => {
    const isPaid = await finishEarlierSale(productId, sale).catch((failure) => {
      // Only an unreadable order book has told the user nothing yet.
      throw failure instanceof Error ? fail(failure.message, NO_INFO) : failure
    })
    if (isPaid) return PAID
    if (!isCurrent(session) || !sale.isOnTop()) throw LEFT
    // The newest call stands for all that the App Store has left unanswered.
    await dropOrder((order) => order.service === 'appStore' && !order.number && order.account === accountId())
    const order = await addOrder({ service: 'appStore', goodsId: productId, number: '', state: 'opened' })
    try {
      const purchase = await patiently(buy(order)).catch(({ message }: Error) => Promise.reject(fail(message, message)))
      // Another account is logged in: the purchase waits for the one that began it.
      if (!isCurrent(session)) throw LEFT
      noteSale(purchase.transactionIdentifier, sale)
      await verifyPurchase(purchase).catch((failure) => Promise.reject(fail(failure, UNVERIFIED.msg)))
      return PAID
    } finally {
      endCall(order)
      // Nothing was sold, or an earlier purchase was handed out.
      if (!order.number) dropOrder((one) => one === order)
    }
  })
}
