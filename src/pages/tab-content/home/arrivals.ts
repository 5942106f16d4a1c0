import { notifyManager } from '@tanstack/react-query'
import { useState, useSyncExternalStore } from 'react'
import { queryClient } from '@/core/api/cache'
import type { ExposureTracker } from './exposure'
import { homeEntries } from './requests'
import { CODE } from './rules'

type Name = keyof typeof homeEntries

/** By section, the data that decides whether it takes any room. The other sections always have the same height. */
const needs: Partial<Record<number, Name>> = {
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

/** `repeated`: requested again after a failure. */
type Arrival = 'awaited' | 'failed' | 'repeated' | 'arrived'

/** Whether the server has answered, be it that it has nothing. */
function arrivalOf(name: Name): Arrival {
  const state = queryClient.getQueryState(homeEntries[name].query.queryKey)
  if (state?.data !== undefined) return 'arrived'
  if (!state?.errorUpdateCount) return 'awaited'
  return state.fetchStatus === 'idle' ? 'failed' : 'repeated'
}

const arrivalAt = (code: number) => (needs[code] ? arrivalOf(needs[code]) : 'arrived')

/** Batched, because the cache also changes while components render. */
const onCache = (listener: () => void) => queryClient.getQueryCache().subscribe(notifyManager.batchCalls(listener))

export const useArrival = (name: Name) => useSyncExternalStore(onCache, () => arrivalOf(name))

/** How many of the sections may be drawn: up to the first whose data is awaited, which would push down the next ones. */
export const useArrivedCount = (codes: number[]) =>
  useSyncExternalStore(onCache, () => {
    const awaited = codes.findIndex((code) => ['awaited', 'repeated'].includes(arrivalAt(code)))
    return awaited < 0 ? codes.length : awaited + 1
  })

/**
 * Whether a section stays out, so that it doesn't push down what the user sees: its data has arrived only after a failure,
 * when sections below it were drawn. It appears the next time that the home is shown.
 */
export function useIsHeldBack(code: number, isFollowed: boolean, exposure: ExposureTracker) {
  const hasArrived = useSyncExternalStore(onCache, () => arrivalAt(code) === 'arrived')
  const isShown = useSyncExternalStore(exposure.subscribe, exposure.isShown)
  const [isHeldBack, setIsHeldBack] = useState(false)
  // The sync videos have placeholders.
  if (!hasArrived && isFollowed && !isHeldBack && code !== CODE.syncVideos) setIsHeldBack(true)
  if (hasArrived && isHeldBack && !isShown) setIsHeldBack(false)
  return isHeldBack
}
