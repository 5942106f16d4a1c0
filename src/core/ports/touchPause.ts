import { useEffect } from 'react'
import { lateBound } from './lateBound'

/**
 * Briefly blocks touches at the last touched spot, so that a double tap doesn't hit whatever has just appeared there.
 */
export const pauseTouches = lateBound<() => void>()

/** For modals and overlays: pauses touches when one opens and when it closes. */
export function useTouchPause(isShown: boolean) {
  useEffect(() => {
    if (!isShown) return
    pauseTouches()
    return () => void pauseTouches()
  }, [isShown])
}
