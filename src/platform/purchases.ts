import { hostModule } from './hostModule'

/** A paid App Store purchase. */
export type Purchase = { receiptData: string; transactionIdentifier: string }

type Product = { identifier: string }

export type InAppPurchase = {
  loadProducts: (identifiers: string[], callback: (error: unknown, products?: Product[]) => void) => void
  purchaseProduct: (identifier: string, callback: (error?: string | null, purchase?: Purchase) => void) => void
  /** A constant of the module: what its queue held when the app started. */
  iapUnverifyOrdersArray: Purchase[]
  removePurchase: (purchase: Purchase) => void
  addTransactionObserverWithCallback: (callback: (event: unknown, purchase?: Purchase) => void) => void
}

const store = () => hostModule<InAppPurchase>('InAppPurchase')

/** Purchases whose receipts were never verified; they stay in the phone's queue until they are removed. */
export const unverifiedPurchases = () => store()?.iapUnverifyOrdersArray
export const removePurchase = (purchase: Purchase) => store()?.removePurchase?.(purchase)
export const onPurchase = (listener: (event: unknown, purchase?: Purchase) => void) =>
  store()?.addTransactionObserverWithCallback?.(listener)

const NO_STORE = '无法连接到 App Store'

/** Loads the products with these identifiers. Those that the App Store doesn't sell are left out. */
export const loadProducts = (identifiers: string[]) =>
  new Promise<Product[]>((resolve, reject) => {
    const module = store()
    if (!module?.loadProducts) return reject(new Error(NO_STORE))
    module.loadProducts(identifiers, (error, products = []) => (error ? reject(error) : resolve(products)))
  })

/** Rejects with the store's error text as the message, also when the user cancels. */
export const purchaseProduct = (identifier: string) =>
  new Promise<Purchase>((resolve, reject) => {
    const module = store()
    if (!module?.purchaseProduct) return reject(new Error(NO_STORE))
    module.purchaseProduct(identifier, (error, purchase) =>
      error || !purchase ? reject(new Error(error || NO_STORE)) : resolve(purchase),
    )
  })
