import { useEffect, useState } from 'react'
import { vipApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { withoutToasts } from '@/core/session/client'
import { selectCurrentDay, useAppSelector } from '@/core/store'
import { deliver } from '@/core/user/outbox'
import { listOf } from '@/core/utils/safe'
import { dayProgress, WRONG_TASK } from './rules'

/** The plan's day; null if there is no plan. */
async function loadDay(dayid: number) {
  const plan = await vipApi.getPlan({ dayid })
  const [day] = 'detail' in plan ? [] : listOf(plan.data?.days)
  return day ? { dayid: day.dayid, ...dayProgress(day.tasks) } : null
}

const loadHandledCount = async (dayid: number) => listOf((await vipApi.getWrongHistory({ dayid })).done).length

/** The plan's day with its number of handled mistakes. Its wrong-question task is reported as done. */
export function useDay() {
  const [startDay] = useState(useAppSelector(selectCurrentDay))
  // The server may answer with another day. That day is loaded once more, whichever day the second response names.
  const load = async () => {
    const first = await loadDay(startDay)
    if (!first || first.dayid === startDay) return first
    return (await withoutToasts(() => loadDay(first.dayid)).catch(() => first)) ?? first
  }
  const day = useRequest([vipApi.getPlan], load, { onFocus: true })
  const dayid = day.data?.dayid ?? startDay
  const handled = useRequest([vipApi.getWrongHistory, dayid], () => loadHandledCount(dayid), { onFocus: true })

  const loadedDay = day.data?.dayid
  useEffect(() => {
    if (loadedDay === undefined) return
    const results = [{ ...WRONG_TASK, percent: 100, finish_num: 0 }]
    deliver('planTask', { dayid: loadedDay, results })
  }, [loadedDay])

  return { day, dayid, handled }
}
