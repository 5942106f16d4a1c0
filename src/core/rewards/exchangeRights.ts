import { useEffect } from 'react'
import { type ExchangeRights, starMallApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { selectVipTime } from '@/core/store'
import { useMembership } from '@/core/user/useIsMember'
import { formatCountTime } from '@/core/utils/format'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { assistSeasonOf } from './seasons'

export async function loadExchangeRights(seasonId: number): Promise<ExchangeRights> {
  const body = await starMallApi.getExchangeRights(seasonId)
  return {
    invite_code: textOf(body.invite_code),
    seconds: numberOf(body.seconds),
    assisted_times: numberOf(body.assisted_times),
    assist_list: listOf(body.assist_list).map(textOf),
  }
}

/**
 * The user's right to exchange stars for physical goods, loaded after the assist season on each focus. It is active
 * while `timeLeft` (ms) is above 0. Until `isKnown`, 0 only means that it hasn't loaded.
 */
export function useExchangeRights(enabled = true) {
  const vipTime = useMembership(selectVipTime)
  const season = useRequest(
    [starMallApi.getAssistSeasonInfo],
    () => starMallApi.getAssistSeasonInfo().then(assistSeasonOf),
    {
      onFocus: true,
      enabled,
    },
  )
  const seasonId = season.data?.season_id ?? 0
  const rights = useRequest([starMallApi.getExchangeRights, seasonId], () => loadExchangeRights(seasonId), {
    enabled: season.data !== undefined,
  })
  useEffect(() => {
    rights.reload()
  }, [season.data])

  const timeLeft = vipTime + 1000 * (rights.data?.seconds ?? 0)
  return {
    season: season.data,
    rights: rights.data,
    timeLeft,
    isKnown: timeLeft > 0 || rights.data !== undefined,
    hasFailed: season.hasFailed || rights.hasFailed,
    reload: season.reload,
  }
}

/** The props with which the rights dialog states these rights. */
export const rightsDialogProps = ({ timeLeft, isKnown, rights }: ReturnType<typeof useExchangeRights>) => ({
  isActive: timeLeft > 0,
  isUnknown: !isKnown,
  timeText: rightsTimeText(timeLeft),
  inviteCode: rights?.invite_code,
})

/** Formats the remaining ms as "4天5小时". */
export function rightsTimeText(timeLeft: number) {
  const [days, hours] = formatCountTime(timeLeft)
  return `${days}天${hours}小时`
}
