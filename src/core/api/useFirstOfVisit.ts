import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

/**
 * The first response of each visit to the screen, for what a visit does once: to open the list where the child studied
 * last, or to send an event. Later reloads of the same visit don't change it.
 */
export function useFirstOfVisit<Data>(newest: Data | undefined) {
  const isFocused = useIsFocused()
  const [{ data, isDue }, set] = useState({ data: newest, isDue: newest === undefined })
  if (isFocused && newest !== undefined) {
    if (isDue && newest !== data) set({ data: newest, isDue: false })
  } else if (!isDue || newest !== data) set({ data: newest, isDue: true })
  return data
}
