import { focusManager, type Query, type QueryState } from '@tanstack/react-query'
import { useSyncExternalStore } from 'react'
import { ClientError } from '@/core/session/failures'
import { isVisitor } from '@/core/session/secrets'
import { isUnanswered } from '@/core/session/send'
import { restOfDay, serverDay } from '@/core/session/serverDay'
import { waitAfterFailure } from '@/core/utils/backoff'
import { newSignal } from '@/core/utils/newSignal'
import { MINUTE } from '@/core/utils/time'
import { onAppState } from '@/platform/appState'

type WithState = Pick<Query, 'state'>

/**
 * The `staleTime` of a response that counts as true for `ms`. One from the future is old: it was loaded before the clock
 * was set back.
 */
export const freshUpTo =
  (ms: number) =>
  ({ state }: WithState) =>
    state.dataUpdatedAt > Date.now() ? Number.NEGATIVE_INFINITY : ms

/**
 * How long a response counts as true: some minutes, and never beyond its day, since tasks, lessons and gifts are new at
 * midnight.
 */
export const freshFor = (query: WithState) =>
  freshUpTo(Math.min(5 * MINUTE, restOfDay(query.state.dataUpdatedAt || undefined)))(query)

/** Whether the last request of a query has failed, also while the next one is under way. */
export const hasFailedLast = ({ state }: { state: Pick<QueryState, 'status' | 'errorUpdateCount'> }) =>
  state.status === 'error' || (state.status === 'pending' && state.errorUpdateCount > 0)

/** A refusal, a missing login and a mistake of our own would only come again. */
export const isWorthRepeating = (failure: unknown) =>
  failure instanceof ClientError ? !(failure.code === 401 && isVisitor()) : isUnanswered(failure)

/** The wait after a query's newest failure, which is the same for all that show it. */
const repeats = new WeakMap<object, { failures: number; wait: number }>()

/** After how many ms a failed request is repeated while its screen shows, if at all. */
export function repeatAfter(query: WithState, firstWait?: number) {
  const { error, errorUpdateCount: failures } = query.state
  if (error === null || !isWorthRepeating(error)) return false
  const known = repeats.get(query)
  if (known?.failures === failures) return known.wait
  const wait = waitAfterFailure(query, firstWait)
  repeats.set(query, { failures, wait })
  return wait
}

/** After midnight all devices reload within so many ms. Together, they would be too much for the server. */
const MIDNIGHT_SPREAD = 2 * MINUTE

const midnight = newSignal()

/** The server's day whose data has been asked for. */
let loadedDay = ''

/** Tells TanStack Query when the user comes back to the app, and some time after a day has begun while they use it. */
export function watchFocus() {
  let nextDay: ReturnType<typeof setTimeout>
  let reload: ReturnType<typeof setTimeout>
  loadedDay = serverDay()
  focusManager.setEventListener((changed) => {
    const awaitMidnight = () => {
      nextDay = setTimeout(() => {
        midnight.tell()
        reload = setTimeout(() => {
          loadedDay = serverDay()
          changed()
        }, Math.random() * MIDNIGHT_SPREAD)
        awaitMidnight()
      }, restOfDay())
    }
    awaitMidnight()
    const stopListening = onAppState((state) => {
      loadedDay = serverDay()
      changed(state === 'active')
    })
    return () => {
      clearTimeout(nextDay)
      clearTimeout(reload)
      stopListening()
    }
  })
}

const onReload = (listener: () => void) => focusManager.subscribe(listener)

function onDay(listener: () => void) {
  const stops = [midnight.listen(listener), onReload(listener)]
  return () => {
    for (const stop of stops) stop()
  }
}

/** The server's date, as "2027-01-31". It changes at midnight, or when the user comes back to the app on another day. */
export const useToday = () => useSyncExternalStore(onDay, () => serverDay())

/** The same for an effect that asks the server: it changes together with the reloads, some time after midnight. */
export const useLoadedDay = () => useSyncExternalStore(onReload, () => loadedDay)
