import { scaleSize } from '@/core/style/scaling'

/** Seconds of momentum after release. */
const GLIDE = 0.3
/** Minimum swipe distance that turns a page. */
const TURN = scaleSize(50)

const within = (low: number, value: number, high: number) => {
  'worklet'
  return Math.min(Math.max(value, low), high)
}

/** The page index for a position in a looping row; also wraps negative positions. */
export function wrapped(position: number, count: number) {
  'worklet'
  return ((position % count) + count) % count
}

type Swipe = {
  /** The row's position at the start and end of the drag, in pages. */
  from: number
  to: number
  /** Pages per second; positive is forwards. */
  speed: number
  /** How many pages one swipe can turn. */
  most: number
}

/** The page that the row snaps to after a swipe. */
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

/** The nearest page that isn't rendered yet. */
export const nextToDraw = (drawn: readonly number[], shown: number, count: number) =>
  Array.from({ length: count }, (_, page) => page)
    .filter((page) => !drawn.includes(page))
    .sort((a, b) => Math.abs(a - shown) - Math.abs(b - shown))[0]

/** Props that hide an off-screen page from screen readers and keyboard focus. */
export const outOfReach = { 'aria-hidden': true, inert: true }
