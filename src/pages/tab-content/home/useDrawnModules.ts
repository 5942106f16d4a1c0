import { startTransition, useEffect, useState } from 'react'
import { whenIdle } from '@/core/navigation/whenIdle'
import { useHomeData } from './data'
import { inOrder } from './rules'

/** The banner and the tiles: what the user sees, and taps, first. */
const FIRST_SIGHT = 2
/** Enough sections to fill a tablet's screen. */
export const FIRST_SCREEN = 5
const LONGEST_WAIT = 1000

/**
 * The home's sections that are mounted, in order. Once the first two are painted, the rest of the first screen follows,
 * and then one section at a time while the app is idle, so that they hold up neither the first paint nor a tap.
 * `drawAll` is for a user who scrolls before that.
 */
export function useDrawnModules() {
  const all = inOrder(useHomeData('modules') ?? [])
  const [count, setCount] = useState(FIRST_SIGHT)
  const isComplete = count >= all.length
  useEffect(() => {
    if (isComplete) return
    const drawMore = () => setCount((latest) => Math.max(latest + 1, FIRST_SCREEN))
    return whenIdle(drawMore, count < FIRST_SCREEN ? undefined : LONGEST_WAIT)
  }, [count, isComplete])

  const drawAll = () => {
    if (!isComplete) startTransition(() => setCount(all.length))
  }
  return { modules: all.slice(0, count), drawAll }
}
