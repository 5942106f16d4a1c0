import { useEffect } from 'react'
import { useBook } from '@/core/learning/useBook'
import { selectUnitInfo, setUnitInfo, store, useAppSelector } from '@/core/store'
import { NO_POSITION, type Position, partAt, startingPosition, type Tree } from '../tree'

export const moveTo = (position: Position) => {
  store.dispatch(setUnitInfo(position))
}

/** The stored position, which other screens write too. A new page or book starts where the child studied last. */
export function usePosition(tree?: Tree) {
  const { term, publisher } = useBook()
  const stored = useAppSelector(selectUnitInfo)

  useEffect(() => moveTo(NO_POSITION), [term, publisher])
  useEffect(() => {
    // Read from the store, because the effect above may just have reset it.
    if (tree && selectUnitInfo(store.getState()).unit_index < 0) moveTo(startingPosition(tree))
  }, [tree])

  // A reload may have taken the stored part out of the book.
  return tree && !partAt(tree.units, stored) ? startingPosition(tree) : stored
}
