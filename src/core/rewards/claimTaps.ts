import { currentTaps, type Taps } from '@/core/ports/touchPause'
import { isRecent } from '@/core/utils/isRecent'

/** Who still taps so many ms after the last claim means the task that lies there: a finger that has paused, or not. */
const LATEST_TAP = { paused: 2000, quick: 5000 }

let claimTaps: Taps | undefined
let claimedAt = 0

/** Call it on a press that claims a task's reward, and when that has come: the next task is about to move. */
export function noteClaim() {
  claimTaps = currentTaps()
  claimedAt = Date.now()
}

/**
 * A claimed task leaves its place in the list, so that the next one moves under the finger. While that goes on tapping
 * there, it may claim another reward, but must not open a task.
 */
export function isTappingOnAfterClaim() {
  const pace = (claimTaps?.pausedAt ?? 0) > claimedAt ? 'paused' : 'quick'
  return claimTaps !== undefined && currentTaps() === claimTaps && isRecent(claimedAt, LATEST_TAP[pace])
}
