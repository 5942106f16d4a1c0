import { useState } from 'react'
import { vipApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { selectCurrentDay, useAppSelector } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { dayProgress, WRONG_TASK } from './rules'

/** The plan's day, if there is a plan. Loading it reports its wrong-question task as done. */
async function loadDay(dayid: number) {
  const plan = await vipApi.getPlan({ dayid })
  const [day] = 'detail' in plan ? [] : listOf(plan.data?.days)
  if (!day) return undefined
  const results = [{ ...WRONG_TASK, percent: 100, finish_num: 0 }]
  vipApi.planFeedback({ dayid: day.dayid, results }).catch(() => {})
  return { dayid: day.dayid, ...dayProgress(day.tasks) }
}

export function useDay() {
  const [startDay] = useState(useAppSelector(selectCurrentDay))
  // The server may answer with another day. That day is loaded once more, whichever day the second response names.
  const day = useRequest(['plan'], async () => {
    const first = await loadDay(startDay)
    return first && first.dayid !== startDay ? ((await loadDay(first.dayid).catch(() => first)) ?? first) : first
  })
  const dayid = day.data?.dayid ?? startDay
  const handled = useRequest(['handled', dayid], () => vipApi.getWrongHistory({ dayid }))
  return { day, dayid, handledCount: listOf(handled.data?.done).length }
}
