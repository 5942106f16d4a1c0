import { HOUR, MINUTE } from '@/core/utils/time'
import { ageOf, isGivenUp, isLive, type Order } from './orderBook'
import { isMembership, isSameSale } from './orders'

/** After a payment, the server may go on calling its order unpaid for so many ms. */
const LATEST_NEWS = MINUTE

/** After it has called an order paid, the server may take so many ms to grant what was bought. */
const LATEST_GRANT = 20 * MINUTE

/** The server has called it paid, and still has to grant what was bought. */
export const isOnItsWay = (order: Order, now?: number) =>
  order.state === 'paid' && !order.isGranted && ageOf(order, now) < LATEST_GRANT

/**
 * Somebody else has paid a membership, it is granted, and no page has shown that: who buys it again so many ms later means
 * it.
 */
const LATEST_SURPRISE = 5 * MINUTE

/** What a press to pay can do, the weightiest first. Only the last one sells. */
const decisions = [
  /** The page shows that an earlier order is paid. */
  'show',
  /** The user is told that the goods are paid, and will soon be there. */
  'sayGranting',
  /** The user is told that the receipt of a purchase in the App Store hasn't been verified. */
  'sayUnverified',
  /** The user is told that nobody knows yet whether an earlier order is paid. */
  'sayChecking',
  /** The app asks the server for some more seconds whether an earlier order is paid. */
  'poll',
  'sell',
] as const

export type Decision = (typeof decisions)[number]

/** What is known beside the account's orders when somebody presses to pay. */
export type Moment = {
  /** The server's time in ms. */
  now: number
  /** For how many ms the app has been in front. Before that, somebody may have paid in WeChat or Alipay. */
  inFrontFor: number
  /** The orders of which the server has just told nothing. */
  unanswered: Order[]
}

function decisionOf(order: Order, goodsId: string, { now, inFrontFor, unanswered }: Moment): Decision {
  switch (order.state) {
    case 'paid': {
      const latest = order.isByOther && order.isGranted && isMembership(goodsId) ? LATEST_SURPRISE : HOUR
      // Who chooses another membership than the one that was paid wants it.
      if (!order.isSeen && order.goodsId === goodsId && ageOf(order, now) < latest) return 'show'
      return isOnItsWay(order, now) ? 'sayGranting' : 'sell'
    }
    case 'reported':
      if (isGivenUp(order, now)) return 'sell'
      return order.service === 'appStore' ? 'sayUnverified' : 'sayChecking'
    case 'opened':
      if (isLive(order, now) && Math.min(ageOf(order, now), inFrontFor) < LATEST_NEWS) return 'poll'
      return unanswered.includes(order) && !isGivenUp(order, now) ? 'sayChecking' : 'sell'
    default:
      return 'sell'
  }
}

/**
 * Decides what a press to pay does, from the account's orders: what is paid already, or may be, isn't sold again. Paying
 * for a course twice charges twice, and so does paying for two memberships.
 */
export function decideSale(goodsId: string, orders: Order[], moment: Moment): Decision {
  const found = orders
    .filter((order) => isSameSale(order.goodsId, goodsId))
    .map((order) => decisionOf(order, goodsId, moment))
  return decisions.find((decision) => found.includes(decision)) ?? 'sell'
}
