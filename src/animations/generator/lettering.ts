import { type Outline, round } from './document'

type Point = [x: number, y: number]

/** Chinese characters on a 100 x 100 grid: each is a list of parts, a part a list of strokes, a stroke its points. */
const SIGNS = {
  完: [
    ['48,3 53,13', '9,32 9,20 91,20 91,32'],
    ['27,41 73,41'],
    ['8,62 92,62', '38,62 36,76 27,89 8,96', '62,62 62,90 67,95 86,95 91,91 93,80'],
  ],
  成: [
    [
      '15,24 93,24',
      '15,24 15,58 12,79 4,95',
      '15,47 43,47 41,77 37,82 27,81',
      '56,4 58,33 65,62 77,85 87,94 92,91 94,78',
      '85,41 75,62 60,79 42,92',
    ],
    ['72,5 85,14'],
  ],
  练: [
    ['22,4 7,35 28,34', '32,26 8,66 33,61'],
    ['7,89 34,79'],
    ['39,18 94,18', '61,4 46,55 92,55'],
    ['45,36 70,36 70,90 66,95 55,94'],
    ['51,69 38,88'],
    ['82,69 94,88'],
  ],
  习: [['8,10 86,10 85,60 82,84 76,93 58,93'], ['24,30 50,49'], ['9,78 67,56']],
  正: [['13,10 89,10', '51,10 51,92', '51,49 85,49', '23,40 23,92', '7,92 94,92']],
  在: [['7,21 93,21', '42,4 32,32 19,51 6,63', '26,46 26,95', '36,52 89,52', '62,33 62,90', '35,90 94,90']],
  选: [
    [
      ...['10,10 24,24', '7,42 24,42 24,76', '24,76 17,82 7,93', '24,76 38,88 62,91 95,90'],
      ...[
        '46,6 35,29',
        '43,20 89,20',
        '64,4 64,41',
        '33,41 94,41',
        '51,41 48,60 33,75',
        '71,41 71,70 76,74 88,73 92,60',
      ],
    ],
  ],
  题: [
    [
      ...['13,8 43,8 43,35 13,35 13,8', '13,21 43,21', '6,48 48,48', '29,48 29,86', '29,65 46,65', '14,60 13,75 5,94'],
      ...[
        '14,78 26,88 45,92 95,92',
        '51,8 95,8',
        '73,8 69,22',
        '56,62 56,23 90,23 90,62',
        '73,35 71,60 49,80',
        '77,67 92,80',
      ],
    ],
  ],
  中: [['10,24 90,24 90,64 10,64 10,24', '50,4 50,97']],
}
export type Sign = keyof typeof SIGNS

const strokes = (part: string[]) =>
  part.map((stroke) => stroke.split(' ').map((point) => point.split(',').map(Number) as Point))

/** The box that a character is fitted into. `brush` is the stroke width. */
type Box = { x: number; y: number; w: number; h: number; brush: number }

function fit(sign: Sign, { x, y, w, h, brush }: Box) {
  const parts = SIGNS[sign].map(strokes)
  const place = (axis: 0 | 1, start: number, length: number) => {
    const all = parts.flat(2).map((point) => point[axis])
    const [low, high] = [Math.min(...all), Math.max(...all)]
    return (at: number) =>
      high > low ? start + brush / 2 + ((at - low) / (high - low)) * (length - brush) : start + length / 2
  }
  const [across, down] = [place(0, x, w), place(1, y, h)]
  return parts.map((part) => part.map((stroke) => stroke.map(([px, py]): Point => [across(px), down(py)])))
}

/** A character as one SVG path, to be stroked with the brush width. */
export const written = (sign: Sign, box: Box) =>
  fit(sign, box)
    .flat()
    .map((stroke) => `M${stroke.map((point) => point.map(round).join(' ')).join('L')}`)
    .join('')

/** The outline of one straight stroke segment, with round caps. */
function around([x0, y0]: Point, [x1, y1]: Point, radius: number) {
  const length = Math.hypot(x1 - x0, y1 - y0)
  const [ux, uy] = [((x1 - x0) / length) * radius, ((y1 - y0) / length) * radius]
  const none = [0, 0]
  // One curve makes half a circle when its handles are 4/3 as long as the radius.
  const ahead = [(ux * 4) / 3, (uy * 4) / 3]
  const back = [(-ux * 4) / 3, (-uy * 4) / 3]
  const start = [x0 + uy, y0 - ux]
  return [
    { v: start, i: none, o: none },
    { v: [x1 + uy, y1 - ux], i: none, o: ahead },
    { v: [x1 - uy, y1 + ux], i: ahead, o: none },
    { v: [x0 - uy, y0 + ux], i: none, o: back },
    { v: start, i: back, o: none },
  ]
}

/**
 * A character as Lottie shapes: one closed outline per part. All segments wind in the same direction, so that players
 * without merge-path support fill it completely too.
 */
export const outlined = (sign: Sign, box: Box): Outline[] =>
  fit(sign, box).map((part) => {
    const pieces = part.flatMap((stroke) =>
      stroke.slice(1).map((end, index) => around(stroke[index] as Point, end, box.brush / 2)),
    )
    // Return to the first point after each segment, so that the links between segments have zero width.
    const points = pieces.flatMap((piece) => [...piece, { v: pieces[0]?.[0]?.v ?? [], i: [0, 0], o: [0, 0] }])
    const all = (key: 'i' | 'o' | 'v') => points.map((point) => point[key].map((at) => Math.round(at * 100) / 100))
    return { i: all('i'), o: all('o'), v: all('v'), c: true }
  })
