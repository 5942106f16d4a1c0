import {
  computeGradeAndUpdown,
  formatCountTime,
  formatDateText,
  formatDateYMD,
  formatSeconds,
  formatTime,
  seedRandom,
  switchNumUnit,
  toFixed,
} from './format'

test.each([
  [2.789, 1, 2.7],
  [3, 1, 3],
  [1.99, 1, 1.9],
  [-1.25, 1, -1.2],
  [8.2, 2, 8.2],
  [1.15, 2, 1.15],
  [7.9, 0, 7],
  [0.1 + 0.2 - 0.3, 1, 0],
])('%d cut to %d decimals is %d', (number, digits, cut) => {
  expect(toFixed(number, digits)).toBe(cut)
})

test.each([
  [10000, '10000'],
  [10001, '1万'],
  [82000, '8.2万'],
  [123456, '12.3万'],
  [100000000, '10000万'],
  [250000000, '2.5亿'],
])('a count of %d reads %s', (count, text) => {
  expect(switchNumUnit(count)).toBe(text)
})

test.each([
  [59.9, [0, 0, 59]],
  [60, [0, 1, 0]],
  [3600, [1, 0, 0]],
  [3725, [1, 2, 5]],
])('%d seconds are %j', (seconds, parts) => {
  expect(formatSeconds(seconds)).toEqual(parts)
})

test.each([
  [90_061_000, [1, 1, 1, 1]],
  [59_999, [0, 0, 0, 59]],
  [-1, [-1, 23, 59, 59]],
])('%d ms are left as %j', (ms, parts) => {
  expect(formatCountTime(ms)).toEqual(parts)
})

test('a day is written without leading zeros', () => {
  const seconds = new Date(2026, 2, 5, 12).getTime() / 1000
  expect([formatDateText(seconds), formatDateYMD(seconds)]).toEqual(['3月5日', '2026/3/5'])
})

test.each([
  [59.9, '00:59'],
  [65, '01:05'],
  [6000, '100:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(formatTime(seconds)).toBe(text)
})

test.each([
  [7, { grade: 4, updown: 1 }],
  [12, { grade: 6, updown: 2 }],
])('term %d is %j', (term, school) => {
  expect(computeGradeAndUpdown(term)).toEqual(school)
})

test('a seed always gives the same fraction', () => {
  expect(seedRandom(0)).toBeCloseTo(0.2113, 4)
  expect(seedRandom(233280)).toBe(seedRandom(0))
})
