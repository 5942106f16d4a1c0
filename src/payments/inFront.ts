import { delay } from 'es-toolkit/promise/delay'
import { selectAppState, store } from '@/core/store'
import { isRecent } from '@/core/utils/isRecent'

export const isInFront = () => selectAppState(store.getState()) === 'active'

/** Waits for the user to come back to the app. Elsewhere, she would miss what it says. */
export async function untilInFront() {
  while (!isInFront()) await delay(500)
}

/** A notification or a system's dialog takes the app from the front for less than so many ms. */
const INTERRUPTION = 10_000

let leftAt: number | undefined
let isAbsenceNew = false
// A wait can't tell: an iPhone suspends the app, which hears of an answer only when the user is back.
store.subscribe(() => {
  if (!isInFront()) leftAt ??= Date.now()
  else if (leftAt) {
    if (!isRecent(leftAt, INTERRUPTION)) isAbsenceNew = true
    leftAt = undefined
  }
})

/** Call it at each press to pay, also at one that joins a payment under way. */
export function notePress() {
  isAbsenceNew = false
}

/** Whether the user has been in another app since the last press to pay. Then nothing may open by itself any more. */
export const wasAwaySincePress = () => isAbsenceNew
