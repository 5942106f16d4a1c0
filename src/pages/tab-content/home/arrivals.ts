import { notifyManager } from '@tanstack/react-query'
import { useState, useSyncExternalStore } from 'react'
import { queryClient } from '@/core/api/cache'
import { isWorthRepeating } from '@/core/api/freshness'
import type { ExposureTracker } from './exposure'
import { homeEntries } from './requests'
import { CODE } from './rules'

type Name = keyof typeof homeEntries

/** By section, the data that decides whether it takes any room. The other sections always have the same height. */
export const needs: Partial<Record<number, Name>> = {
  [CODE.trialCourse]: 'trialCourse',
  [CODE.formalCourses]: 'formalCourses',
  [CODE.wrongQuestion]: 'wrongQuestion',
  [CODE.syncVideos]: 'syncVideos',
  [CODE.myCourses]: 'boughtCourses',
  [CODE.courseVideos]: 'courseVideos',
  [CODE.topicCourses]: 'topicCourses',
  [CODE.ranking]: 'ranking',
  [CODE.quote]: 'quote',
  [CODE.newUserOffer]: 'newUserOffer',
  [CODE.race]: 'race',
}

/** `refused`: failed, and isn't requested again by itself. `repeated`: requested again after a failure. */
type Arrival = 'awaited' | 'refused' | 'failed' | 'repeated' | 'arrived'

/** Whether the server has answered, be it that it has nothing. */
function arrivalOf(name: Name): Arrival {
  const state = queryClient.getQueryState(homeEntries[name].query.queryKey)
  if (state?.data !== undefined) return 'arrived'
  if (!state?.errorUpdateCount) return 'awaited'
  if (state.fetchStatus !== 'idle') return 'repeated'
  return isWorthRepeating(state.error) ? 'failed' : 'refused'
}

const arrivalAt = (code: number) => (needs[code] ? arrivalOf(needs[code]) : 'arrived')

/** Batched, because the cache also changes while components render. */
const onCache = (listener: () => void) => queryClient.getQueryCache().subscribe(notifyManager.batchCalls(listener))

export const useArrival = (name: Name) => useSyncExternalStore(onCache, () => arrivalOf(name))

/**
 * How many of the sections may be drawn: up to the first whose data is awaited, which would push down the next ones.
 * `isPatient`: what has failed is awaited, too.
 */
export const useArrivedCount = (codes: number[], isPatient: boolean) =>
  useSyncExternalStore(onCache, () => {
    const awaited = codes.findIndex((code) => {
      const arrival = arrivalAt(code)
      return arrival === 'failed' ? isPatient : arrival === 'awaited' || arrival === 'repeated'
    })
    return awaited < 0 ? codes.length : awaited + 1
  })

/**
 * Whether a section stays out: until its data has arrived, and then as long as it would push down what the user sees.
 * That can only be after a failure, when sections below it were drawn without waiting any longer.
 */
export function useIsHeldBack(code: number, exposure: ExposureTracker) {
  // The sync videos have placeholders.
  const hasArrived = useSyncExternalStore(onCache, () => code === CODE.syncVideos || arrivalAt(code) === 'arrived')
  const isPushing = useSyncExternalStore(exposure.subscribe, () => exposure.isPushing(code))
  const [wasHeldBack, setWasHeldBack] = useState(!hasArrived)
  const isHeldBack = !hasArrived || (wasHeldBack && isPushing)
  if (isHeldBack !== wasHeldBack) setWasHeldBack(isHeldBack)
  return isHeldBack
}
