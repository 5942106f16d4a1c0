import { startTransition, useEffect, useState } from 'react'
import { useTimeout } from '@/components/hooks/useTimeout'
import { whenIdle } from '@/core/navigation/whenIdle'
import { useArrivedCount } from './arrivals'
import { useHomeData } from './data'
import { inOrder } from './rules'

/** The banner and the tiles: what the user sees, and taps, first. */
const FIRST_SIGHT = 2
/** Enough sections to fill a tablet's screen. */
export const FIRST_SCREEN = 5
const LONGEST_WAIT = 1000
/** On a weak line, a start's requests fail several times within seconds. For so many ms, they count as under way. */
const PATIENCE = 15_000

/**
 * The home's sections that are mounted, in order. Once the first two are painted, the rest of the first screen follows,
 * and then one section at a time while the app is idle, so that they hold up neither the first paint nor a tap.
 * `drawAll` is for a user who scrolls before that. No section is mounted before the data of those above it is there: what
 * shows doesn't move. `isWaiting` tells that the next one waits for that.
 */
export function useDrawnModules() {
  const all = inOrder(useHomeData('modules') ?? [])
  const [isPatient, setIsPatient] = useState(true)
  useTimeout(all.length > 0, PATIENCE, () => setIsPatient(false))
  const arrived = useArrivedCount(
    all.map(({ code }) => code),
    isPatient,
  )
  const [wanted, setWanted] = useState(FIRST_SIGHT)
  // What is drawn stays, also while the data of a section above it is requested again.
  const [count, setCount] = useState(0)
  const next = all.length === 0 ? 0 : Math.max(count, Math.min(wanted, arrived))
  if (next !== count) setCount(next)

  const isComplete = wanted >= all.length
  useEffect(() => {
    if (isComplete || count < wanted) return
    const drawMore = () => setWanted((latest) => Math.max(latest + 1, FIRST_SCREEN))
    return whenIdle(drawMore, wanted < FIRST_SCREEN ? undefined : LONGEST_WAIT)
  }, [wanted, count, isComplete])

  const drawAll = () => {
    if (!isComplete) startTransition(() => setWanted(all.length))
  }
  return { modules: all.slice(0, count), isWaiting: count < Math.min(wanted, all.length), drawAll }
}
