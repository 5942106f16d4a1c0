import type { UnitTestingPoints } from '@/core/api'
import { listOf, textOf } from '@/core/utils/safe'

/** One card for each part that has testing points, named after the part, its chapter or the unit. */
export function outlineOf(unit: UnitTestingPoints) {
  const title = textOf(unit.name)
  const cards = listOf(unit.chapters).flatMap((chapter) =>
    listOf(chapter.parts).map((part) => ({
      id: part.id,
      name: textOf(part.name) || textOf(chapter.name) || title,
      points: listOf(part.testing_points).map(({ testing_point }) => textOf(testing_point)),
    })),
  )
  return { title, cards: cards.filter(({ points }) => points.length > 0) }
}

export type Outline = ReturnType<typeof outlineOf>
