/*
 * Checks the rounded fill of each ladder row for counts below, on, between and beyond the
 * thresholds, including ladders with a single tier or with equal thresholds.
 */
import { ladderFill } from './rules'

// With 8 assists, 3/5 of the way from 5 to 10 is done: row 0 is capped at 50, and row 1 gets 60 -
// 50 = 10.
test.each([
  [[5, 10, 20], 2, [0, 0, 0]],
  [[5, 10, 20], 5, [0, 0, 0]],
  [[5, 10, 20], 6, [20, 0, 0]],
  [[5, 10, 20], 8, [50, 10, 0]],
  [[5, 10, 20], 10, [50, 50, 0]],
  [[5, 10, 20], 12, [50, 70, 0]],
  [[5, 10, 20], 25, [50, 100, 100]],
  [[5], 5, [0]],
  [[5], 6, [50]],
  [[5, 5], 4, [0, 0]],
  [[5, 5], 6, [50, 100]],
])('tiers %j at %i assists are filled %j', (thresholds, count, expected) => {
  expect(thresholds.map((_, row) => Math.round(ladderFill(thresholds, row, count)))).toEqual(expected)
})
