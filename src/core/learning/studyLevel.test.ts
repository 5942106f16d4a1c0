/*
 * Checks the grade options and the conversion between terms and grades.
 */
import { computeGradeAndUpdown } from '@/core/utils/format'
import { gradeOptions, termOf } from './studyLevel'

// The third row is out of order on purpose: the options follow school order, not the server's.
test.each([
  [[1, 2, 3, 4, 5, 6], '一年级 二年级 三年级 四年级 五年级 六年级'],
  [[1, 3], '一年级 三年级'],
  [[1, 3, 2, 4], '一年级 二年级 三年级 四年级'],
  [[2, 3], '二年级 三年级'],
])('of the grades %j these are offered: %s', (grades, expected) => {
  const shown = gradeOptions(grades).map(({ text }) => text)
  expect(shown.join(' ')).toBe(expected)
})

// Term 5 is grade 3, half 1, and 2 * 3 - 1 gives 5 again; term 6 has half 2, which takes off
// nothing.
test('every term converts to a grade and half-year, and back', () => {
  for (let term = 1; term <= 12; term++) {
    const { grade, updown } = computeGradeAndUpdown(term)
    expect(termOf(grade, updown)).toBe(term)
  }
})
