/*
 * Checks the rounding of the accuracy and the rows that `specialTests` builds.
 */
import { specialTests, sprintAccuracy } from './rules'

// 2 of 3 rounds to 66.7, 21 of 20 is capped at 100, and 0 of 0 gives 0 instead of NaN.
test('the accuracy has no trailing zero', () => {
  expect([sprintAccuracy(17, 20), sprintAccuracy(2, 3), sprintAccuracy(21, 20), sprintAccuracy(0, 0)]).toEqual([
    85, 66.7, 100, 0,
  ])
})

// The 90 belongs to 1021, so the final test, 1008, stays untaken.
test('a best score of 0 counts, and the sprint paper is not the final test', () => {
  const units = [1, 13].map((unit_num) => ({ unit_num, unit_name: '周长' }))
  const scores = [
    { evaluate_id: 1006, unit_num: 1, max_score: 0 },
    { evaluate_id: 1021, unit_num: 200, max_score: 90 },
  ]
  expect(specialTests(units, scores, 3)).toMatchObject([
    { title: '第一单元', isTaken: true },
    { title: '', name: '周长', isTaken: false },
    { title: '期末测试', name: '二年级上册', evaluate_id: 1008, unitid: 0, isTaken: false },
  ])
})
