import { scaleSize } from '@/core/style/scaling'

/** A released row would still glide for so many seconds. */
const GLIDE = 0.3
/** A page turns when the finger has gone further than this. */
const TURN = scaleSize(50)

const within = (low: number, value: number, high: number) => {
  'worklet'
  return Math.min(Math.max(value, low), high)
}

/** The page that a row without an end shows: after the last one it begins again, in both directions. */
export function wrapped(position: number, count: number) {
  'worklet'
  return ((position % count) + count) % count
}

type Swipe = {
  /** Where the row stood when the finger took it, and where the finger left it, in pages. */
  from: number
  to: number
  /** Pages a second, forwards. */
  speed: number
  /** How many pages one swipe can turn. */
  most: number
}

/** The whole page on which a row comes to rest. */
export function restingPage({ from, to, speed, most }: Swipe) {
  'worklet'
  const start = Math.round(from)
  return within(start - most, Math.round(to + speed * GLIDE), start + most)
}

/** The page after a swipe over `dx` layout units: one further at most, whatever the speed. */
export function pageAfterSwipe(page: number, dx: number, count: number, turnDistance?: number) {
  'worklet'
  return Math.abs(dx) > (turnDistance ?? TURN) ? within(0, page - Math.sign(dx), count - 1) : page
}

/** The nearest page that isn't drawn yet. */
export const nextToDraw = (drawn: readonly number[], shown: number, count: number) =>
  Array.from({ length: count }, (_, page) => page)
    .filter((page) => !drawn.includes(page))
    .sort((a, b) => Math.abs(a - shown) - Math.abs(b - shown))[0]

/** For what lies beside the shown page: no screen reader reads it, and a browser's Tab key passes it by. */
export const outOfReach = { 'aria-hidden': true, inert: true }
