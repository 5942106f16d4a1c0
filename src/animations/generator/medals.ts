import { type Animation, fill, group, motion, path, SMOOTH, scale } from './document'
import { outlined } from './lettering'
import { drawn } from './pictures'

/** The small stars: position in their picture, mask rectangle (`field`), and which of two groups they twinkle with. */
const STARS = [
  { x: 174.5, y: 22.4, size: 10, field: [161.311, 12.261, 187.756, 32.456], turn: 0 },
  { x: 11, y: 114.3, size: 10.8, field: [-12.341, 103.137, 22.037, 125.496], turn: 1 },
  { x: 224.6, y: 150.3, size: 12.4, field: [211.556, 137.757, 253.867, 176.704], turn: 0 },
  { x: 22.5, y: 155.7, size: 7, field: [7.052, 148.575, 37.904, 174.54], turn: 1 },
  { x: 20.3, y: 136.3, size: 7, field: [10.578, 129.102, 29.97, 143.527], turn: 0 },
  { x: 39.2, y: 78.2, size: 15, field: [19.393, 62.748, 59.059, 93.761], turn: 1 },
]
/** The first turn's stars are hidden, shown, hidden... at these frames; the second turn follows 10 frames later. */
const TWINKLE = [22, 32, 40, 50, 58, 64, 72, 78, 86, 92, 100, 108, 116, 123, 131, 140, 148]

const stars = drawn(
  238,
  163,
  STARS.map(
    ({ x, y, size }) =>
      `<path d="M0-1Q.16-.16 1 0 .16.16 0 1-.16.16-1 0-.16-.16 0-1" transform="translate(${x} ${y}) scale(${size})" fill="#FFFDE6"/>`,
  ).join(''),
)

const banner = drawn(
  376,
  90,
  `<path d="M3 33 66 24V80L3 87 20 59ZM373 33 310 24V80L373 87 356 59Z" fill="#E5402F"/>
  <path d="M42 67 66 80V62ZM334 67 310 80V62Z" fill="#A32318"/>
  <path d="M42 14Q188-2 334 14V69Q188 56 42 69Z" fill="#FF6A50"/>
  <path d="M42 14Q188-2 334 14V20Q188 4 42 20Z" fill="#FF9A80"/>`,
)

const ground = drawn(
  297,
  297,
  `<linearGradient id="gold" x2="0" y2="1"><stop stop-color="#FFE169"/><stop offset="1" stop-color="#FFA01F"/></linearGradient>
  <linearGradient id="face" x2="0" y2="1"><stop stop-color="#46C4FF"/><stop offset="1" stop-color="#1877EE"/></linearGradient>
  <g fill="none" stroke-width="30" stroke-linecap="round" stroke-dasharray="0 41.36">
    <circle cx="148.5" cy="151.5" r="130" stroke="#E27A0C"/><circle cx="148.5" cy="146.5" r="130" stroke="#FFB52E"/>
  </g>
  <circle cx="148.5" cy="146.5" r="131" fill="url(#gold)"/>
  <circle cx="148.5" cy="146.5" r="108" fill="#F08A12"/>
  <circle cx="148.5" cy="148.5" r="104" fill="url(#face)"/>
  <path d="M56 128A95 95 0 0 1 241 128 130 130 0 0 0 56 128" fill="#fff" opacity=".22"/>
  <path d="M33 112A121 121 0 0 1 92 40" fill="none" stroke="#FFF6C4" stroke-width="9" stroke-linecap="round"/>`,
)

const A = 'M14 68 46 12 78 68M25 51H67'

/** The letter of each medal level, as an SVG path for a thick stroke. */
const LEVELS = {
  B: { nm: 'B.png', w: 89, h: 80, line: 'M15 13V66H53A13 13 0 0 0 53 39H15M15 13H49A13 13 0 0 1 49 39' },
  AMinus: { nm: 'A+-1.png', w: 126, h: 141, y: 30, line: A, sign: 'M92 42H112' },
  A: { nm: 'A.png', w: 92, h: 80, line: A },
  APlus: { nm: 'A+.png', w: 138, h: 141, y: 30, line: A, sign: 'M95 42H123M109 28V56' },
  S: {
    nm: 'S.png',
    w: 80,
    h: 80,
    line: 'M65 23C60 15 51 12 40 12 26 12 16 17 16 26 16 36 27 38 40 40 54 42 65 45 65 54 65 63 54 67 40 67 28 67 19 64 14 56',
  },
}

