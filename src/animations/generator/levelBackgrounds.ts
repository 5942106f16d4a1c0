/*
 * Builds a looping background of six faint circles that drift upwards, in four colours. All layers
 * of a document share one picture and differ in size, path and start. `levelBackground` shifts
 * each circle's path to its start frame and fades it in and out over the same 100 frames.
 */
import { type Animation, motion, way } from './document'
import { drawn } from './pictures'

/**
 * `s` is a percentage of the 106 wide picture, so 30 gives a circle about 32 wide.
 */
type Circle = {
  ip: number
  op: number
  st: number
  s: number
  /** Frames are relative to `st`. */
  points: [frame: number, x: number, y: number][]
}

const swinging: Circle['points'] = [
  [0, 576, 529],
  [50, 596, 365],
  [75, 559.245, 284.826],
  [100, 598, 205],
]
const straight: Circle['points'] = [
  [0, 458, 531],
  [50, 478, 367],
  [100, 480, 207],
]

/** Six circles that rise one after another, and restart while invisible. */
const CIRCLES: Circle[] = [
  { ip: 0, op: 101, st: 0, s: 30, points: swinging },
  {
    ip: 0,
    op: 100,
    st: -1,
    s: 100,
    points: [
      [0, 207, 408],
      [50, 227, 244],
      [100, 229, 84],
    ],
  },
  {
    ip: 50,
    op: 151,
    st: 50,
    s: 50,
    points: [
      [0, 325, 406],
      [50, 345, 242],
      [75, 308.245, 161.826],
      [100, 347, 82],
    ],
  },
  { ip: 50, op: 150, st: 50, s: 20, points: straight },
  { ip: 100, op: 201, st: 100, s: 50, points: swinging },
  { ip: 150, op: 250, st: 150, s: 100, points: straight },
]

/**
 * `order` lists circle numbers from front to back, counted from 1.
 */
const levelBackground = (
  colour: string,
  { order = [1, 2, 3, 4, 5, 6], secondShines = 25, ended = true } = {},
): Animation => {
  const picture = drawn(
    106,
    106,
    `<circle cx="53" cy="53" r="52" fill="${colour}"/><ellipse cx="36" cy="32" rx="17" ry="12" fill="#fff" opacity=".6" transform="rotate(-40 36 32)"/>`,
  )
  return {
    v: '5.6.10',
    op: 250,
    w: 750,
    h: 1624,
    nm: '合成 1',
    form: ended ? 'ended' : 'plain',
    pictures: [picture],
    layers: order.map((number) => {
      // Circle 3 starts at frame 50, so its point at 75 lands on frame 125, and its opacity peaks
      // at frame 75 and is back to 0 at 150.
      const { points, s, ...span } = CIRCLES[number - 1] as Circle
      const { st } = span
      return {
        nm: 'Ellipse 1999.png',
        picture,
        ...span,
        s,
        p: way(points.map(([frame, x, y]) => [st + frame, x, y])),
        o: motion([
          [st, 0],
          [number === 2 ? secondShines : st + 25, 20],
          [st + 50, 10],
          [st + 100, 0],
        ]),
      }
    }),
  }
}

/**
 * The export names become the names of the document files, so renaming one means a new file.
 */
export const levelBgAnimationA = levelBackground('#12E072')
export const levelBgAnimationBPlus = levelBackground('#00A2FF')
export const levelBgAnimationC = levelBackground('#FF7A45', {
  order: [1, 4, 6, 5, 3, 2],
  secondShines: 24,
  ended: false,
})
export const levelBgAnimationD = levelBackground('#7070FF')
