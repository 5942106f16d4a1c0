import { useEffect, useEffectEvent, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { type MedalSummary, syncLearnApi } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { addStars } from '@/core/user/stars'
import { numberOf } from '@/core/utils/safe'
import { useKeptRequest } from '../useKeptRequest'
import { awardsText, type Part } from './rules'

const NONE: MedalSummary = { total_star_value: 0, medals: [] }

/** The child's medals, reloaded with each part content, and their exchange for stars. */
export function useMedals(part?: Part) {
  const [claimedStars, setClaimedStars] = useState<number>()
  const [isRewardShown, setIsRewardShown] = useState(false)
  const [, run] = useOneAtATime()
  const request = useKeptRequest('medals', isRewardShown, async () => (await syncLearnApi.getUnitMedals()).data)
  const { medals, total_star_value } = request.data ?? NONE
  const worth = numberOf(total_star_value)

  const reload = useEffectEvent(request.reload)
  useEffect(() => {
    if (part) reload()
  }, [part])

  const exchange = async () => {
    const session = currentSession()
    const response = await syncLearnApi.getReward({ type: 2 }).catch(() => undefined)
    const stars = numberOf(response?.data?.star_value)
    if (stars === 0 || !isCurrent(session)) return
    sensorsTrack('sync_AWARD_TO_STAR', { awards: awardsText(medals) })
    addStars(stars)
    setClaimedStars(stars)
    setIsRewardShown(true)
  }

  return {
    medals,
    worth,
    claimedStars,
    isRewardShown,
    claim: () => (worth === 0 ? ToastCustom('做题后可获得奖章！', 2000) : run(exchange)),
    hideReward: () => setIsRewardShown(false),
  }
}
