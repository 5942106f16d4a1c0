/*
 * Loads the season, the quota and the user's rights as three separate requests. The rights wait
 * for the season, because its id is both part of their key and their argument. The returned
 * `reload` runs all three again and reports one combined result.
 */
import { starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { loadExchangeRights } from '@/core/rewards/exchangeRights'
import { assistSeasonOf } from '@/core/rewards/seasons'
import { exactNumberOf } from '@/core/utils/safe'
import { withDeadline } from '../deadline'

const loadSeason = async () => withDeadline(assistSeasonOf(await starMallApi.getAssistSeasonInfo()))

async function loadQuota() {
  const body = await starMallApi.getRemainAssistNums()
  return { left: exactNumberOf(body.remain_assist_nums), hasEnoughStars: Boolean(body.star_limit_status) }
}

/** The season, the user's assists in it (`rights`), and this month's quota. */
export function useAssistSeason() {
  const season = useRequest([starMallApi.getAssistSeasonInfo], loadSeason, { onFocus: true })
  const quota = useRequest([starMallApi.getRemainAssistNums], loadQuota)
  // The 0 only fills the key while there is no season; `enabled` keeps the rights request from
  // running with it.
  const seasonId = season.data?.season_id ?? 0
  const rights = useRequest([starMallApi.getExchangeRights, seasonId], () => loadExchangeRights(seasonId), {
    enabled: season.data !== undefined,
  })

  const reload = async () => {
    // The three reloads start together, so the rights are asked for with the season id of this
    // render. A single `false` among the results makes the whole reload count as failed.
    const results = await Promise.all([season, quota, rights].map((request) => request.reload()))
    return !results.includes(false)
  }
  return { season, quota: quota.data, rights, reload }
}
