import { scaleSize } from '@/core/style/scaling'
import { nextToDraw, pageAfterSwipe, restingPage, wrapped } from './paging'

test('a looping row wraps its pages in both directions', () => {
  expect([-4, -1, 0, 2, 3, 7].map((position) => wrapped(position, 3))).toEqual([2, 2, 0, 2, 0, 1])
  expect(wrapped(-0.25, 3)).toBe(2.75)
})

test.each([
  ['a slow swipe over less than half a page goes back', { from: 1, to: 1.4, speed: 0.1, most: 1 }, 1],
  ['over more it turns the page', { from: 1, to: 1.6, speed: 0.1, most: 1 }, 2],
  ['a short flick turns it too', { from: 1, to: 1.1, speed: 2, most: 1 }, 2],
  ['a flick back keeps the page', { from: 1, to: 1.6, speed: -2, most: 1 }, 1],
  ['the hardest fling turns one page', { from: 1, to: 1.6, speed: 20, most: 1 }, 2],
  ['one that catches the row on its way turns the next', { from: 1.7, to: 2.1, speed: 3, most: 1 }, 3],
  ['cards glide on over several', { from: 0, to: 0.5, speed: 8, most: 9 }, 3],
])('%s', (_, swipe, page) => {
  expect(restingPage(swipe)).toBe(page)
})

test('a swipe of the pager turns one page at most, and none beyond the ends', () => {
  const turn = scaleSize(50) + 1
  const swipes = [
    [1, -turn],
    [1, turn],
    [1, 2 - turn],
    [1, -300],
    [0, turn],
    [3, -turn],
  ] as const
  expect(swipes.map(([page, dx]) => pageAfterSwipe(page, dx, 4))).toEqual([2, 0, 1, 2, 0, 3])
})

test('pages render from the visible one outwards', () => {
  const drawn = [2]
  for (let next = nextToDraw(drawn, 2, 5); next !== undefined; next = nextToDraw(drawn, 2, 5)) drawn.push(next)
  expect(drawn).toEqual([2, 1, 3, 0, 4])
})
