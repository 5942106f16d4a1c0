import type { GoodsRecord, StarOrderRecord } from '../../src/core/api'
import { accountOf, accountState, DAY } from '../accountState'
import { type Call, type Family, refuse } from '../family'
import { giveMembership } from './vip'

const VIRTUAL = 2

const membershipGood = (id: number, days: number, stars: number) => ({
  id,
  days,
  stars,
  title: `${days}天会员`,
  info: '兑换后马上生效',
})
const goods = [membershipGood(1, 1, 100), membershipGood(2, 7, 600), membershipGood(3, 30, 2000)]

const ordersOf = accountState((): StarOrderRecord[] => [])

function exchange(call: Call, { days, stars, title }: (typeof goods)[number]) {
  const account = accountOf(call)
  if (account.stars < stars) refuse(400, 4000070, '星光值不足')
  account.stars -= stars
  giveMembership(account, { days }, call.now)
  const orders = ordersOf(account)
  const exchangeTime = new Date(call.now + DAY / 3).toISOString().slice(0, 19)
  orders.unshift({ id: orders.length + 1, title, stars, exchangeTime, goodsImgNew: '', state: 1, exchangeCode: '' })
  return { exchangeCode: '' }
}

const noSeason = { remain_time: 0, award_info_list: [] }
const noReward = () => refuse(400, 4000071, '没有可以领取的奖励')

export const starMallFamily: Family = {
  'GET starlight_mall/goods': (): { good_list: GoodsRecord[] } => ({
    good_list: goods.map(({ days, ...good }) => ({
      ...good,
      goodsImg: '',
      goodsImgNew: '',
      convert_times: 0,
      changeCnt: 0,
      goods_type: 0,
      attr: VIRTUAL,
      cnt: 0,
      limit_pay: 0,
    })),
  }),
  ...Object.fromEntries(goods.map((good) => [`POST starlight_mall/goods/${good.id}`, (call) => exchange(call, good)])),
  'GET starlight_mall/goods_convert_infos': () => ({ good_convert_list: [] }),
  'GET starlight_mall/goods_person_order': ({ account }) => ({ order_list: account ? ordersOf(account) : [] }),

  'GET starlight_mall/assist_active_info': () => ({
    ...noSeason,
    season_id: 0,
    annual_vip: false,
    is_special_show: { assist_count: 0, assist_award: [] },
  }),
  'GET starlight_mall/goods_exchange_rights': () => ({
    invite_code: '',
    seconds: 0,
    assisted_times: 0,
    assist_list: [],
  }),
  'PUT starlight_mall/goods_exchange_rights': () => refuse(400, 4000072, '没有找到这个助力码'),
  'GET starlight_mall/remain_assist_nums': () => ({ remain_assist_nums: 0, star_limit_status: false }),
  'POST starlight_mall/assist_award_receive': noReward,
  'GET starlight_mall/star_active_info': () => ({
    ...noSeason,
    lv: 0,
    experience: 0,
    experience_limit: 0,
    vip_status: false,
    is_special_show: { star_lv: 0, star_award: [], wish_choice_id: 0 },
  }),
  'POST starlight_mall/star_award_receive': noReward,

  'GET clocking/sign_in_info': () => ({ sign_type: 2, record_days: 0, reward_list: [] }),
  'POST clocking/receive_sign_info_reward': noReward,
}