const letter = ({ w, h, y = 0, line, sign = '' }: { w: number; h: number; y?: number; line: string; sign?: string }) =>
  drawn(
    w,
    h,
    `<g fill="none" stroke-linecap="round" stroke-linejoin="round">${[
      { colour: '#0A4FB3', more: 9, down: 2 },
      { colour: '#fff', more: 0, down: 0 },
    ]
      .map(
        ({ colour, more, down }) =>
          `<g stroke="${colour}" transform="translate(0 ${down})"><path d="${line}" transform="translate(0 ${y})" stroke-width="${15 + more}"/><path d="${sign}" stroke-width="${10 + more}"/></g>`,
      )
      .join('')}</g>`,
  )

/** The horizontal extent of each character on the banner. */
const WORDS = [
  { sign: '完', from: 2.5, to: 42 },
  { sign: '成', from: 46.3, to: 86.7 },
  { sign: '练', from: 90.8, to: 130.3 },
  { sign: '习', from: 136.3, to: 173.1 },
] as const

const field = ([left = 0, top = 0, right = 0, bottom = 0]: number[]) => {
  const none = [0, 0]
  return {
    i: [none, none, none, none],
    o: [none, none, none, none],
    v: [
      [right, top],
      [left, top],
      [left, bottom],
      [right, bottom],
    ],
    c: true as const,
  }
}

function medal(level: keyof typeof LEVELS): Animation {
  const { nm, ...look } = LEVELS[level]
  const picture = letter(look)
  return {
    v: '5.6.3',
    op: 76,
    w: 500,
    h: 500,
    nm: '勋章',
    pictures: [stars, picture, banner, ground],
    layers: [
      {
        nm: '星星.png',
        picture: stars,
        ind: 1,
        ip: 22,
        op: 150,
        p: [250, 220, 0],
        masks: STARS.map((star, index) => ({
          nm: `蒙版 ${index + 1}`,
          pt: field(star.field),
          o: motion(TWINKLE.map((frame, at) => [frame + 10 * star.turn, at % 2 ? 0 : 100])),
        })),
      },
      {
        nm,
        picture,
        ind: 2,
        ip: 17,
        op: 150,
        o: motion([
          [17, 0],
          [19, 80],
          [22, 100],
        ]),
        p: motion([
          [17, [256, 254, 0], { to: [0, -3.765, 0], ti: [0, 7.967, 0] }],
          [21, [256, 230.001, 0], { to: [0, -2.614, 0], ti: [0, 1.235, 0] }],
          [22, [256, 224, 0]],
        ]),
        s: motion([
          [17, scale(285)],
          [22, scale(100)],
        ]),
      },
      {
        nm: '“完成练习”轮廓',
        ind: 3,
        ip: 17,
        op: 150,
        p: [159.027, 331.5, 0],
        shapes: WORDS.map(({ sign, from, to }) =>
          group(sign, [
            ...outlined(sign, { x: from, y: -34.4, w: to - from, h: 34.8, brush: 4.2 }).map((part) => path(part)),
            { ty: 'mm', mm: 1, nm: '合并路径 1' },
            fill('#FFFFFF', '填充 1'),
          ]),
        ),
      },
      {
        nm: '条幅.png',
        picture: banner,
        ind: 5,
        op: 150,
        p: [250, 325, 0],
        o: motion([
          [12, 0],
          [17, 100],
        ]),
        s: motion([
          [13, scale(127.778)],
          [17, scale(100)],
        ]),
      },
      {
        nm: '勋章背景.png',
        picture: ground,
        ind: 6,
        op: 150,
        p: [250, 236.5, 0],
        r: motion([
          [12, 0],
          [14, -15],
          [16, 0],
          [18, 15],
          [20, 0],
        ]),
        s: motion(
          [
            [0, scale(0)],
            [8, scale(150)],
            [12, scale(100)],
          ],
          SMOOTH,
        ),
      },
    ],
  }
}

export const medalAnimationB = medal('B')
export const medalAnimationAMinus = medal('AMinus')
export const medalAnimationA = medal('A')
export const medalAnimationAPlus = medal('APlus')
export const medalAnimationS = medal('S')
