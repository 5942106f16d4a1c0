import { get, post, withFields } from './endpoint'
import type { GradePosition, OrNone } from './records'

export type VipInfo = {
  /** Membership left, in ms: above 0 for a member. */
  expiration: number | string
  name: string
  /** The right with id 1 is the higher membership. */
  rights?: { id: number }[]
  /** Coin balance. */
  tvc?: number
}

/** A task of a plan's day: 1 practice of a knowledge point, 2 wrong questions, 3 a test. */
type PlanTask = { type: number; name: string; percent: number }
export type StudyPlan = GradePosition & { days: { dayid: number; tasks: PlanTask[] }[] }

const getVipInfo = get('vip/user_vip_info')<VipInfo, Record<string, unknown>>

/** @public */
export const vipApi = {
  isVip: getVipInfo,
  getVipInfo,
  redeemCodeVip: post('vip/redeem_code')<void, { redeem_code: string }>,
  getPlan: get('ai/plan')<OrNone<{ data: StudyPlan }>, { dayid?: number }>,
  planFeedback: post('ai/plan_feedback')<void, { dayid?: number; results?: (PlanTask & { finish_num: number })[] }>,
  getWrongHistory: withFields(
    get('vip/wrong_task')<{ done: unknown[] }, { day_id?: number }>,
    ({ dayid }: { dayid?: number } = {}) => ({ day_id: dayid }),
  ),
}
