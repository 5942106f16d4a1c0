import { useState } from 'react'
import { type PrizeItem, starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { loadStarSeason, loadStoredWish } from '@/core/rewards/seasons'
import { withDeadline } from '../deadline'
import { NO_PROGRESS, type Progress, progressAfter } from './rules'
import { claimedWishOf } from './wish/rules'

/** `wishPrize` is the wish that was claimed, or else the one picked on this device. */
async function loadSeason() {
  const season = withDeadline(await loadStarSeason())
  const isClaimed = season.is_special_show.wish_choice_id > 0
  return { ...season, wishPrize: isClaimed ? claimedWishOf(season) : await loadStoredWish(season) }
}

export type StarSeason = Awaited<ReturnType<typeof loadSeason>>

/** The season, reloaded on each focus, and the progress that the page shows for it. */
export function useStarSeason() {
  const season = useRequest([starMallApi.getStarActiveInfo], loadSeason, { onFocus: true })
  const [shown, setShown] = useState<{ of?: StarSeason; progress: Progress }>({ progress: NO_PROGRESS })
  if (season.data && season.data !== shown.of) {
    setShown({ of: season.data, progress: progressAfter(shown.progress, season.data) })
  }

  const setWish = (wishPrize: PrizeItem) => season.update((data) => ({ ...data, wishPrize }))
  return { season, progress: shown.progress, setWish }
}
