/*
 * Checks the pure rules behind the level display: where the badge sits, how a level looks, when
 * its background restarts and which exercise sets get a pill.
 */
import { animationKeyOf, badgePlace, lookOf, pillsOf } from './rules'

test.each([
  [0, 100, 14],
  [25, 196, 110],
  [70, 30.7, 131.7],
  [100, 100, 14],
])('at %s %% the badge is at %s, %s', (percent, left, top) => {
  expect(badgePlace(percent)).toEqual({ left: expect.closeTo(left, 1), top: expect.closeTo(top, 1) })
})

test.each([
  ['A+', 'A', true, true],
  ['D', 'D', false, true],
  ['暂无', '', false, true],
  ['E+', '', false, false],
])('level %s shows "%s"', (level, letter, hasPlus, isAnimated) => {
  expect(lookOf(level)).toMatchObject({ letter, hasPlus })
  expect(lookOf(level).animation !== undefined).toBe(isAnimated)
})

test.each([
  ['A', 'A+', false],
  ['暂无', 'B', false],
  ['B', 'B+', true],
  ['D', 'C', true],
])('from level %s to %s the background restarts: %s', (from, to, restarts) => {
  expect(animationKeyOf(from) !== animationKeyOf(to)).toBe(restarts)
})

test('a set without questions gets no pill, and only one in progress shows its count', () => {
  // The last set has `all_q_num` 0, so it is dropped although its status equals the third's.
  const sets = [4, 2, 1, 1].map((status, index) => ({
    ...{ type: index + 1, status, done_q_num: 1, wrong_q_num: 0 },
    all_q_num: index < 3 ? 5 : 0,
  }))
  expect(pillsOf(sets).map(({ text, mark }) => [text, mark])).toEqual([
    ['考点练习', 'complete'],
    ['易错练习', 'warning'],
    ['难题挑战 1/5', undefined],
  ])
})
