import { focusManager, type Query } from '@tanstack/react-query'
import { useSyncExternalStore } from 'react'
import { ClientError } from '@/core/session/failures'
import { isVisitor } from '@/core/session/secrets'
import { isUnanswered } from '@/core/session/send'
import { restOfDay, serverDay } from '@/core/session/serverDay'
import { onAppState } from '@/platform/appState'

export const MINUTE = 60_000

/**
 * How long a response counts as true: some minutes, and never beyond its day, since tasks, lessons and gifts are new at
 * midnight.
 */
export const freshFor = ({ state }: Pick<Query, 'state'>) =>
  Math.min(5 * MINUTE, restOfDay(state.dataUpdatedAt || undefined))

/** Whether the last request of a query has failed, also while the next one is under way. */
export const hasFailedLast = ({ state }: Pick<Query, 'state'>) =>
  state.status === 'error' || (state.status === 'pending' && state.errorUpdateCount > 0)

/** A refusal, a missing login and a mistake of our own would only come again. */
const isWorthRepeating = (failure: unknown) =>
  failure instanceof ClientError ? !(failure.code === 401 && isVisitor()) : isUnanswered(failure)

/** After how many ms a failed request is repeated while its screen shows, if at all. */
export const repeatAfter = ({ state }: Pick<Query, 'state'>) =>
  state.error !== null && isWorthRepeating(state.error) && Math.min(state.errorUpdateCount, 3) * 10_000

/** Tells TanStack Query when the user comes back to the app, and when a day begins while they use it. */
export function watchFocus() {
  let midnight: ReturnType<typeof setTimeout>
  focusManager.setEventListener((changed) => {
    const awaitMidnight = () => {
      midnight = setTimeout(() => {
        changed()
        awaitMidnight()
      }, restOfDay())
    }
    awaitMidnight()
    const stopListening = onAppState((state) => changed(state === 'active'))
    return () => {
      clearTimeout(midnight)
      stopListening()
    }
  })
}

const subscribe = (listener: () => void) => focusManager.subscribe(listener)

/** The server's date, as "2027-01-31". It changes at midnight, or when the user comes back to the app on another day. */
export const useToday = () => useSyncExternalStore(subscribe, () => serverDay())
