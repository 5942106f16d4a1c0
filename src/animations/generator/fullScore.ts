/*
 * Builds a celebration in which a crowned fox pops up amid balloons, confetti, stars and turning
 * rays. The pictures are made once at load and each names a file, so the compiled document refers
 * to image files and embeds none. Fox, shadow and glow share one scale curve and therefore come
 * and go together. The other layers time their own entrance, and the large ones shrink, fade or
 * leave the canvas before frame 126, where the loop restarts.
 */
import { type Animation, type Layer, motion, round, SMOOTH, scale, way } from './document'
import { drawn, emoji, type Picture } from './pictures'

/**
 * Half of the 812 canvas, in both directions.
 */
const CENTRE = 406

/**
 * Draws a four-pointed star. The control points sit at 42% and 58% of each side, close to the
 * middle, and so pull the edges inward: for 46 x 54, the first is at (26.68, 22.68).
 */
const sparkle = (w: number, h: number, colour: string, file: string) =>
  drawn(
    w,
    h,
    `<path fill="${colour}" d="M${w / 2} 0Q${w * 0.58} ${h * 0.42} ${w} ${h / 2} ${w * 0.58} ${h * 0.58} ${w / 2} ${h} ${w * 0.42} ${h * 0.58} 0 ${h / 2} ${w * 0.42} ${h * 0.42} ${w / 2} 0"/>`,
    { file },
  )

/** Repeats SVG markup `count` times, rotated evenly around the centre. */
const around = (size: number, count: number, draw: (index: number) => string) =>
  Array.from(
    { length: count },
    (_, index) =>
      `<g transform="translate(${size / 2} ${size / 2}) rotate(${(index * 360) / count})">${draw(index)}</g>`,
  ).join('')

const CONFETTI = ['#FF6B6B', '#4FC3FF', '#FFD23E', '#6EE08A', '#C59BFF']

const smallStar = sparkle(20, 20, '#FFFFFF', 'img_0.png')
const largeStar = sparkle(46, 54, '#FFFFFF', 'img_1.png')
const middleStar = sparkle(24, 28, '#FFFFFF', 'img_2.png')
const balloon = emoji('1f388', 40, 60, { slim: true, file: 'img_3.png' })
const shadow = drawn(193, 26, '<ellipse cx="96.5" cy="13" rx="96" ry="12.5" fill="#8A4B00" opacity=".4"/>', {
  file: 'img_4.png',
})
/**
 * The darker copy lies 6 lower and is painted first, so that it shows as a rim below the gold.
 */
const crown = drawn(
  245,
  145,
  `<linearGradient id="gold" x2="0" y2="1"><stop stop-color="#FFE878"/><stop offset="1" stop-color="#FFA826"/></linearGradient>
  <g stroke-linejoin="round">
    <path fill="#E58A10" stroke="#E58A10" stroke-width="14" d="M42 130 20 46 76 76 122 22 169 76 225 46 203 130Q122 112 42 130Z"/>
    <path fill="url(#gold)" stroke="url(#gold)" stroke-width="14" d="M42 124 20 40 76 70 122 16 169 70 225 40 203 124Q122 106 42 124Z"/>
  </g>
  <circle cx="122" cy="84" r="13" fill="#FF5744"/><circle cx="74" cy="96" r="9" fill="#2FA8FF"/><circle cx="171" cy="96" r="9" fill="#2FA8FF"/>`,
  { file: 'img_5.png' },
)
const fox = emoji('1f98a', 378, 384, { file: 'img_6.png' })
const glow = drawn(
  498,
  498,
  `<radialGradient id="light"><stop offset=".3" stop-color="#FFE28A" stop-opacity=".95"/><stop offset="1" stop-color="#FFE28A" stop-opacity="0"/></radialGradient>
  <circle cx="249" cy="249" r="249" fill="url(#light)"/>`,
  { file: 'img_7.png', colours: 100 },
)
/**
 * Twenty pieces, 18 degrees apart. Distance and colour both repeat every five pieces.
 */
const confetti = drawn(
  506,
  506,
  around(506, 20, (index) => {
    const colour = CONFETTI[index % CONFETTI.length]
    // Distances run from 196 to 240, so that even a turned rectangle stays inside the picture's
    // half width of 253. Piece 1 lies at 196 + 2 * 11 = 218.
    const place = `translate(0 ${-196 - ((index * 2) % 5) * 11}) rotate(${index * 47})`
    // Every third piece, beginning with the first, is a circle.
    return index % 3
      ? `<rect x="-6" y="-10" width="12" height="20" rx="3" fill="${colour}" transform="${place}"/>`
      : `<circle r="8" fill="${colour}" transform="${place}"/>`
  }),
  { file: 'img_8.png' },
)
/**
 * The gradient is centred on (0, 0) in user space because `around` moves that point to the middle
 * of the picture. Each ray starts there as a tip and is 84 wide at the rim.
 */
