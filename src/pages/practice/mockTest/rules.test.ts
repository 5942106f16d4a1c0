/*
 * Tests the figures on the cards, the locks for non-members and the merging of server rows into
 * tests.
 */
import { challengerCount, percentOf, sectionsOf } from './rules'

const unitsUpTo = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ unit_num: index + 1, unit_name: `单元${index + 1}` }))

// In floating point, 0.29 * 100 is just below 29, and plain truncation would give 28.
test('a rate is cut to whole percent', () => {
  expect([0.29, 0.57, 0.875, 0.999, 1].map(percentOf)).toEqual([29, 57, 87, 99, 100])
})

// The last row is 81 + 6 + 12: the base, the seeded part and those who are done.
test.each([
  [5, 1, 0, 81],
  [1, 1, 0, 95],
  [5, 100, 0, 112],
  [5, 2, 12, 99],
])('term %d, unit %d with %d done shows %d challengers', (term, unit, done, count) => {
  expect(challengerCount(term, unit, done)).toBe(count)
})

// The last two locks of each row are the mid-term and the final. With one unit, only the final is
// locked.
test.each([
  [3, false, [false, false, true, true, true]],
  [1, false, [false, false, true]],
  [0, false, [false, false]],
  [3, true, [false, false, false, false, false]],
])('%d units, member %s: locks %j', (count, isMember, locks) => {
  const cards = sectionsOf({ units: unitsUpTo(count) }, 5, isMember).flat()
  expect(cards.map(({ isLocked }) => isLocked)).toEqual(locks)
})

// Units share the id 1006, so unit 2's row must not reach unit 1. A score of 0 still counts as
// taken. The row for 1008 matches by id alone, and its `unit_num` 0 replaces 200.
test('server rows reach their own test only, and the statistics win', () => {
  const scores = [
    { evaluate_id: 1006, unit_num: 2, max_score: 0, correct_rate: 0.1 },
    { evaluate_id: 1008, unit_num: 0, max_score: 100 },
  ]
  const statistics = [{ evaluate_id: 1006, unit_num: 2, correct_rate: 0.5 }]
  expect(sectionsOf({ units: unitsUpTo(2), scores, statistics }, 5, true).flat()).toMatchObject([
    { title: '第一单元', isTaken: false, text: '立即测试' },
    { title: '第二单元', isTaken: true, percent: 50, color: 'yellow', text: '再次测试' },
    { name: '三年级 第一学期', unit_num: 100, isTaken: false },
    { unit_num: 0, isTaken: true, color: 'blue' },
  ])
})
