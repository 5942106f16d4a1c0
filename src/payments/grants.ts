import { delay } from 'es-toolkit/promise/delay'
import { courseCatalogueApi } from '@/core/api'
import { actionEnded } from '@/core/api/cache'
import { withoutShared } from '@/core/api/shared'
import { withoutToasts } from '@/core/session/client'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { selectVipTime, store } from '@/core/store'
import { membership } from '@/core/user/userLoader'
import { listOf } from '@/core/utils/safe'
import { MINUTE } from '@/core/utils/time'
import { updateInfoAfterPay } from './membershipState'
import { changeOrder, type Order, ownOrders } from './orderBook'
import { courseGoodsId, isMembership } from './orders'
import { isOnItsWay } from './saleDecision'

/** The pauses between the queries of the first half minute, in ms. One a minute follows. */
const PAUSES = [2000, 3000, 5000, 10_000, 10_000]

async function ownsCourse(goodsId: string) {
  const bought = await withoutToasts(() => withoutShared(courseCatalogueApi.getBoughtCourseList)).catch(() => undefined)
  const packs = bought && 'bought_course_packs' in bought ? listOf(bought.bought_course_packs) : []
  return packs.some(({ class_id }) => courseGoodsId(class_id) === goodsId)
}

const isLonger = ({ vipTime = 0 }: Order) => selectVipTime(store.getState()) > vipTime

/** Asks whether the server has granted what an order has paid for, and notes that in the order book. */
export async function checkGrant(order: Order) {
  const hasCome = isMembership(order.goodsId)
    ? isLonger(order) || ((await withoutToasts(membership.reload)) && isLonger(order))
    : await ownsCourse(order.goodsId)
  if (hasCome) changeOrder(order, { isGranted: true })
  return hasCome
}

/**
 * The server may grant a membership or a course some time after it has called the order paid. Asks until it has come, and
 * reloads what depends on it.
 */
export async function awaitGrant(order: Order) {
  const session = currentSession()
  for (let query = 0; isOnItsWay(order); query++) {
    await delay(PAUSES[query] ?? MINUTE)
    if (!isCurrent(session)) return
    const wasKnown = isMembership(order.goodsId) && isLonger(order)
    const hasCome = await checkGrant(order)
    if (wasKnown || !isCurrent(session)) return
    if (hasCome) {
      actionEnded()
      return updateInfoAfterPay()
    }
  }
}

/** For an account that has just loaded: it may have paid in an earlier run. */
export const awaitGrants = async () => (await ownOrders()).forEach(awaitGrant)
