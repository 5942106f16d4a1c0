import { serverTime } from '@/core/session/serverDay'
import { NothingStored, storage } from '@/core/storage'
import { accountId, selectVipTime, store } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { DAY, HOUR } from '@/core/utils/time'
import { ORDER_LIFE } from './orders'

/** An order that may still be paid, or that was paid lately. */
export type Order = {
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
   * - opened: the pay service has opened, and not reported how it ended. The user may have paid, and the app was killed.
   * - reported: the pay service has called it paid.
   * - unpaid: cancelled, failed, or still open after the next press has polled. It can still be paid, but blocks nothing.
   * - shown: a QR code or a link, for somebody else to pay.
   * - paid: the server has called it paid, which is final.
   */
  state: 'opened' | 'reported' | 'unpaid' | 'shown' | 'paid'
  /** The membership's rest in ms when it was placed. A longer one shows that the server has granted what was paid. */
  vipTime?: number
  /** Somebody else has paid it, by its QR code or link. */
  isByOther?: boolean
  /** A page has shown that it is paid. */
  isSeen?: boolean
  /** The server has granted what was paid. */
  isGranted?: boolean
}

/** An order from the future was placed while the server's time wasn't known. It counts as old, too. */
export const ageOf = ({ at }: Order, now = serverTime()) => Math.abs(now - at)

/** The server has had a day to call it paid. It is still asked about, but blocks no further sale. */
export const isGivenUp = (order: Order, now?: number) => ageOf(order, now) > DAY

/** These may prove paid at any moment, without a sign to the app. A poll may have ended before the server knew. */
export const isLive = (order: Order, now?: number) =>
  ageOf(order, now) < (order.state === 'reported' ? DAY : ORDER_LIFE)

/** After so long, an order is forgotten: one that the server neither calls paid nor closes, or one that is paid. */
const MEMORY = { opened: 30 * DAY, reported: 30 * DAY, unpaid: DAY, shown: DAY, paid: HOUR }
export const isForgotten = (order: Order, now?: number) => ageOf(order, now) > MEMORY[order.state]

const KEY = 'openOrders'

let orders: Order[] = []
let loading: Promise<void> | undefined

const save = () => storage.save({ key: KEY, data: orders, expires: null })

async function load() {
  try {
    const stored = listOf(await storage.load<Order[]>({ key: KEY }))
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
 * The orders of every account on this device, newest first. Rejects while the storage can't be read: without them, a paid
 * order would be sold again.
 */
export async function allOrders() {
  loading ??= load()
  await loading
  return orders
}

/** Finds an order among those that have been loaded. */
export const findOrder = (number: string) => orders.find((order) => order.number === number)

const isOwn = ({ account }: Order) => account === accountId()

/** All of the account's orders. */
export const ownOrders = async () => (await allOrders()).filter(isOwn)

/** The account's open orders: those that aren't known to be paid. */
export const openOrders = async () => (await ownOrders()).filter(({ state }) => state !== 'paid')

/** The account's paid orders that no page has shown yet, among those that have been loaded. */
export const unseenOrders = () => orders.filter((order) => order.state === 'paid' && !order.isSeen && isOwn(order))

/** Resolves once the order is stored, so that it outlasts the app while the pay service is in front. */
export async function addOrder(fields: Omit<Order, 'account' | 'at'> & Partial<Order>) {
  const vipTime = selectVipTime(store.getState())
  const order: Order = { account: accountId(), at: serverTime(), vipTime, ...fields }
  await allOrders()
  orders = [order, ...orders]
  await save()
  return order
}

/** What the server has called paid stays paid, though the pay service may report on it later. */
export async function changeOrder(order: Order, fields: Partial<Order>) {
  Object.assign(order, fields, order.state === 'paid' && { state: order.state })
  await save()
}

export async function dropOrder(isDropped: (order: Order) => boolean) {
  await allOrders()
  const kept = orders.filter((order) => !isDropped(order))
  if (kept.length === orders.length) return
  orders = kept
  await save()
}
