import { useEffect, useEffectEvent, useState } from 'react'

/** Timers stand still while the device sleeps, so the deadline is checked against the clock this often. */
const CHECK_INTERVAL = 1000

type Options = {
  /** Called once for each deadline, also while paused. */
  onEnd?: () => void
  /** Stops the re-renders, for a hidden screen. The time runs on. */
  isPaused?: boolean
  /** The step of the display, in ms. */
  step?: number
  /** For a clock, which shows the whole steps that are left: 9.6 seconds read 9. */
  roundsDown?: boolean
}

/**
 * The ms left until `deadline` (a `Date.now()` time), rounded up to a whole step; 0 without a deadline. It re-renders
 * its component at every step, so call it in the one that shows the text.
 */
export function useCountdown(
  deadline: number | undefined,
  { onEnd, isPaused = false, step = 1000, roundsDown = false }: Options = {},
) {
  // Reads the clock while rendering, which React Compiler would memoise.
  'use no memo'
  const [, setTick] = useState(0)
  const end = useEffectEvent(() => onEnd?.())
  const isRunning = deadline !== undefined && Number.isFinite(deadline)
  const left = () => (isRunning ? Math.max(0, deadline - Date.now()) : 0)

  useEffect(() => {
    if (!isRunning) return
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      timer = setTimeout(() => (left() > 0 ? wait() : end()), Math.min(left(), CHECK_INTERVAL))
    }
    wait()
    return () => clearTimeout(timer)
  }, [deadline])

  useEffect(() => {
    if (isPaused || !isRunning) return
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      timer = setTimeout(
        () => {
          setTick((tick) => tick + 1)
          if (left() > 0) wait()
        },
        // Rounded down, the number changes just after a whole step, not at it.
        left() && (roundsDown ? (left() % step) + 1 : left() % step || step),
      )
    }
    wait()
    return () => clearTimeout(timer)
  }, [deadline, isPaused, step])

  const round = roundsDown ? Math.floor : Math.ceil
  return round(left() / step) * step
}
