/*
 * Checks the progress, lock and placement rules with small literal inputs.
 */
import { isFinished, isLocked, percentDone, placeOf } from './rules'

// The last case has no points: it must give 100 instead of the NaN of 0 / 0.
test.each([
  [0, 4, 0, false],
  [1, 4, 25, false],
  [4, 4, 100, true],
  [0, 0, 100, true],
])('%i of %i points are %i percent, finished: %s', (finish_num, zsd_num, percent, finished) => {
  const unit = { unitid: 1, unitname: '', zsds: [], finish_num, zsd_num }
  expect([percentDone(unit), isFinished(unit)]).toEqual([percent, finished])
})

// Columns repeat after four units, so the fifth is back at the first one's x.
test('the path winds: to the right, down, and back', () => {
  const [first, second, third, fourth, fifth] = [0, 1, 2, 3, 4].map(placeOf)
  expect([second?.x, third?.y, fifth?.x]).toEqual([fourth?.x, fourth?.y, first?.x])
  expect(third?.x).toBeGreaterThan(second?.x ?? 0)
})

test('the fourth unit and those after it are for members', () => {
  expect([2, 3, 7].map((index) => isLocked(index, false))).toEqual([false, true, true])
  expect(isLocked(7, true)).toBe(false)
})
