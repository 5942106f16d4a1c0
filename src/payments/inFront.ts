import { delay } from 'es-toolkit/promise/delay'
import { selectAppState, store } from '@/core/store'

export const isInFront = () => selectAppState(store.getState()) === 'active'

/** Waits for the user to come back to the app. Elsewhere, she would miss what it says. */
export async function untilInFront() {
  while (!isInFront()) await delay(500)
}
