import type { InAppPurchase, Purchase } from '../purchases'
import type { PayEnding } from './cashier'

const ERRORS = { cancelled: '您已取消购买', failed: '无法连接到 App Store' }

/** Unverified purchases outlast a restart, as they do on an iPhone. */
const QUEUE = 'phone/purchases'
const loadQueue = (): Purchase[] => JSON.parse(localStorage.getItem(QUEUE) ?? '[]')
const saveQueue = (queue: Purchase[]) => localStorage.setItem(QUEUE, JSON.stringify(queue))

export const newAppStore = () => ({
  /** The outcome of the next purchase. Resets to "paid" afterwards. */
  nextPay: 'paid' as Exclude<PayEnding, 'closed' | 'unconfirmed'>,
  /** The store sells every product but these. */
  unknownProducts: [] as string[],
})

/**
 * A fake of Apple's in-app purchase module, driven by the given state. A receipt contains its product id. As on an
 * iPhone, the observer hears of every purchase, also of those that a purchase call gets, and a product with an unfinished
 * purchase isn't sold again: that purchase is handed out, whoever is logged in to the app.
 */
export function playAppStore(appStore: ReturnType<typeof newAppStore>): InAppPurchase {
  let observer: Parameters<InAppPurchase['addTransactionObserverWithCallback']>[0] = () => {}
  return {
    loadProducts(identifiers, callback) {
      const known = identifiers.filter((identifier) => !appStore.unknownProducts.includes(identifier))
      callback(
        null,
        known.map((identifier) => ({ identifier })),
      )
    },
    purchaseProduct(identifier, callback) {
      const ending = appStore.nextPay
      appStore.nextPay = 'paid'
      if (ending === 'unanswered') return
      if (ending === 'cancelled' || ending === 'failed') {
        observer({ state: 'failed' })
        return callback(ERRORS[ending])
      }
      const receiptData = `receipt-${identifier}`
      const unfinished = loadQueue().find((other) => other.receiptData === receiptData)
      const purchase = unfinished ?? { receiptData, transactionIdentifier: `${Date.now()}-${Math.random()}` }
      if (!unfinished) saveQueue([...loadQueue(), purchase])
      if (ending === 'unheard') return
      observer({ state: 'purchased' }, purchase)
      callback(null, purchase)
    },
    removePurchase: ({ transactionIdentifier }) =>
      saveQueue(loadQueue().filter((other) => other.transactionIdentifier !== transactionIdentifier)),
    iapUnverifyOrdersArray: loadQueue(),
    addTransactionObserverWithCallback(callback) {
      observer = callback
    },
  }
}
