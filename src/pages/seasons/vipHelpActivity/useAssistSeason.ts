import { useEffect } from 'react'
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
  const season = useRequest(['assistSeason'], loadSeason)
  const quota = useRequest(['assistQuota'], loadQuota)
  const seasonId = season.data?.season_id ?? 0
  const rights = useRequest(['exchangeRights', seasonId], () => loadExchangeRights(seasonId), {
    enabled: season.data !== undefined,
  })
  useEffect(() => {
    rights.reload()
  }, [season.data])

  const reload = () => {
    season.reload()
    quota.reload()
  }

  const countAssist = () => {
    if (rights.data) rights.update((data) => ({ ...data, assisted_times: data.assisted_times + 1 }))
    else rights.reload()
    if (quota.data?.left) quota.update((data) => ({ ...data, left: data.left && data.left - 1 }))
    else quota.reload()
  }

  return { season: { ...season, reload }, rights, quota: quota.data, countAssist }
}
