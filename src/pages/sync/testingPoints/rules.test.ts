/*
 * Checks the grouping, numbering and hiding of testing points.
 */
import { groupsOf } from './rules'

/**
 * Flattens a group to its item followed by chip and text joined.
 */
const shown = (entries: string[][]) =>
  groupsOf(entries.map(([knowledge = '', testing_point = '']) => ({ knowledge, testing_point }))).map(
    ({ knowledge, points }) => [knowledge, ...points.map(({ chip, text }) => chip + text)],
  )

test('points gather under the first occurrence of their item, and an empty one keeps its number', () => {
  expect(
    shown([
      ['b', '1'],
      ['B', '2'],
      ['b', ''],
      ['b', '1'],
    ]),
  ).toEqual([
    ['b', '考点一1', '考点三1'],
    ['B', '考点一2'],
  ])
})

// Index 13 still gets the numeral fourteen; index 14 gets a bare chip.
test('numerals end at fourteen', () => {
  expect(shown(Array(15).fill(['a', 'x']))[0]?.slice(-2)).toEqual(['考点十四x', '考点x'])
})
