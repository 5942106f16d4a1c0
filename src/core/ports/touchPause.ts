import { useEffect } from 'react'
import { lateBound } from './lateBound'

/**
 * Blocks touches at the last touched spot, so that a quick finger doesn't hit whatever has just appeared there: until it
 * rests, or only for a moment.
 */
export const pauseTouches = lateBound<(until: 'rest' | 'moment') => void>()

/** For modals and overlays: pauses touches when one opens and when it closes. */
export function useTouchPause(isShown: boolean) {
  useEffect(() => {
    if (!isShown) return
    pauseTouches('rest')
    return () => void pauseTouches('rest')
  }, [isShown])
}
