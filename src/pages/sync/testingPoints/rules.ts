import { NUMERALS } from '@/core/learning/bookLabels'
import type { LoadedPart } from '../partContent'

const NUMBERED_POINTS = 14

type KnowledgeGroup = { knowledge: string; points: { place: number; chip: string; text: string }[] }

/** Testing points by knowledge item, in the order of first occurrence. An empty point is hidden but counted. */
export function groupsOf(entries: LoadedPart['testing_points']): KnowledgeGroup[] {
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
