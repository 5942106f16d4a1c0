/*
 * Checks closedText for the four combinations of its flags: only a started course that isn't
 * joined offers unlocking.
 */
import { emptyLesson } from '../catalogue'
import { closedText } from './rules'

test.each([
  [false, false, '7.15开课'],
  [false, true, '7.15开课'],
  [true, true, '7.15开课'],
  [true, false, '去解锁'],
])('started %s, joined %s: a closed lesson’s buttons say %s', (isStarted, isJoined, text) => {
  expect(closedText({ ...emptyLesson, unlockTime: '7.15' }, { isStarted, isJoined })).toBe(text)
})
