/*
 * Gathers the state of the assist pass and the star pass and reduces it to two dots. The assist
 * pass is derived from the exchange rights, while the star pass and its activity tasks have
 * requests of their own.
 */
import { starMallApi, taskApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useExchangeRights } from '@/core/rewards/exchangeRights'
import {
  assistPassOf,
  claimableGroups,
  isActivityTaskClaimable,
  loadStarSeason,
  loadStoredWish,
} from '@/core/rewards/seasons'
import { listOf } from '@/core/utils/safe'
import { hasStarPrizes, isWishPending } from './rules'

async function loadStarPass() {
  const season = await loadStarSeason()
  // Needs the season, so the two loads can't run in parallel. An undefined wish means that none
  // has been picked.
  const wish = await loadStoredWish(season)
  return { season, hasWishPending: isWishPending(season, wish !== undefined) }
}

async function loadHasActivityReward() {
  const { tasking_list } = await taskApi.getTaskList({ belongs: 2 })
  return listOf(tasking_list).some(isActivityTaskClaimable)
}

/** Both passes and what waits in them, loaded on each focus. */
export function usePasses() {
  const exchangeRights = useExchangeRights()
  const star = useRequest([starMallApi.getStarActiveInfo], loadStarPass, { onFocus: true }).data
  const hasActivityReward = useRequest([taskApi.getTaskList], loadHasActivityReward, { onFocus: true }).data

  const { season, rights } = exchangeRights
  // Until the rights arrive, the pass counts 0 assists, so it can be shown as soon as its season
  // is known.
  const assistPass = season && assistPassOf(season, rights?.assisted_times ?? 0)
  return {
    exchangeRights,
    assistPass,
    starSeason: star?.season,
    hasAssistDot: assistPass !== undefined && claimableGroups(assistPass).length > 0,
    hasStarDot:
      hasActivityReward === true || (star !== undefined && (hasStarPrizes(star.season) || star.hasWishPending)),
  }
}
