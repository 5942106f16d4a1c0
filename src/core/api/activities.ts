import { get, post, put, withFields } from './endpoint'
import type { OrNone } from './records'

/** A time-limited membership offer. `status`: below 100 open, from 100 bought, 255 bought and its gifts claimed. */
export type VipActivityInfo = {
  status: number
  end_timestamp: number
  /** In cents. */
  price: number
  vip_id: number
  award_list: { frame: string; icon: string; count: number; name: string }[]
}

/** A membership package of a promotion; prices are in cents. */
export type PromotionPackage = {
  id: number
  name: string
  alias: string
  desc: string
  discounted_price: number | string
  /** Set for an auto-renewing package. */
  alipay_sign_price?: number | string
}

type Promotion = { detail_list?: PromotionPackage[] }

export const vipActivityApi = {
  getVipActivityInfo: withFields(
    get('activities/activity/vip_info')<OrNone<VipActivityInfo>, { act_type?: number | string }>,
    (act_type?: number | string) => ({ act_type }),
  ),
  receiveVipReward: (act_type: number | string) => put('activities/activity/vip_info')<void>({ act_type }),
}

type Experiment = { user_id: string; semester: number; publisher: number; ctrl_name?: string; app_ver: string }

export const activitiesApi = {
  getAbtest: withFields(
    post('ai/abtest/control')<{ data: { controls: { name: string; value: string }[] } }, Experiment>,
    ({ ctrl_name = 'course', ...user }: Experiment) => ({ ...user, ctrl_name }),
  ),
  getPenny: get('activities/penny')<Promotion>,
  getDoubleDiscount: get('activities/double_discount')<Promotion>,
}
