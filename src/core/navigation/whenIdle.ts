/** Screens that are in a transition, as reported by the navigator. */
const moving = new Map<string, ReturnType<typeof setTimeout>>()
const waiting = new Set<() => void>()

/** Timeout for a transition: a screen that unmounts during one never reports its end. */
const LONGEST = 1000

export function setMoving(screen: string, isMoving: boolean) {
  clearTimeout(moving.get(screen))
  if (isMoving)
    moving.set(
      screen,
      setTimeout(() => setMoving(screen, false), LONGEST),
    )
  else moving.delete(screen)
  if (moving.size > 0) return
  for (const go of waiting) go()
  waiting.clear()
}

/**
 * Runs the action once no screen transition is running and the JS thread is idle. Returns a cancel function. `longest`
 * caps the wait for idle time in ms, which browsers also withhold after each touch.
 */
export function whenIdle(action: () => void, longest = 200) {
  let idle: number | undefined
  const ask = () => {
    idle = requestIdleCallback(action, { timeout: longest })
  }
  if (moving.size > 0) waiting.add(ask)
  else ask()
  return () => {
    waiting.delete(ask)
    if (idle !== undefined) cancelIdleCallback(idle)
  }
}
