import { NUMERALS } from '@/core/learning/bookLabels'
import type { LoadedPart } from '../partContent'

const NUMBERED_POINTS = 14

/** Testing points by knowledge item, in the order of first occurrence. An empty point keeps its number, unseen. */
export function groupsOf(entries: LoadedPart['testing_points']) {
  const items = [...new Set(entries.map(({ knowledge }) => knowledge))]
  return items.map((knowledge) => ({
    knowledge,
    points: entries
      .filter((entry) => entry.knowledge === knowledge)
      .map(({ testing_point }, place) => ({
        place,
        chip: `考点${place < NUMBERED_POINTS ? NUMERALS[place] : ''}`,
        text: testing_point,
      }))
      .filter(({ text }) => text !== ''),
  }))
}
