import { readFileSync } from 'node:fs'
import { type Animation, ellipse, fill, glow, group, motion, SMOOTH, scale, star, stroke } from './document'
import { drawn } from './pictures'

const CENTRE = 119
/** The same badge picture that the rank panel shows. */
const badge = (rank: number, w: number) => {
  const svg = readFileSync(`src/pages/assets/advanceClass/rank-level-${rank}.svg`, 'utf8')
  return drawn(w, 233, `<g transform="translate(${(w - 238) / 2} -2.5)">${svg}</g>`)
}

const SPARKS = [
  [56, 60, 18, 12],
  [186, 44, 14, 15],
  [196, 150, 18, 18],
  [44, 152, 14, 20],
  [122, 92, 20, 23],
] as const

/** The new badge jumps up out of a flash of light, and glitters. */
function rankUp(rank: number, { nm, colour, w = 233 }: { nm: string; colour: string; w?: number }): Animation {
  const picture = badge(rank, w)
  const sparks = SPARKS.map(([x, y, size, start], index) => ({
    nm: `星星 ${index + 1}`,
    ip: start,
    op: start + 16,
    p: [x, y, 0],
    s: motion(
      [
        [start, scale(0)],
        [start + 7, scale(100)],
        [start + 15, scale(0)],
      ],
      SMOOTH,
    ),
    r: motion([
      [start, -40],
      [start + 15, 40],
    ]),
    shapes: [group('星', [star(4, size, size * 0.28), stroke('#FFFFFF', 2), fill('#FFFFFF')])],
  }))
  return {
    v: '5.6.10',
    op: 40,
    w: 238,
    h: 238,
    nm,
    pictures: [picture],
    layers: [
      ...sparks,
      {
        nm: '勋章',
        picture,
        p: [CENTRE, CENTRE, 0],
        // The badge fills the document and has no room to overshoot, so it bounces inwards instead.
        s: motion(
          [
            [2, scale(0)],
            [9, scale(102)],
            [13, scale(88)],
            [18, scale(101)],
            [22, scale(100)],
          ],
          SMOOTH,
        ),
        r: motion(
          [
            [2, -40],
            [9, 0],
          ],
          SMOOTH,
        ),
      },
      {
        nm: '光环',
        ip: 3,
        op: 24,
        p: [CENTRE, CENTRE, 0],
        s: motion(
          [
            [3, scale(20)],
            [20, scale(100)],
          ],
          SMOOTH,
        ),
        o: motion([
          [12, 100],
          [23, 0],
        ]),
        shapes: [group('环', [ellipse(214), stroke(colour, 10)])],
      },
      {
        nm: '闪光',
        op: 16,
        p: [CENTRE, CENTRE, 0],
        s: motion([
          [0, scale(55)],
          [8, scale(100)],
        ]),
        o: motion([
          [0, 90],
          [15, 0],
        ]),
        shapes: [group('圆', [ellipse(238), glow('#FFFFFF', 119)])],
      },
    ],
  }
}

export const rankUpAnimation1 = rankUp(1, { nm: '合成 1', colour: '#4FD6B0' })
export const rankUpAnimation2 = rankUp(2, { nm: '合成 2', colour: '#7CC8FF' })
export const rankUpAnimation3 = rankUp(3, { nm: '合成 3', colour: '#C9A8FF' })
export const rankUpAnimation4 = rankUp(4, { nm: '合成 4', colour: '#FFC42E', w: 239 })
