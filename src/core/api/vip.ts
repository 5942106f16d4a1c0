import * as http from '@/core/api/http'
import { get, post } from './endpoint'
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

export const vipApi = {
  isVip: get<VipInfo, Record<string, unknown>>('vip/user_vip_info'),
  getVipInfo: get<VipInfo, Record<string, unknown>>('vip/user_vip_info'),
  redeemCodeVip: post<void, { redeem_code: string }>('vip/redeem_code'),
  getPlan: get<OrNone<{ data: StudyPlan }>, { dayid?: number }>('ai/plan'),
  planFeedback: post<void, { dayid?: number; results?: (PlanTask & { finish_num: number })[] }>('ai/plan_feedback'),
  getWrongHistory: ({ dayid }: { dayid?: number } = {}) =>
    http.get<{ done: unknown[] }>('vip/wrong_task', { day_id: dayid }),
}
