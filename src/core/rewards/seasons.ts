import {
  type AssistActiveInfo,
  type AwardGroup,
  type PrizeItem,
  type StarActiveInfo,
  starMallApi,
  type TaskRecord,
  TaskStatus,
} from '@/core/api'
import { loadOr } from '@/core/storage'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Values of a group's `reward_type`. */
export const RewardType = { basic: 1, vip: 2, wish: 3 } as const

/** Fallback for a missing `remain_time`: the season is neither running nor ended. */
const UNKNOWN_TIME = -1

const groupsOf = (groups: AwardGroup[] | undefined) =>
  listOf(groups).map((group) => ({
    ...group,
    award_list: listOf(group.award_list).map((prize) => ({
      ...prize,
      item_name: textOf(prize.item_name),
      icon: textOf(prize.icon),
      count: numberOf(prize.count),
    })),
  }))

const tierOf = (tier?: Partial<AssistActiveInfo['is_special_show']>) => ({
  assist_count: numberOf(tier?.assist_count),
  assist_award: groupsOf(tier?.assist_award),
})

const levelOf = (level?: Partial<StarActiveInfo['award_info_list'][number]>) => ({
  star_lv: numberOf(level?.star_lv),
  star_award: groupsOf(level?.star_award),
})

/** A deep copy of the response, with defaults for missing lists and numbers. */
export const assistSeasonOf = (body: AssistActiveInfo): AssistActiveInfo => ({
  season_id: body.season_id,
  remain_time: numberOf(body.remain_time, UNKNOWN_TIME),
  annual_vip: Boolean(body.annual_vip),
  award_info_list: listOf(body.award_info_list).map(tierOf),
  is_special_show: tierOf(body.is_special_show),
})

export async function loadStarSeason(): Promise<StarActiveInfo> {
  const body = await starMallApi.getStarActiveInfo()
  const wishLevel: Partial<StarActiveInfo['is_special_show']> | undefined = body.is_special_show
  return {
    remain_time: numberOf(body.remain_time, UNKNOWN_TIME),
    lv: numberOf(body.lv),
    experience: numberOf(body.experience),
    experience_limit: numberOf(body.experience_limit),
    vip_status: Boolean(body.vip_status),
    award_info_list: listOf(body.award_info_list).map(levelOf),
    is_special_show: { ...levelOf(wishLevel), wish_choice_id: numberOf(wishLevel?.wish_choice_id) },
  }
}

/** What the two passes have in common: steps that open at a threshold, and how far the user has come. */
export type Pass = {
  steps: { threshold: number; groups: AwardGroup[] }[]
  reached: number
  hasVip: boolean
  /** The `receive_status` of a group that hasn't been claimed. */
  waitingStatus: number
}

export const assistPassOf = (season: AssistActiveInfo, assistCount: number): Pass => ({
  steps: season.award_info_list.map((tier) => ({ threshold: tier.assist_count, groups: tier.assist_award })),
  reached: assistCount,
  hasVip: Boolean(season.annual_vip),
  waitingStatus: 0,
})

export const starPassOf = (season: StarActiveInfo): Pass => ({
  steps: season.award_info_list.map((level) => ({ threshold: level.star_lv, groups: level.star_award })),
  reached: season.lv,
  hasVip: Boolean(season.vip_status),
  waitingStatus: 100,
})

/** The reward groups that can be claimed now, in order. Doesn't check whether the season is still running. */
export const claimableGroups = ({ steps, reached, hasVip, waitingStatus }: Pass) =>
  steps
    .filter(({ threshold }) => threshold <= reached)
    .flatMap(({ groups }) => groups)
    .filter((group) => group.receive_status === waitingStatus && (hasVip || group.reward_type === RewardType.basic))

export const isActivityTaskClaimable = ({ complete_times, times, status }: TaskRecord) =>
  times !== undefined && complete_times === times && status < TaskStatus.claimed

export const WISH_KEY = 'WISHPEIZE'

/** This season's prize for the wish stored on the device; undefined if the season doesn't offer it. */
export async function loadStoredWish(season: StarActiveInfo) {
  const stored = await loadOr<Partial<PrizeItem> | undefined>(WISH_KEY, undefined)
  if (stored?.id === undefined) return undefined
  return season.is_special_show.star_award
    .filter(({ reward_type }) => reward_type === RewardType.wish)
    .flatMap(({ award_list }) => award_list)
    .find(({ id }) => id === stored.id)
}
