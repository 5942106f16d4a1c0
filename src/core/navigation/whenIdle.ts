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

function requestIdle(action: () => void, timeout: number) {
  // Safari has no idle callbacks.
  if (typeof requestIdleCallback !== 'function') {
    const timer = setTimeout(action)
    return () => clearTimeout(timer)
  }
  const idle = requestIdleCallback(action, { timeout })
  return () => cancelIdleCallback(idle)
}

/**
 * Runs the action once no screen transition is running and the JS thread is idle. Returns a cancel function. `longest`
 * caps the wait for idle time in ms, which browsers also withhold after each touch.
 */
export function whenIdle(action: () => void, longest = 200) {
  let cancel: (() => void) | undefined
  const ask = () => {
    cancel = requestIdle(action, longest)
  }
  if (moving.size > 0) waiting.add(ask)
  else ask()
  return () => {
    waiting.delete(ask)
    cancel?.()
  }
}