const rays = drawn(
  626,
  626,
  `<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="313"><stop offset=".3" stop-color="#FFD968" stop-opacity=".85"/><stop offset="1" stop-color="#FFD968" stop-opacity="0"/></radialGradient>
  ${around(626, 12, () => '<path fill="url(#light)" d="M0 0-42-313H42Z"/>')}`,
  { file: 'img_9.png', colours: 100 },
)

/** A small star that grows, fades and pauses in a loop, each phase lasting `third` frames. */
function twinkling(nm: string, picture: Picture, x: number, y: number, third: number): Layer {
  // The sizes run 0, 100, 0 and then 0 again, which makes the pause. The 0.001 keeps a quotient
  // such as 126 / (14 / 3) from falling just below 27 and losing a step. At 4.5 frames per phase
  // there are 29 steps, from frame 5 to 131.
  const steps = Array.from(
    { length: Math.floor(126 / third + 0.001) + 1 },
    (_, index) => [round(5 + index * third), index % 3 === 1 ? 100 : 0] as const,
  )
  // The same steps drive opacity and scale, so the star is largest when it is brightest.
  return {
    nm,
    picture,
    ip: 5,
    op: 135,
    st: 5,
    p: [x, y, 0],
    o: motion(steps, SMOOTH),
    s: motion(
      steps.map(([frame, size]) => [frame, scale(size)]),
      SMOOTH,
    ),
  }
}

/** Scale that pops in at `start` and shrinks to 0 before the end, so that the animation loops cleanly. */
const visit = (start: number) =>
  motion(
    [
      [start, scale(0)],
      [start + 7, scale(114)],
      [start + 11, scale(95)],
      [start + 14, scale(100)],
      [116, scale(100)],
      [125, scale(0)],
    ],
    SMOOTH,
  )

/**
 * `y` is not a starting position: it sets the height of the two middle points. The first balloon
 * goes from (92, 860) through (106, 440) and (78, 240) to (102, -80). Both ends are off the
 * canvas, and the latest balloon is gone by frame 116.
 */
const BALLOONS = [
  { x: 92, y: 640, start: 0 },
  { x: 176, y: 770, start: 4 },
  { x: 640, y: 790, start: 2 },
  { x: 728, y: 660, start: 6 },
]

/**
 * The crown enters at frame 12, falls past its resting place to 318, rebounds to 288 and settles
 * at 306. It then shrinks over the same frames as the fox, 116 to 125, so a change to one needs
 * the same change to the other.
 */
export const fullScoreAnimation: Animation = {
  v: '5.1.10',
  op: 126,
  w: 812,
  h: 812,
  nm: '合成 1',
  form: 'named',
  pictures: [smallStar, largeStar, middleStar, balloon, shadow, crown, fox, glow, confetti, rays],
  layers: [
    twinkling('Star 1.png', smallStar, 321, 204, 4.5),
    twinkling('Star 4.png', largeStar, 545, 219, 14 / 3),
    twinkling('Star 5.png', middleStar, 263, 438, 4.5),
    ...BALLOONS.map(({ x, y, start }, index) => ({
      nm: `气球 ${index + 1}`,
      picture: balloon,
      ip: start,
      s: 120,
      p: way([
        [start, x, 860],
        [start + 22, x + 14, y - 200],
        [start + 60, x - 14, y - 400],
        [start + 110, x + 10, -80],
      ]),
    })),
    {
      nm: '皇冠',
      picture: crown,
      ip: 12,
      p: motion(
        [
          [12, [CENTRE, 40, 0]],
          [18, [CENTRE, 318, 0]],
          [21, [CENTRE, 288, 0]],
          [24, [CENTRE, 306, 0]],
        ],
        SMOOTH,
      ),
      s: motion(
        [
          [12, scale(58)],
          [116, scale(58)],
          [125, scale(0)],
        ],
        SMOOTH,
      ),
    },
    { nm: '狐狸', picture: fox, p: [CENTRE, 430, 0], s: visit(0) },
    { nm: '影子', picture: shadow, p: [CENTRE, 634, 0], s: visit(0) },
    {
      nm: '彩纸',
      picture: confetti,
      ip: 5,
      p: [CENTRE, CENTRE, 0],
      s: motion(
        [
          [5, scale(40)],
          [16, scale(142)],
          [118, scale(150)],
        ],
        SMOOTH,
      ),
      o: motion([
        [5, 0],
        [9, 100],
        [110, 100],
        [120, 0],
      ]),
      r: motion([
        [5, -20],
        [126, 40],
      ]),
    },
    { nm: '光晕', picture: glow, p: [CENTRE, CENTRE, 0], s: visit(0) },
    {
      nm: '光线',
      picture: rays,
      p: [CENTRE, CENTRE, 0],
      s: visit(1),
      r: motion([
        [0, 0],
        [126, 90],
      ]),
    },
  ],
}
