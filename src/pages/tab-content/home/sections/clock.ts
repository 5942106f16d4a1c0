import { useState } from 'react'
import { useCountdown } from '@/components/hooks/useCountdown'
import { formatCountTime, twoDigits } from '@/core/utils/format'

/** Hours, minutes and seconds until `deadline`, two digits each; whole days are dropped. Re-renders while active. */
export function useClock(deadline: number, isActive: boolean) {
  const [, ...parts] = formatCountTime(useCountdown(deadline, { isPaused: !isActive, roundsDown: true }))
  return parts.map(twoDigits)
}

/** Whether `deadline` is still ahead. Re-renders once, when it passes. */
export function useIsBefore(deadline: number) {
  const [, setPassed] = useState<number>()
  return useCountdown(deadline, { isPaused: true, onEnd: () => setPassed(deadline) }) > 0
}
