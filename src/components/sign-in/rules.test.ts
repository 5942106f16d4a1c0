/*
 * Pins down how the day buttons get their state, as tables of cycle, day and `receive_type`, and
 * what becomes of an incomplete server answer.
 */
import { cycleOf, dayState, lastDayState } from './rules'

const day = (days: number, receive_type = 0) => ({ id: days, days, receive_type, reward_info: [] })

test.each([
  [3, 0, 'open'],
  [4, 0, 'locked'],
  [2, 1, 'again'],
  [2, 2, 'claimed'],
])('on the third day, day %d with receive_type %d is %s', (days, received, state) => {
  expect(dayState(day(days, received), 3)).toBe(state)
})

// The seven days share one `receive_type`, but only day 7's counts. The value 1 means claimed for
// a newcomer and claimable again in the daily cycle.
test.each([
  [1, 6, 0, true, 'locked'],
  [2, 8, 0, false, 'locked'],
  [1, 7, 0, false, 'choose'],
  [1, 7, 0, true, 'confirm'],
  [1, 7, 1, true, 'claimed'],
  [2, 7, 0, false, 'confirm'],
  [2, 7, 1, false, 'again'],
  [2, 7, 2, false, 'claimed'],
])('cycle %d on day %d, receive_type %d, gift chosen %s: day 7 is %s', (type, reached, received, hasChosen, state) => {
  const reward_list = [1, 2, 3, 4, 5, 6, 7].map((days) => day(days, received))
  expect(lastDayState({ sign_type: type, record_days: reached, reward_list }, hasChosen)).toBe(state)
})

// Sign type and day alone would give 'confirm'; the missing seventh entry has to win.
test('a cycle without its days has a locked day 7', () => {
  expect(lastDayState(cycleOf({ sign_type: 2, record_days: 7 }), false)).toBe('locked')
})
