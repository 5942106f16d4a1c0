import { useState } from 'react'
import { useCountdown } from '@/components/hooks/useCountdown'
import { serverDay } from '@/core/session/serverDay'
import { formatCountTime, twoDigits } from '@/core/utils/format'
import { MINUTE } from '@/core/utils/time'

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

/**
 * Whether an offer that ends at `end` is to be shown. `day` is when the server sent it. One that lasts to the end of that
 * day, or longer, stands until the next one has arrived: the sections below must not move up and down.
 */
export function useStands(end: number, day = '') {
  const isRunning = useIsBefore(end)
  // A day's offer may end some seconds before midnight.
  return isRunning || serverDay(end + MINUTE) > day
}
