import { useEffect, useRef } from 'react'
import { lateBound } from './lateBound'

/**
 * Blocks touches at the last touched spot, so that a quick finger doesn't hit whatever has just appeared there: until it
 * rests, or only for a moment. Who waits for a response taps about once a second, which `longRest` outlasts.
 */
export const pauseTouches = lateBound<(until: 'rest' | 'longRest' | 'moment') => void>()

/** `pausedAt`: when the finger last took about a second between two taps, if it did. */
export type Taps = { pausedAt?: number }

/** The taps that a finger is making on one spot, until a long rest. Undefined without a touch. */
export const currentTaps = lateBound<() => Taps | undefined>()

/**
 * For modals and overlays: pauses touches when one opens and when it closes. One that has sent a request may close on the
 * response, while the finger still taps its button.
 */
export function useTouchPause(isShown: boolean, isSending = false) {
  const hasSent = useRef(false)
  useEffect(() => {
    if (isSending) hasSent.current = true
  }, [isSending])
  useEffect(() => {
    if (!isShown) return
    pauseTouches('rest')
    return () => {
      pauseTouches(hasSent.current ? 'longRest' : 'rest')
      hasSent.current = false
    }
  }, [isShown])
}
