import { serverTime } from '@/core/session/serverDay'
import { NothingStored, storage } from '@/core/storage'
import { store } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { ORDER_LIFE } from './orders'

/** An order that the server has neither closed nor called paid, or whose payment no page has shown yet. */
export type OpenOrder = {
  /** The `user_id` of who placed it. */
  account: string
  service: 'wechat' | 'alipay' | 'appStore'
  /** The server's order number. For the App Store its transaction id, empty until the purchase has arrived. */
  number: string
  /** "vip_buy_9", "class_buy_2010", or the App Store's product id. */
  goodsId: string
  /** When it was placed, or called paid, in ms of the server's time. */
  at: number
  /**
   * - opened: the pay service has not reported how it ended. The user may have paid, and the app was killed.
   * - reported: the pay service has called it paid.
   * - unpaid: cancelled or failed. It can still be paid, but blocks nothing.
   * - shown: a QR code, for somebody else to pay.
   * - paid: the server has called it paid. It is kept until a page has shown that.
   */
  state: 'opened' | 'reported' | 'unpaid' | 'shown' | 'paid'
}

const HOUR = 60 * 60 * 1000
const DAY = 24 * HOUR

/** An order from the future was placed while the server's time wasn't known. It counts as old, too. */
const ageOf = ({ at }: OpenOrder) => Math.abs(serverTime() - at)

/** The server has had a day to call it paid. It is still asked about, but blocks no further sale. */
export const isGivenUp = (order: OpenOrder) => ageOf(order) > DAY

/** These may prove paid at any moment, without a sign to the app. */
export const isLive = (order: OpenOrder) =>
  order.state !== 'unpaid' && ageOf(order) < (order.state === 'reported' ? DAY : ORDER_LIFE)

/**
 * After so long, an order that the server neither calls paid nor closes is forgotten. For an hour, who presses to pay may
 * not know that an earlier payment has worked.
 */
const MEMORY = { opened: 30 * DAY, reported: 30 * DAY, unpaid: DAY, shown: DAY, paid: HOUR }
export const isForgotten = (order: OpenOrder) => ageOf(order) > MEMORY[order.state]

const KEY = 'openOrders'

let orders: OpenOrder[] = []
let loading: Promise<void> | undefined

const save = () => storage.save({ key: KEY, data: orders, expires: null })

async function load() {
  try {
    const stored = listOf(await storage.load<OpenOrder[]>({ key: KEY }))
    // Nobody asks about a paid order any more.
    orders = stored.filter((order) => order.state !== 'paid' || !isForgotten(order))
  } catch (failure) {
    // What isn't JSON will never be readable.
    if (failure instanceof NothingStored || failure instanceof SyntaxError) return
    loading = undefined
    throw failure
  }
}

/**
 * The open orders of every account on this device, newest first. Rejects while the storage can't be read: without them,
 * a paid order would be sold again.
 */
export async function allOrders() {
  loading ??= load()
  await loading
  return orders
}

/** Finds an order among those that have been loaded. */
export const findOrder = (number: string) => orders.find((order) => order.number === number)

/** Empty until the account has loaded, which is later than the login. */
export const accountId = () => String(store.getState().user.userInfo.user_id)

const ordersOf = async (account: string) => (await allOrders()).filter((order) => order.account === account)

/** The account's orders that aren't known to be paid. */
export const ownOrders = async () => (await ordersOf(accountId())).filter(({ state }) => state !== 'paid')

/** The account's paid orders that no page has shown yet. */
export const unseenOrders = async () => (await ordersOf(accountId())).filter(({ state }) => state === 'paid')

/** Resolves once the order is stored, so that it outlasts the app while the pay service is in front. */
export async function addOrder(fields: Omit<OpenOrder, 'account' | 'at'> & Partial<OpenOrder>) {
  const order: OpenOrder = { account: accountId(), at: serverTime(), ...fields }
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
  await allOrders()
  const kept = orders.filter((order) => !isDropped(order))
  if (kept.length === orders.length) return
  orders = kept
  await save()
}
