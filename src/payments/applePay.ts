import { applePayApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { listOf } from '@/core/utils/safe'
import { loadProducts, type Purchase, purchaseProduct, removePurchase } from '@/platform/purchases'
import { PAID, type PayResult } from './payResult'

const NO_PRODUCTS = '获取支付信息失败，请稍后重试'

type Sellable = { apple_identifier?: string; apple_price?: number }

/** The packages that the App Store can sell, in their order, each copied with its `apple_price` as its `price`. */
export async function loadAppIapInfos<Package extends Sellable>(identifiers: string[], packages: Package[]) {
  const products = listOf(await loadProducts(identifiers).catch(() => []))
  if (products.length === 0) {
    ToastCustom(NO_PRODUCTS, 3000)
    throw NO_PRODUCTS
  }
  return packages
    .filter(({ apple_identifier }) => products.some(({ identifier }) => identifier === apple_identifier))
    .map((one) => ({ ...one, price: one.apple_price || 0 }))
}

/** A purchase whose receipt the server doesn't accept stays in the phone's queue, for the next start. */
export async function verifyPurchase(purchase: Purchase) {
  try {
    await applePayApi.verifyReceipt({
      transaction_identifier: purchase.transactionIdentifier,
      receipt_data: purchase.receiptData,
    })
  } catch (failure) {
    ToastCustom('数据校验失败，请联系客服处理', 2000)
    throw failure
  }
  removePurchase(purchase)
}

/** Buys a product in the App Store. A cancelled purchase is a failure like any other. */
export async function startApplePay(productId: string): Promise<PayResult> {
  const purchase = await purchaseProduct(productId).catch(({ message }: Error) => {
    ToastCustom(message, 2000)
    throw { code: -1, msg: message }
  })
  await verifyPurchase(purchase).catch((msg) => Promise.reject({ code: -1, msg }))
  ToastCustom(PAID.msg, 2000)
  return PAID
}
