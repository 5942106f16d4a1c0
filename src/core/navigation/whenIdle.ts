import { isRecent } from '@/core/utils/isRecent'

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
    // A screen may have opened since this was asked.
    cancel = requestIdle(() => (moving.size > 0 ? waiting.add(ask) : action()), longest)
  }
  if (moving.size > 0) waiting.add(ask)
  else ask()
  return () => {
    waiting.delete(ask)
    cancel?.()
  }
}

/** How long after its last event a list counts as moving, in ms. */
const COMING_TO_REST = 500
let lastScroll = Number.NEGATIVE_INFINITY

/** For lists to call at each scroll event. */
export function noteScroll() {
  lastScroll = Date.now()
}

/** For work that nobody waits for: like `whenIdle`, but also not while the user scrolls. */
export function whenAtRest(action: () => void, longest?: number) {
  let cancel: () => void
  const ask = () => {
    cancel = whenIdle(() => {
      if (!isRecent(lastScroll, COMING_TO_REST)) return action()
      const timer = setTimeout(ask, COMING_TO_REST)
      cancel = () => clearTimeout(timer)
    }, longest)
  }
  ask()
  return () => cancel()
}
