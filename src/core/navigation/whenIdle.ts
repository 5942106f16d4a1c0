/** Screens that are sliding in or out; the navigator tells. */
const moving = new Map<string, ReturnType<typeof setTimeout>>()
const waiting = new Set<() => void>()

/** A screen that is taken away while it moves never reports its end. */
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
 * Runs the action once no screen is moving and the script thread has nothing to do. Gives the function that drops it.
 * A busy thread puts it off for `longest` ms at most; so do browsers after each touch.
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
