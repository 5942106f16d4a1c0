import { useEffect, useEffectEvent, useRef } from 'react'

/** Counts whole seconds of playing time, without re-rendering. */
export function useWatchedSeconds(isPlaying: boolean, onTick?: (seconds: number) => void) {
  const count = useRef(0)
  const tick = useEffectEvent(() => {
    count.current += 1
    onTick?.(count.current)
  })
  useEffect(() => {
    if (!isPlaying) return
    const timer = setInterval(() => tick(), 1000)
    return () => clearInterval(timer)
  }, [isPlaying])

  return {
    get: () => count.current,
    reset() {
      count.current = 0
    },
  }
}
