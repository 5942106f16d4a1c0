import { currentTaps } from '@/core/ports/touchPause'

let claimTaps: object | undefined

/** Call it on a press that claims a task's reward. */
export function noteClaim() {
  claimTaps = currentTaps()
}

/**
 * A claimed task leaves its place in the list, so that the next one moves under the finger. While that goes on tapping
 * there, it may claim another reward, but must not open a task.
 */
export const isTappingOnAfterClaim = () => claimTaps !== undefined && currentTaps() === claimTaps
