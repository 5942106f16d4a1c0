/*
 * Checks the limits of both rules: 42 against 43 characters, a swipe of 20 against 21, and swipes
 * past the first and last lesson.
 */
import { cutDescription, lessonAfterSwipe } from './rules'

test('a description is cut after 42 characters', () => {
  const whole = '数'.repeat(42)
  expect(cutDescription(whole)).toEqual({ text: whole, isCut: false })
  expect(cutDescription(`${whole}学`)).toEqual({ text: `${whole}...`, isCut: true })
})

test.each([
  [1, -21, 2],
  [1, 300, 0],
  [1, 20, 1],
  [0, 100, 0],
  [2, -100, 2],
])('from lesson %i of three, a swipe over %i leads to %i', (index, dx, next) => {
  expect(lessonAfterSwipe(index, dx, 3)).toBe(next)
})
