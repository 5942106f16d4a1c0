import { getPercentRange } from './events'

test.each([
  [-0.2, '0%~30%'],
  [0, '0%~30%'],
  [0.3, '0%~30%'],
  [0.31, '30%~50%'],
  [0.9, '80%~90%'],
  [0.95, '90%~100%'],
  [1.5, '90%~100%'],
  [Number.NaN, '0%~30%'],
])('a page scrolled by %d falls into %s', (ratio, range) => expect(getPercentRange(ratio)).toBe(range))
