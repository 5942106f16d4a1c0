import { activitiesApi, couponApi, membershipApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { send } from '@/core/session/send'
import { updateInfoAfterPay } from './membershipState'
import { LEFT } from './payResult'

/**
 * Has the server place an order, and waits as long as for whatever spends: an order whose response is given up would
 * hold its coupon, and nobody could pay it. After a refusal, what is on sale reloads: a price may have changed since the
 * page opened, and another device may have used the coupon or bought the course.
 */
export async function sendOrder<Answer>(request: () => Promise<Answer>) {
  const sent = await send(request)
  if (sent.end === 'granted') return sent.answer
  if (sent.end === 'late') throw LEFT
  if (sent.end === 'unanswered') throw new Error('No response to the order')
  const { getPenny, getDoubleDiscount } = activitiesApi
  refetch(membershipApi.getPackages, couponApi.getCouponList, getPenny, getDoubleDiscount)
  updateInfoAfterPay()
  throw sent.failure
}
