/*
 * Builds the cards of the mock test page from the unit list and two lists of result rows. Each
 * test starts as a plain row, takes over the fields of the rows that match it, and then becomes a
 * card with its figures and lock.
 */
import type { TestRow } from '@/core/api'
import { termLabels, unitLabel } from '@/core/learning/bookLabels'
import { TestId, type UnitList } from '@/core/learning/mockTests'
import { seedRandom } from '@/core/utils/format'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Truncated, not rounded. `toFixed` removes the float error that would turn 0.29 into 28. */
export const percentOf = (rate: number) => Math.floor(Number((rate * 100).toFixed(6)))

/**
 * The seed is the sum of term and unit, so a test keeps its base number between renders, and term
 * 5 unit 1 shares it with term 4 unit 2.
 */
export const challengerCount = (term: number, unit: number, done: number) =>
  81 + Math.floor(40 * seedRandom(100 * seedRandom(term + unit))) + done

function cardOf(test: TestRow, term: number, isLocked: boolean) {
  const rate = numberOf(test.correct_rate)
  // -1 stands for no score, which keeps an untaken test apart from one taken with 0 points.
  const best = numberOf(test.max_score, -1)
  return {
    evaluate_id: test.evaluate_id,
    unit_num: test.unit_num,
    title: textOf(test.title),
    name: textOf(test.unit_name),
    percent: percentOf(rate),
    challengers: challengerCount(term, numberOf(test.unit_num), numberOf(test.done_cnt)),
    isTaken: best >= 0,
    color: best >= 100 ? ('blue' as const) : ('yellow' as const),
    text: rate ? '再次测试' : '立即测试',
    isLocked,
  }
}
export type MockTest = ReturnType<typeof cardOf>

type Sources = { units?: UnitList['unit_list']; scores?: TestRow[]; statistics?: TestRow[] }

/** The cards of the unit, mid-term and final sections. A field of the statistics wins over the same of the scores. */
export function sectionsOf(sources: Sources, term: number, isMember: boolean) {
  const units = listOf(sources.units)
  // Without units, the results are ignored for the mid-term and final too. Statistics come last
  // because `Object.assign` lets later rows win.
  const rows = units.length > 0 ? [...listOf(sources.scores), ...listOf(sources.statistics)] : []
  const merged = (test: TestRow): TestRow => {
    const isAbout = ({ evaluate_id, unit_num }: TestRow) =>
      evaluate_id === test.evaluate_id && (evaluate_id !== TestId.unit || unit_num === test.unit_num)
    return Object.assign({}, test, ...rows.filter(isAbout))
  }
  // Odd terms are first semesters: term 5 gives "三年级 第一学期".
  const unit_name = `${termLabels(term).grade} 第${term % 2 ? '一' : '二'}学期`
  const midTerm = merged({ unit_name, unit_num: 100, evaluate_id: TestId.midTerm, title: '期中测' })
  const final = merged({ unit_name, unit_num: 200, evaluate_id: TestId.final, title: '期末测' })

  return [
    units.map((unit, index) => {
      // The title is set after the merge, so a row can't replace it.
      const test = { ...merged({ ...unit, evaluate_id: TestId.unit }), title: unitLabel(index + 1) }
      // Non-members get the first two units. The mid-term locks from two units on, the final from
      // one.
      return cardOf(test, term, !isMember && index >= 2)
    }),
    [cardOf(midTerm, term, !isMember && units.length >= 2)],
    [cardOf(final, term, !isMember && units.length >= 1)],
  ]
}
