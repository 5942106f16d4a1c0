/*
 * Checks which goods the strip's two segments hold after each move.
 */
import { segmentsOf } from './rules'

// Goods are written in base 36, so k is number 20 and `klmno01234` wraps after 24.
test.each([
  [0, 0, '', ''],
  [3, 0, '0120120120', '1201201201'],
  [25, 0, '0123456789', 'abcdefghij'],
  [25, 1, 'klmno01234', 'abcdefghij'],
  [25, 2, 'klmno01234', '56789abcde'],
])('%d goods after %d moves fill the segments with "%s" and "%s"', (length, step, ...segments) => {
  const goods = Array.from({ length }, (_, index) => index.toString(36))
  expect(segmentsOf(goods, step).map((segment) => segment.join(''))).toEqual(segments)
})
