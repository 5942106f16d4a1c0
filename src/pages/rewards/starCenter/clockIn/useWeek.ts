import { useEffect } from 'react'
import { clockInApi, vipApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import {
  selectIsLogin,
  selectIsVipDb,
  selectIsVipKnown,
  setClockInReward,
  setClockInToday,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { LAST_DAY, weekOf } from './rules'

const LOADING = weekOf({})
const LOGGED_OUT = { ...LOADING, today: 0 }

async function loadIsDb() {
  const { expiration, rights } = await vipApi.getVipInfo()
  return numberOf(expiration) > 0 && listOf(rights).some(({ id }) => id === 1)
}

export async function loadWeek(isDb: boolean) {
  const week = weekOf(await clockInApi.getClockingConsecutive({ isDb }))
  if (week.today < 0 || week.today > LAST_DAY) throw new Error('A clock-in cycle has one to seven days')
  return week
}

/**
 * The running clock-in cycle, on the member's paths where the user holds the double-reward right. What is known of the
 * membership is used at once, while the server confirms it; `isConfirming` lasts until then.
 */
export function useWeek() {
  const dispatch = useAppDispatch()
  const isLogin = useAppSelector(selectIsLogin)
  const isVipDb = useAppSelector(selectIsVipDb)
  const member = useRequest([vipApi.getVipInfo, isLogin, isVipDb], loadIsDb, { enabled: isLogin })
  const isDb = member.data ?? isVipDb
  const isKnown = useAppSelector(selectIsVipKnown)
  const enabled = isLogin && (isKnown || member.data !== undefined)
  const cycle = useRequest([clockInApi.getClockingConsecutive, isLogin, isDb], () => loadWeek(isDb), { enabled })
  const gift = useRequest([clockInApi.getClockInReward, isLogin, isDb], () => clockInApi.getClockInReward({ isDb }), {
    enabled,
  })

  const week = isLogin ? (cycle.data ?? LOADING) : LOGGED_OUT
  const { isClockedToday, hasWeekReward } = week
  const hasLoaded = cycle.data !== undefined

  useEffect(() => {
    if (!hasLoaded) return
    dispatch(setClockInToday(isClockedToday))
    dispatch(setClockInReward(isClockedToday && hasWeekReward))
  }, [dispatch, hasLoaded, isClockedToday, hasWeekReward])

  return {
    week,
    isDb,
    isConfirming: member.data === undefined && member.isFetching,
    giftText: textOf(gift.data?.notify_text),
    hasFailed: !hasLoaded && (member.hasFailed || cycle.hasFailed),
    reload: enabled ? cycle.reload : member.reload,
  }
}
