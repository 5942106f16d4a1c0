import { delay } from 'es-toolkit/promise/delay'
import { selectAppState, store } from '@/core/store'
import { onReturnAfter } from '@/core/utils/onReturnAfter'

export const isInFront = () => selectAppState(store.getState()) === 'active'

/** Waits for the user to come back to the app. Elsewhere, she would miss what it says. */
export async function untilInFront() {
  while (!isInFront()) await delay(500)
}

/** A notification or a system's dialog takes the app from the front for less than so many ms. */
const INTERRUPTION = 10_000

let isAbsenceNew = false
// A wait can't tell: an iPhone suspends the app, which hears of an answer only when the user is back.
onReturnAfter(INTERRUPTION, () => {
  isAbsenceNew = true
})

/** Call it at each press to pay, also at one that joins a payment under way. */
export function notePress() {
  isAbsenceNew = false
}

/** Whether the user has been in another app since the last press to pay. Then nothing may open by itself any more. */
export const wasAwaySincePress = () => isAbsenceNew
