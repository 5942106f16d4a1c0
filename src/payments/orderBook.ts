import { loadOr, storage } from '@/core/storage'
import { store } from '@/core/store'
import { listOf } from '@/core/utils/safe'

/** An order that was placed, and that the server has neither called paid nor closed yet. */
export type OpenOrder = {
  /** The `user_id` of who placed it. */
  account: string
  service: 'wechat' | 'alipay' | 'appStore'
  /** The server's order number. For the App Store its transaction id, empty until the purchase has arrived. */
  number: string
  /** "vip_buy_9", "class_buy_2010", or the App Store's product id. */
  goodsId: string
  /** When it was placed, in ms. */
  at: number
  /**
   * - opened: the pay service has not reported how it ended. The user may have paid, and the app was killed.
   * - reported: the pay service has called it paid.
   * - unpaid: cancelled or failed. It can still be paid, but blocks nothing.
   * - shown: a QR code, for somebody else to pay.
   */
  state: 'opened' | 'reported' | 'unpaid' | 'shown'
}

const KEY = 'openOrders'

let orders: OpenOrder[] = []
let loading: Promise<void> | undefined

const save = () => storage.save({ key: KEY, data: orders, expires: null })

/** The open orders of every account on this device, newest first. */
export async function allOrders() {
  loading ??= loadOr<OpenOrder[]>(KEY, []).then((stored) => {
    orders = [...orders, ...listOf(stored)]
  })
  await loading
  return orders
}

/** Empty until the account has loaded, which is later than the login. */
export const accountId = () => String(store.getState().user.userInfo.user_id)

export const ownOrders = async () => (await allOrders()).filter(({ account }) => account === accountId())

/** Resolves once the order is stored, so that it outlasts the app while the pay service is in front. */
export async function addOrder(fields: Omit<OpenOrder, 'account' | 'at'> & { account?: string }) {
  const order: OpenOrder = { account: accountId(), at: Date.now(), ...fields }
  await allOrders()
  orders = [order, ...orders]
  await save()
  return order
}

export async function changeOrder(order: OpenOrder, fields: Partial<OpenOrder>) {
  Object.assign(order, fields)
  await save()
}

export async function dropOrder(isDropped: (order: OpenOrder) => boolean) {
  const kept = (await allOrders()).filter((order) => !isDropped(order))
  if (kept.length === orders.length) return
  orders = kept
  await save()
}
