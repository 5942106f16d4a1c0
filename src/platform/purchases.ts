import { hostModule } from './hostModule'

/** A purchase that Apple took the money for. */
export type Purchase = { receiptData: string; transactionIdentifier: string }

type InAppPurchase = {
  iapUnverifyOrdersArray: () => Promise<Purchase[]>
  removePurchase: (purchase: Purchase) => void
  addTransactionObserverWithCallback: (callback: (event: unknown, purchase: Purchase) => void) => void
}

const store = () => hostModule<InAppPurchase>('InAppPurchase')

/** Purchases whose receipts were never verified; they stay in the phone's queue until they are removed. */
export const unverifiedPurchases = async () => (await store()?.iapUnverifyOrdersArray?.()) ?? []
export const removePurchase = (purchase: Purchase) => store()?.removePurchase?.(purchase)
export const onPurchase = (listener: (event: unknown, purchase: Purchase) => void) =>
  store()?.addTransactionObserverWithCallback?.(listener)
