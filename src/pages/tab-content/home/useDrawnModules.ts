import { startTransition, useEffect, useState } from 'react'
import { whenIdle } from '@/core/navigation/whenIdle'
import { useHome } from './data'
import { inOrder } from './rules'

/** Enough sections to fill a tablet's screen. */
export const FIRST_SCREEN = 5
const LONGEST_WAIT = 1000

/**
 * The home's sections that are mounted, in order. Those below the first screen follow one at a time while the app is
 * idle, so that they hold up neither the first paint nor a tap; `drawAll` is for a user who scrolls before that.
 */
export function useDrawnModules() {
  const all = inOrder(useHome('modules') ?? [])
  const [count, setCount] = useState(FIRST_SCREEN)
  const isComplete = count >= all.length
  useEffect(() => {
    if (!isComplete) return whenIdle(() => setCount((latest) => latest + 1), LONGEST_WAIT)
  }, [count, isComplete])

  const drawAll = () => {
    if (!isComplete) startTransition(() => setCount(all.length))
  }
  return { modules: all.slice(0, count), drawAll }
}
