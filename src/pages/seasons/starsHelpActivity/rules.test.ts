/*
 * Checks two calculations of the pass page: how the shown progress moves from one season load to
 * the next, and how far the connectors of the level ladder are filled.
 */
import { connectorFill, NO_PROGRESS, progressAfter } from './rules'

// A load is [level, experience, limit], with a limit of 100 if left out.
test.each([
  ['the first load is no level-up', [[3, 80]], 80, { to: 0.8, wraps: false }, 0],
  [
    'a level-up to less experience wraps',
    [
      [3, 80],
      [4, 20],
    ],
    20,
    { to: 0.2, wraps: true },
    1,
  ],
  [
    'a level-up to more runs straight',
    [
      [3, 20],
      [4, 50],
    ],
    50,
    { to: 0.5, wraps: false },
    1,
  ],
  [
    'less at the same level is ignored',
    [
      [3, 80],
      [3, 20],
    ],
    80,
    { to: 0.8, wraps: false },
    0,
  ],
  [
    'without a limit the bar stays',
    [
      [3, 20],
      [3, 50, 0],
    ],
    50,
    { to: 0.2, wraps: false },
    0,
  ],
])('%s', (_, loads, experience, bar, levelUps) => {
  // Each result feeds the next call, as on the page, so only the state after the last load is
  // compared.
  let shown = NO_PROGRESS
  for (const [lv = 0, gained = 0, limit = 100] of loads) {
    shown = progressAfter(shown, { lv, experience: gained, experience_limit: limit })
  }
  expect(shown).toMatchObject({ experience, bar, levelUps })
})

// At level 3 and 90 percent, row 3 reaches 50 + 50 = 100 and row 4 gets the remaining 90 − 50 =
// 40.
test.each([
  [1, 70, [0, 20, 0, 0]],
  [2, 30, [100, 80, 0, 0]],
  [3, 90, [100, 100, 100, 40]],
  [4, 0, [100, 100, 100, 100]],
])('at level %i and %i percent the connectors are filled %j', (userLevel, percent, expected) => {
  const rows = [1, 2, 3, 4].map((level) => ({ level, isFirst: level === 1, isLast: level === 4 }))
  expect(rows.map((row) => connectorFill(row, userLevel, percent))).toEqual(expected)
})
