import { delay } from 'es-toolkit/promise/delay'
import { selectAppState, store } from '@/core/store'
import { isRecent } from '@/core/utils/isRecent'

export const isInFront = () => selectAppState(store.getState()) === 'active'

/** A notification or a system's dialog takes the app from the front for less than so many ms. */
const INTERRUPTION = 10_000

/**
 * Waits for the user to come back to the app. Elsewhere, she would miss what it says. Resolves to whether she was away only
 * for a moment: if not, nothing may open by itself.
 */
export async function untilInFront() {
  const since = Date.now()
  while (!isInFront()) await delay(500)
  return isRecent(since, INTERRUPTION)
}
