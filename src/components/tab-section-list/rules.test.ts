import { sectionAt } from './rules'

test.each([
  [0, 0],
  [82, 0],
  [83, 1],
  [150, 2],
])('at offset %d section %d is active', (offset, index) => expect(sectionAt([100, 60, 200], offset)).toBe(index))
