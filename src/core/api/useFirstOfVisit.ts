import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import type { RequestState } from './useRequest'

/** The first response of each visit to the screen. While it is due, that's the last visit's. */
function useVisit<Data>(newest: Data | undefined) {
  const isFocused = useIsFocused()
  const [{ data, isDue }, set] = useState({ data: newest, isDue: newest === undefined })
  if (isFocused && newest !== undefined) {
    if (isDue && newest !== data) set({ data: newest, isDue: false })
  } else if (!isDue || newest !== data) set({ data: newest, isDue: true })
  return { data, isDue }
}

/**
 * The first response of each visit to the screen, for what a visit does once: to open the list where the child studied
 * last, or to send an event. Later reloads of the same visit don't change it.
 */
export const useFirstOfVisit = <Data>(newest: Data | undefined) => useVisit(newest).data

/**
 * For `LoadState`, where the last visit's data would mislead: a return to the screen shows the spinner again. Later
 * reloads of the same visit don't.
 */
export function useNewAtVisit<Data>(request: RequestState<Data>): RequestState<Data> {
  const { isDue } = useVisit(request.data)
  return isDue && request.isFetching ? { ...request, data: undefined } : request
}
