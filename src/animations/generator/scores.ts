import {
  type Animation,
  ellipse,
  fill,
  group,
  type Layer,
  motion,
  pop,
  rectangle,
  SMOOTH,
  star,
  stroke,
  way,
} from './document'
import { emoji } from './pictures'

/** One emoji of a scene. `x` and `y` are its final centre (bottom centre when growing); `start` is its first frame. */
type Thing = {
  code: string
  size: number
  x: number
  y: number
  start: number
  /** The entrance animation. */
  comes: 'growing' | 'popping' | 'falling' | 'flying'
  leaves?: number
}

const HEART = '1f9e1'

/** The objects on the fox's cloud, one scene per score band. A score of 0 gets a seedling. */
const SCENES: { things: Thing[]; stars: number; confetti?: boolean }[] = [
  {
    things: [
      { code: '1f4a7', size: 44, x: 548, y: 190, start: 16, comes: 'falling', leaves: 24 },
      { code: '1f331', size: 150, x: 548, y: 296, start: 24, comes: 'growing' },
      { code: HEART, size: 46, x: 450, y: 92, start: 40, comes: 'popping' },
    ],
    stars: 0,
  },
  {
    things: [
      { code: '2600-fe0f', size: 84, x: 650, y: 84, start: 14, comes: 'popping' },
      { code: '1fab4', size: 184, x: 552, y: 300, start: 20, comes: 'growing' },
      { code: HEART, size: 46, x: 450, y: 92, start: 40, comes: 'popping' },
    ],
    stars: 0,
  },
  {
    things: [
      { code: '1f98b', size: 56, x: 452, y: 96, start: 30, comes: 'flying' },
      { code: '1f337', size: 128, x: 484, y: 302, start: 18, comes: 'growing' },
      { code: '1f337', size: 168, x: 560, y: 300, start: 23, comes: 'growing' },
      { code: '1f337', size: 118, x: 636, y: 304, start: 28, comes: 'growing' },
    ],
    stars: 1,
  },
  {
    things: [
      { code: '1f41d', size: 58, x: 610, y: 62, start: 30, comes: 'flying' },
      { code: '1f33b', size: 150, x: 632, y: 304, start: 24, comes: 'growing' },
      { code: '1f33b', size: 204, x: 540, y: 302, start: 18, comes: 'growing' },
    ],
    stars: 3,
  },
  {
    things: [{ code: '1f3c5', size: 206, x: 556, y: 296, start: 18, comes: 'growing' }],
    stars: 5,
  },
  {
    things: [
      { code: '1f451', size: 82, x: 338, y: 130, start: 44, comes: 'falling' },
      { code: '1f3c6', size: 222, x: 560, y: 300, start: 18, comes: 'growing' },
    ],
    stars: 5,
    confetti: true,
  },
]

const STARS = [
  [212, 92],
  [706, 108],
  [150, 196],
  [764, 214],
  [452, 46],
] as const
const CLOUD = [
  [-150, 318, 170, 62, '#FFFFFF'],
  [20, 312, 260, 78, '#FFFFFF'],
  [170, 320, 160, 56, '#FFFFFF'],
  [0, 327, 550, 40, '#FFFFFF'],
  [0, 334, 560, 44, '#CFE0FF'],
] as const
const COLOURS = ['#FF6B6B', '#FFD23E', '#6EE08A', '#FF9F43', '#D5B3FF', '#FFFFFF']

/** Scale that grows from 0 with a stretch and a squash. */
const growing = (start: number) =>
  motion(
    [
      [start, [0, 0, 100]],
      [start + 6, [88, 116, 100]],
      [start + 10, [108, 92, 100]],
      [start + 14, [100, 100, 100]],
    ],
    SMOOTH,
  )

const arrivals: Record<Thing['comes'], (thing: Thing) => Partial<Layer>> = {
  growing: ({ size, x, y, start }) => ({ a: [size / 2, size, 0], p: [x, y, 0], s: growing(start) }),
  popping: ({ x, y, start }) => ({ p: [x, y, 0], s: pop(start) }),
  falling: ({ x, y, start }) => ({
    p: motion(
      [
        [start, [x, -60, 0]],
        [start + 8, [x, y + 6, 0]],
        [start + 11, [x, y - 14, 0]],
        [start + 14, [x, y, 0]],
      ],
      SMOOTH,
    ),
  }),
  flying: ({ x, y, start }) => ({
    p: way(
      [
        [start, 960, y + 60],
        [start + 10, x + 120, y - 40],
        [start + 18, x + 40, y + 50],
        [start + 28, x, y],
      ],
      { ease: SMOOTH },
    ),
  }),
}

function show({ things, stars, confetti }: (typeof SCENES)[0]): Animation {
  const fox = emoji('1f98a', 184)
  const pictures = things.map(({ code, size }) => emoji(code, size))
  return {
    v: '5.6.10',
    op: 60,
    w: 900,
    h: 360,
    nm: '成绩',
    pictures: [fox, ...pictures],
    layers: [
      ...STARS.slice(0, stars).map(
        ([x, y], index): Layer => ({
          nm: `星星 ${index + 1}`,
          ip: 32 + index * 3,
          p: [x, y, 0],
          s: pop(32 + index * 3),
          r: motion(
            [
              [32 + index * 3, -60],
              [46 + index * 3, index % 2 ? 12 : -12],
            ],
            SMOOTH,
          ),
          shapes: [group('星', [star(5, 19, 9.5), stroke('#FFD23E', 7), fill('#FFD23E')])],
        }),
      ),
      ...things.map(
        (thing, index): Layer => ({
          nm: `礼物 ${index + 1}`,
          picture: pictures[index],
          ip: thing.start,
          op: thing.leaves,
          ...arrivals[thing.comes](thing),
        }),
      ),
      {
        nm: '云',
        p: [450, 0, 0],
        shapes: CLOUD.map(([x, y, w, h, colour]) => group('云', [ellipse(w, h), fill(colour)], { p: [x, y] })),
      },
      {
        nm: '狐狸',
        picture: fox,
        a: [92, 184, 0],
        s: growing(2),
        p: motion(
          [
            [32, [338, 314, 0]],
            [37, [338, 286, 0]],
            [42, [338, 314, 0]],
          ],
          SMOOTH,
        ),
        r: motion(
          [
            [16, 0],
            [22, 7],
            [30, 7],
            [37, -5],
            [43, 0],
          ],
          SMOOTH,
        ),
      },
      ...(confetti ? Array.from({ length: 24 }, (_, index) => paper(index)) : []),
    ],
  }
}

/** One piece of confetti: it bursts out of the trophy and stays in the air. */
function paper(index: number): Layer {
  const angle = ((index * 137.5) / 180) * Math.PI
  const [x, y] = [450 + (190 + (index % 5) * 52) * Math.cos(angle), 160 + (70 + (index % 4) * 26) * Math.sin(angle)]
  return {
    nm: `彩纸 ${index + 1}`,
    ip: 24,
    p: way([
      [24, 560, 200],
      [34, 560 + (x - 560) * 0.9, y - 40],
      [58, x, y],
    ]),
    r: motion([
      [24, 0],
      [58, 90 + index * 31],
    ]),
    shapes: [group('纸', [rectangle(11, 18, 3), fill(COLOURS[index % COLOURS.length] as string)])],
  }
}

export const scoreAnimations = SCENES.map(show)
