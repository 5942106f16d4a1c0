/*
 * Checks how a response becomes a filtered, sorted tree and how positions, names and labels are
 * derived from it. The builders below make small units whose ids double as part numbers, so an
 * expected result can be read off the ids.
 */
import type { SyncPart, SyncUnit, SyncUnitTree } from '@/core/api'
import { findPart, partAt, partsOf, resumeAt, startingPosition, treeOf, unitLabel } from './tree'

/**
 * One video and no questions is enough to survive the filter.
 */
const part = (id: number, more: Partial<SyncPart> = {}) => ({
  id,
  number: id,
  name: '',
  video_num: 1,
  timu_num: 0,
  ...more,
})
const empty = (id: number) => part(id, { video_num: 0 })
const unit = (number: number, ...chapters: SyncPart[][]): SyncUnit => ({
  number,
  name: `U${number}`,
  chapters: chapters.map((parts, index) => ({ number: index + 1, name: '', parts })),
})

test('the filter drops empty parts, chapters and units, sorts, and leaves the response alone', () => {
  // Part 6 stays although it has no video, because its question count is unknown rather than 0.
  const response = {
    units: [
      unit(3, [empty(1), empty(2), part(3)]),
      unit(4, [empty(4)]),
      unit(1, [empty(5)], [part(6, { video_num: 0, timu_num: undefined })]),
      { ...unit(2, [part(7)]), tests: [] },
    ],
  }
  const before = JSON.stringify(response)
  const { units } = treeOf(response)
  expect(units.map(({ number, chapters }) => [number, chapters.map(({ parts }) => parts.map(({ id }) => id))])).toEqual(
    [
      [1, [[6]]],
      [2, [[7]]],
      [3, [[3]]],
    ],
  )
  // A missing `tests` stays undefined, while an empty list stays a list.
  expect(units.map(({ tests }) => tests)).toEqual([undefined, [], undefined])
  expect(JSON.stringify(response)).toBe(before)
})

test('missing lists and names are empty', () => {
  expect(treeOf(JSON.parse('{}')).units).toEqual([])
  // Unit 1 has no chapters and goes, so index 0 is unit 2 with its single nameless part.
  const { units } = treeOf(
    JSON.parse('{"units":[null,{"number":1},{"number":2,"chapters":[{},{"parts":[null,{"id":1}]}]}]}'),
  )
  expect(partsOf(units, 0).map(({ label }) => label)).toEqual([''])
})

// Unit 3 sorts to index 1. In the third row chapter 9 doesn't exist, so the part is unset too,
// although the unit has a part 2.
test.each<[Partial<SyncUnitTree>, number[], number[]]>([
  [{ last_unit_number: 3, last_chapter_number: 2, last_part_number: 4 }, [1, 1, 1], [1, 1, 1]],
  [{ last_unit_number: 3, last_chapter_number: 2, last_part_number: 9 }, [1, 1, -1], [1, 1, 0]],
  [{ last_unit_number: 3, last_chapter_number: 9, last_part_number: 2 }, [1, -1, -1], [1, 0, 0]],
  [{ last_unit_number: 9, last_chapter_number: 1, last_part_number: 1 }, [-1, -1, -1], [0, 0, 0]],
  [{}, [-1, -1, -1], [0, 0, 0]],
])('last studied %j marks %j and starts at %j', (last, marker, start) => {
  const tree = treeOf({ units: [unit(3, [part(2)], [part(3), part(4)]), unit(1, [part(1)])], ...last })
  // Relies on the key order unit, chapter, part.
  expect(Object.values(tree.last)).toEqual(marker)
  expect(Object.values(startingPosition(tree))).toEqual(start)
})

test('parts are numbered across chapters and borrow the nearest name', () => {
  const named = { number: 3, name: 'C', parts: [part(4), part(5, { name: 'P' })] }
  const first = unit(1, [part(1), part(2)], [part(3)])
  // Chapter one has two nameless parts, hence the appended 1 and 2; the lone part of chapter two
  // needs no number.
  const units = [{ ...first, chapters: [...first.chapters, named] }, unit(2, [part(6)])]
  expect(partsOf(units, 0).map(({ runningNumber, name, label }) => `${runningNumber} ${name} ${label}`)).toEqual([
    '1 U1 U11',
    '2 U1 U12',
    '3 U1 U1',
    '4 C C1',
    '5 P P',
  ])
  expect(findPart(units, 6)).toMatchObject({ unit_index: 1, chapter_index: 0, part_index: 0 })
  expect(findPart(units, 99)).toBeUndefined()
  expect(partAt(units, { unit_index: 0, chapter_index: 1, part_index: 1 })).toBeUndefined()
})

// 0 counts as no number and falls back to the name, unlike 17, which lies beyond the table.
test.each([
  [5, '第五单元'],
  [16, '第十六单元'],
  [17, ''],
  [0, 'U1'],
  [undefined, 'U1'],
])('show_number %s is labelled "%s"', (show_number, label) => {
  expect(unitLabel({ ...unit(1), show_number })).toBe(label)
})

// A start equal to the question count means the test was finished, so it opens at 0.
test.each([
  [undefined, 0],
  [7, 7],
  [10, 0],
])('a test of 10 questions with %s answered opens at %s', (start_id, start) => {
  expect(resumeAt({ id: 1, timu_num: 10, start_id })).toBe(start)
})
