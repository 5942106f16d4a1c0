import { useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { useAction } from '@/core/actions/useAction'
import { type MedalSummary, syncLearnApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { useRequest } from '@/core/api/useRequest'
import { ToastCustom } from '@/core/ports/toast'
import { numberOf } from '@/core/utils/safe'
import { dataOf } from '../dataOf'
import { awardsText } from './rules'

const starsIn = (answer?: { data?: { star_value?: number } }) => numberOf(answer?.data?.star_value)

/** The child's medals, and their exchange for stars. */
export function useMedals() {
  const [claimedStars, setClaimedStars] = useState<number>()
  const [isRewardShown, setIsRewardShown] = useState(false)
  const request = useRequest([syncLearnApi.getUnitMedals], async () => dataOf(await syncLearnApi.getUnitMedals()), {
    onFocus: true,
  })

  const exchange = useAction((_: MedalSummary) => syncLearnApi.getReward({ type: 2 }), {
    name: 'medals',
    grants: 'stars',
    reload: [() => refetch(syncLearnApi.getUnitMedals)],
    onGranted(answer, { medals }) {
      if (starsIn(answer) > 0) sensorsTrack('sync_AWARD_TO_STAR', { awards: awardsText(medals) })
    },
    onDone(answer) {
      if (starsIn(answer) === 0) return
      setClaimedStars(starsIn(answer))
      setIsRewardShown(true)
    },
  })

  return {
    request,
    claimedStars,
    isRewardShown,
    isClaiming: exchange.isBusy,
    claim(summary: MedalSummary) {
      if (numberOf(summary.total_star_value) === 0) ToastCustom('做题后可获得奖章！', 2000)
      else exchange.run(summary)
    },
    hideReward: () => setIsRewardShown(false),
  }
}

export type Medals = ReturnType<typeof useMedals>
