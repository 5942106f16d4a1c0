/*
 * Checks when the next level is offered and how it is labelled.
 */
import { levelLabel, offerText } from './rules'

// The threshold lies between rows three and four: 30 - 26 = 4 new questions bring the offer, 30 -
// 25 = 5 do not.
test.each([
  [1, 0, 28, '本知识点掌握的很棒！'],
  [1, 0, 0, '本知识点掌握的很棒！'],
  [2, 1, 26, '本关已经没有足够多的新题目啦！'],
  [2, 1, 25, undefined],
  [0, 0, 0, undefined],
])('%s perfect rounds, %s failed, %s of 30 mastered: %s', (full_right_num, timu_failnum, timu_oknum, text) => {
  expect(offerText({ full_right_num, timu_failnum, timu_oknum, timu_num: 30 })?.split('\n')[0]).toBe(text)
})

test('a unit test is labelled by its unit, a practice by its name', () => {
  const level = { name_id: 1, name: '凑十法', unit_number: 3, chapter_number: 1, part_number: 1 }
  expect([2003, 1001].map((do_type) => levelLabel({ ...level, do_type }))).toEqual(['第3单元测试', '凑十法'])
})
