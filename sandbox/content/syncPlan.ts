import { unitsOf } from './textbooks'

/**
 * The sync plans are the textbook itself: each knowledge point is a part. An id spells out edition, term, unit and
 * the part's running number, two digits for each of the last three. Number 0 is the unit's own test; unit 0 holds
 * the term's papers.
 */
export const syncId = (publisher: number, term: number, unit: number, number = 0) =>
  ((publisher * 100 + term) * 100 + unit) * 100 + number

export type PlanPart = { id: number; name: string; chapter: number; number: number }
export type PlanUnit = {
  /** The `name_id` of its review test and of its capability test. */
  id: number
  number: number
  name: string
  term: number
  chapters: { name: string; parts: PlanPart[] }[]
  parts: PlanPart[]
}

export function planOf(publisher: number, term: number): PlanUnit[] {
  return unitsOf(publisher, term).map((unit) => {
    let running = 0
    const chapters = unit.chapters.map(({ name, points }, chapter) => ({
      name,
      parts: points.map((point, place) => ({
        id: syncId(publisher, term, unit.id, ++running),
        name: point,
        chapter: chapter + 1,
        number: place + 1,
      })),
    }))
    const parts = chapters.flatMap((chapter) => chapter.parts)
    return { id: syncId(publisher, term, unit.id), number: unit.id, name: unit.name, term, chapters, parts }
  })
}

/** What an id names: always a term's plan, a unit unless it is a paper, and a part unless it is a test. */
export function placeOf(nameId: unknown) {
  const id = Number(nameId)
  const term = Math.floor(id / 1e4) % 100
  const plan = planOf(Math.floor(id / 1e6), term)
  const unit = plan.find(({ number }) => number === Math.floor(id / 100) % 100)
  return { term, plan, unit, part: unit?.parts.find((part) => part.id === id) }
}

export const PART_PRACTICE = 1001
export const MISTAKES_SET = 1104
export const UNIT_TEST = 2003
export const MID_TERM = 2004
export const FINAL = 2005
export const CAPABILITY_TEST = 2103

/** Title and number of questions, by `do_type`. */
export const syncKinds: Record<number, { title: string; count: number } | undefined> = {
  [PART_PRACTICE]: { title: '知识点练习', count: 6 },
  1002: { title: '考点练习', count: 6 },
  1003: { title: '易错练习', count: 4 },
  1004: { title: '难题挑战', count: 3 },
  1101: { title: '常考题', count: 5 },
  1102: { title: '易错题', count: 4 },
  1103: { title: '难题', count: 3 },
  [MISTAKES_SET]: { title: '我的错题', count: 0 },
  [UNIT_TEST]: { title: '单元测验', count: 10 },
  [MID_TERM]: { title: '期中测验', count: 20 },
  [FINAL]: { title: '期末测验', count: 20 },
  [CAPABILITY_TEST]: { title: '能力检测', count: 10 },
}

export const countOf = (doType: number) => syncKinds[doType]?.count ?? 0

/** The next level: the unit's next part, after its last one its test, after that the next unit's first part. */
export function nextLevelOf(nameId: unknown) {
  const { plan, unit, part } = placeOf(nameId)
  const nextUnit = part ? unit : unit && plan[plan.indexOf(unit) + 1]
  if (!nextUnit) return undefined
  const next = nextUnit.parts[part ? nextUnit.parts.indexOf(part) + 1 : 0]
  return {
    name_id: (next ?? nextUnit).id,
    name: (next ?? nextUnit).name,
    do_type: next ? PART_PRACTICE : UNIT_TEST,
    unit_number: nextUnit.number,
    chapter_number: next?.chapter ?? 0,
    part_number: next?.number ?? 0,
  }
}
