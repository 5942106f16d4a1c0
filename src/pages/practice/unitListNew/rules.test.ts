/*
 * Checks the rules for reading, naming, locating and unlocking chapters. The expected offsets are
 * written as sums of part heights, so a change to the shared heights shows up here.
 */
import type { ZsdVideoUnit } from '@/core/api'
import type { KnowledgePoint } from '@/core/store'
import { chapterTitle, computeLocateOffset, findLastStudyPoint, isOpen, readUnits } from './rules'

/**
 * In each array the first entry is the chapter's name and the rest are its points. The chapters
 * have three, one and two points, and 竖式 occurs in the first and the last.
 */
const unit: ZsdVideoUnit = {
  unitid: 6,
  unitname: '乘法',
  chats: [
    ['蚂蚁做操', '竖式', '进位', '连乘'],
    ['0乘几', '0的乘法'],
    ['复习', '口算', '竖式'],
  ].map(([chatname = '', ...names]) => ({ chatname, zsds: names.map((name) => ({ name }) as KnowledgePoint) })),
}

test('a unit without an id is left out, the others keep their positions, and missing chapters are none', () => {
  // The remaining unit is third in the input, so its position is 2 although it comes first in the
  // result.
  expect(readUnits([{ unitname: '加法', chats: [] }, null, { unitid: 3, unitname: '减法', chats: null }])).toEqual([
    { unitid: 3, unitname: '减法', chats: [], position: 2 },
  ])
  expect(readUnits(null)).toEqual([])
})

test('a point without a best score has a score of 0', () => {
  expect(readUnits([unit])[0]?.chats[0]?.zsds[0]).toEqual({ name: '竖式', max_score: 0 })
})

test.each([
  ['进位', { chapter: 0, point: 1 }],
  ['竖式', { chapter: 2, point: 1 }],
  ['鸡兔同笼', undefined],
])('%s is located at its last occurrence', (name, place) => {
  expect(findLastStudyPoint(unit, name)).toEqual(place)
})

// A collapsed chapter with a toggle takes 80 + 200 + 66 + 32 = 378, and one with a single point 80
// + 200 + 32 = 312. An undefined place falls back to the first point, whose offset is the fixed
// 90.
test.each([
  ['the first point, or none', undefined, '', 90],
  ['a point of the first chapter', { chapter: 0, point: 2 }, '蚂蚁做操', 80 + 2 * 206],
  ['what follows a folded chapter', { chapter: 1, point: 0 }, '', 378 + 80],
  ['what follows an expanded one', { chapter: 1, point: 0 }, '蚂蚁做操', 378 + 2 * 206 + 80],
  ['what follows one without a toggle', { chapter: 2, point: 1 }, '', 378 + 312 + 80 + 206],
])('the list is scrolled to %s', (_, place, expanded, offset) => {
  expect(computeLocateOffset(unit, place, ({ chatname }) => chatname === expanded)).toBe(offset)
})

test('after the twelfth, chapters have only their names', () => {
  const chapter = { chatname: '小熊购物', zsds: [] }
  // Index 12 has no label; it is filtered out before joining, so no separator precedes the name.
  expect([0, 11, 12].map((index) => chapterTitle(index, chapter))).toEqual([
    '章节1 \u00a0小熊购物',
    '章节12 \u00a0小熊购物',
    '小熊购物',
  ])
})

test.each([
  [0, 0, false, true],
  [0, 1, false, false],
  [1, 0, false, false],
  [1, 0, true, true],
])('unit %i, chapter %i, member %s: open %s', (unitIndex, chapter, isMember, open) => {
  expect(isOpen(unitIndex, chapter, isMember)).toBe(open)
})
