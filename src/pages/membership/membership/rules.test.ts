/*
 * Checks the membership page's section offsets, day count and configuration defaults.
 */
import { completeConfig, defaultTopIcons } from '../vipCenterConfig'
import { daysLeftOf, offsetOf, sectionAt } from './rules'

// With scaling reduced to the identity, the expected numbers are plain design heights.
jest.mock('@/core/style/scaling', () => ({ hd: (phone: number) => phone, scaleSize: (units: number) => units }))

// For section 1 with banners: 766 - 110 + 128 + 2 * 510 + 155 = 1959. Feeding each offset back
// into sectionAt proves that a tab stays active after its own jump.
test.each([
  [true, [784, 1959, 2624, 4309]],
  [false, [528, 1703, 2368, 4053]],
])('with banners: %s, the tabs jump to %j, and stay active there', (hasBanners, offsets) => {
  const layout = { hasBanners, pictureCounts: [2, 1, 3] }
  expect([0, 1, 2, 3].map((section) => offsetOf(section, layout))).toEqual(offsets)
  expect(offsets.map((offset) => sectionAt(offset, layout))).toEqual([0, 1, 2, 3])
})

test.each([
  [86_399_999, 0],
  ['86400000', 1],
  [undefined, 0],
])('%j ms are %d days', (expiration, days) => {
  expect(daysLeftOf(expiration)).toBe(days)
})

// Here lessons keeps its two pictures.
test('an empty picture list gets the placeholder, a missing one nothing', () => {
  const { privileges, sections } = completeConfig({ top_icons: [], rights_images: { desc: [], lessons: ['a', 'b'] } })
  expect(privileges).toBe(defaultTopIcons)
  expect(sections.map(({ length }) => length)).toEqual([1, 2, 0])
  expect(completeConfig(undefined).sections.map(({ length }) => length)).toEqual([1, 1, 1])
})
