import * as http from '@/core/api/http'
import { get, getShared, post, put, withFields } from './endpoint'

export type GoodsRecord = {
  id: number
  title: string
  /** The picture of the exchange centre's tile; everywhere else it is `goodsImgNew`. */
  goodsImg: string
  goodsImgNew: string
  /** The price. */
  stars: number
  info: string
  convert_times: number
  changeCnt: number
  /** 0 membership or coins, 1 a physical good, 2 another. */
  goods_type: number
  /** The category; 1 is the free goods. */
  attr: number
  /** For free goods: `cnt` is how many were claimed today, `limit_pay` the daily limit. */
  cnt: number
  limit_pay: number
}

export type StarOrderRecord = {
  id: number
  title: string
  goodsImgNew: string
  /** In ISO form. */
  exchangeTime: string
  stars: number
  /** 1 once the good has been received. */
  state: number
  exchangeCode: string
}

/** The right to physical goods, which membership gives and friends' assists prolong. */
export type ExchangeRights = {
  invite_code: string
  /** Extra time earned through assists. */
  seconds: number
  assisted_times: number
  assist_list: string[]
}

export type PrizeItem = {
  id: number
  item_name: string
  icon: string
  count: number
  /** 6 for physical goods. */
  item_type: number
  item_label_type?: number
}

export type AwardGroup = {
  id: number
  /** 1 for everybody, 2 for members, 3 the wish prize. */
  reward_type: number
  /** Assist pass: 0 waiting, 1 received. Star pass: 100 claimable, 255 received. */
  receive_status: number
  award_list: PrizeItem[]
}

type AssistTier = { assist_count: number; assist_award: AwardGroup[] }
type StarLevel = { star_lv: number; star_award: AwardGroup[] }

/** `remain_time` is in seconds; 0 when the season has ended. */
export type AssistActiveInfo = {
  season_id: number
  remain_time: number
  annual_vip: boolean | number
  award_info_list: AssistTier[]
  is_special_show: AssistTier
}

export type StarActiveInfo = {
  remain_time: number
  lv: number
  experience: number
  experience_limit: number
  vip_status: boolean | number
  award_info_list: StarLevel[]
  /** `wish_choice_id` is above 0 once the wish prize has been claimed. */
  is_special_show: StarLevel & { wish_choice_id: number }
}

type GoodsConvertRecord = { user_name: string; good: string }

/** The assists left this month, and whether the account has earned the stars that assisting requires. */
type AssistQuota = { remain_assist_nums: number; star_limit_status: boolean | number }

export const starMallApi = {
  getMallList: getShared('starlight_mall/goods')<{ good_list: GoodsRecord[] }>,
  exChangeMall: (id: number, volume?: number) =>
    http.post<{ exchangeCode?: string }>(`starlight_mall/goods/${id}`, { volume }),
  getGoodChangeInfo: get('starlight_mall/goods_convert_infos')<{
    good_convert_list: GoodsConvertRecord[]
  }>,
  getOrderList: get('starlight_mall/goods_person_order')<{ order_list: StarOrderRecord[] }>,
  getAssistSeasonInfo: getShared('starlight_mall/assist_active_info')<AssistActiveInfo>,
  getExchangeRights: withFields(
    getShared('starlight_mall/goods_exchange_rights')<ExchangeRights, { season_id: number }>,
    (season_id: number) => ({ season_id }),
  ),
  /** Assists the friend who owns this invite code. */
  putExchangeRights: (code: string) => put('starlight_mall/goods_exchange_rights')<void>({ code }),
  getRemainAssistNums: get('starlight_mall/remain_assist_nums')<AssistQuota>,
  postAssistAward: (award_id_list: number[]) => post('starlight_mall/assist_award_receive')<void>({ award_id_list }),
  getStarActiveInfo: getShared('starlight_mall/star_active_info')<StarActiveInfo>,
  postStarAward: (award_id_list: number[], wish_choice?: Pick<PrizeItem, 'id' | 'count'>) =>
    post('starlight_mall/star_award_receive')<void>({ award_id_list, wish_choice }),
}
