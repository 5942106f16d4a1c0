import { useEffect } from 'react'
import { lateBound } from './lateBound'

/**
 * For a moment the place that was touched last takes no touch: the second of two quick taps was meant for what lay there
 * before.
 */
export const pauseTouches = lateBound<() => void>()

/** For what covers the screen: called while it comes and while it goes. */
export function useTouchPause(isShown: boolean) {
  useEffect(() => {
    if (!isShown) return
    pauseTouches()
    return () => void pauseTouches()
  }, [isShown])
}
