import { useEffect, useEffectEvent } from 'react'

/**
 * Calls `onTimeout` once, `ms` after `trigger` last changed. No timer runs while `trigger` is false or undefined.
 * Unmounting cancels the timer.
 */
export function useTimeout(trigger: unknown, ms: number, onTimeout: () => void) {
  const fire = useEffectEvent(onTimeout)
  useEffect(() => {
    if (trigger === false || trigger === undefined) return
    const timer = setTimeout(() => fire(), ms)
    return () => clearTimeout(timer)
  }, [trigger, ms])
}
