import { scalingFor, wholeWindow } from './scaling'

const scaling = (width: number, height: number, scale = 2, fontScale = 1) =>
  scalingFor({ width, height, scale, fontScale })

test.each([
  // window, tablet, 1, 32 and 120 design units
  [375, 812, false, 1, 16.5, 60.5],
  [360, 640, false, 0.5, 15.5, 58],
  [414, 896, false, 1, 18, 66.5],
  [768, 1024, true, 1, 17, 62],
  [800, 1280, true, 1, 17.5, 65],
  // The limits themselves are still a phone.
  [400, 640, false, 1, 17.5, 64.5],
  [600, 1000, false, 1, 26, 96.5],
])('a window of %d x %d', (width, height, tablet, one, margin, wide) => {
  const { IS_HD, scaleSize } = scaling(width, height)
  expect(IS_HD).toBe(tablet)
  expect([1, 32, 120].map(scaleSize)).toEqual([one, margin, wide])
})

test.each([
  // The window at the start, the upright screen, and the window that the app is scaled for.
  ['a phone with soft keys', [360, 592], [360, 640], [360, 592]],
  ['a small tablet, which is one without its bars', [600, 976], [600, 1024], [600, 976]],
  ['a phone on its side', [812, 375], [375, 812], [375, 812]],
  ['a tablet on its side, with soft keys', [1280, 752], [800, 1280], [800, 1280]],
  ['half a tablet', [640, 800], [800, 1280], [800, 1280]],
  ['the upper part of a folding phone', [600, 700], [600, 1200], [600, 1200]],
])('%s', (_, [width = 0, height = 0], [screenWidth = 0, screenHeight = 0], expected) => {
  const window = wholeWindow({ width, height, scale: 2, fontScale: 1 }, { width: screenWidth, height: screenHeight })
  expect([window.width, window.height]).toEqual(expected)
})

test('lengths round up to the next half unit, negative ones too', () => {
  const { scaleSize } = scaling(375, 812)
  expect([0, 750, -1, -2].map(scaleSize)).toEqual([0.5, 375.5, -0, -0.5])
})

test('a text size follows the pixel ratio and undoes the font scale', () => {
  expect(scaling(375, 812, 3, 1.5).setSpText(32)).toBe(32.5)
})
