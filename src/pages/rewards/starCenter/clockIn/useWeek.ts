/*
 * Loads the running cycle and its gift text, and turns them into one week for the page. The
 * membership must be known before either request starts, since `isDb` is part of both. Once a
 * cycle has loaded, its state for today is also copied to the store.
 */
import { useEffect } from 'react'
import { clockInApi } from '@/core/api'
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
import { useMembershipRequest } from '@/core/user/useIsMember'
import { textOf } from '@/core/utils/safe'
import { LAST_DAY, weekOf } from './rules'

const LOADING = weekOf({})
/**
 * Marks the first day as today, where `LOADING` has -1 and marks none.
 */
const LOGGED_OUT = { ...LOADING, today: 0 }

export async function loadWeek(isDb: boolean) {
  const week = weekOf(await clockInApi.getClockingConsecutive({ isDb }))
  // `today` is the length less one, so an empty list gives -1 and eight days give 7. Throwing
  // turns both into a failed request.
  if (week.today < 0 || week.today > LAST_DAY) throw new Error('A clock-in cycle has one to seven days')
  return week
}

/** The running clock-in cycle, on the member's paths where the user holds the double-reward right. */
export function useWeek() {
  const dispatch = useAppDispatch()
  const isLogin = useAppSelector(selectIsLogin)
  const member = useMembershipRequest()
  const isDb = useAppSelector(selectIsVipDb)
  const enabled = useAppSelector(selectIsVipKnown) && isLogin
  const cycle = useRequest([clockInApi.getClockingConsecutive, isLogin, isDb], () => loadWeek(isDb), { enabled })
  const gift = useRequest([clockInApi.getClockInReward, isLogin, isDb], () => clockInApi.getClockInReward({ isDb }), {
    enabled,
  })

  const week = isLogin ? (cycle.data ?? LOADING) : LOGGED_OUT
  const { isClockedToday, hasWeekReward } = week
  const hasLoaded = cycle.data !== undefined

  // Waits for real data, or the placeholder week would report today as not clocked.
  useEffect(() => {
    if (!hasLoaded) return
    dispatch(setClockInToday(isClockedToday))
    dispatch(setClockInReward(isClockedToday && hasWeekReward))
  }, [dispatch, hasLoaded, isClockedToday, hasWeekReward])

  // A failure counts only while there is no week to show.
  return {
    week,
    isDb,
    giftText: textOf(gift.data?.notify_text),
    hasFailed: !hasLoaded && (member.hasFailed || cycle.hasFailed),
    reload: enabled ? cycle.reload : member.reload,
  }
}
