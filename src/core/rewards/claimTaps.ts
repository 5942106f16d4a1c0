import { currentTaps } from '@/core/ports/touchPause'
import { isRecent } from '@/core/utils/isRecent'

/** Who still taps so many ms after the last claim means the task that lies there. */
const LATEST_TAP = 5000

let claimTaps: object | undefined
let claimedAt = 0

/** Call it on a press that claims a task's reward. */
export function noteClaim() {
  claimTaps = currentTaps()
  claimedAt = Date.now()
}

/**
 * A claimed task leaves its place in the list, so that the next one moves under the finger. While that goes on tapping
 * there, it may claim another reward, but must not open a task.
 */
export const isTappingOnAfterClaim = () =>
  claimTaps !== undefined && currentTaps() === claimTaps && isRecent(claimedAt, LATEST_TAP)
