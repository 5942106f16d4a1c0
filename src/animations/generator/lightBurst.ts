/*
 * Builds a short burst of light behind a prize: stars pop up around it while rays shoot out of its
 * centre. Seven ray pictures are drawn at load and reused for seventeen layers. The rays and the
 * round glow are children of an empty layer, whose scale and rotation open and turn them as one.
 * The stars have no parent and keep their own timing.
 */
import { type Animation, ellipse, fill, glow, group, motion, pop, SMOOTH, scale, star, stroke } from './document'
import { drawn } from './pictures'

const SIZE = 1125
/** The centre of the prize, where the rays start. */
const [X, Y] = [562.5, 292]

/** The fraction of its length at which a ray has faded out. */
const BRIGHT = 0.72

/** Rays, each from the lower right corner of its picture to the upper left one. */
const rays = [
  [401, 139],
  [383, 295],
  [329, 441],
  [207, 442],
  [92, 413],
  [274, 464],
  [396, 413],
].map(([w = 0, h = 0]) => {
  const length = Math.hypot(w, h)
  // Half the width of the tip as a share of the length, at most 48 pixels: 401 x 139 gives about
  // 34. The factor 0.26 stays below 1 - BRIGHT, which keeps both tip corners inside the picture.
  const breadth = Math.min(48, (0.26 * w * h) / length) / length
  // The middle of the tip, where the gradient has just become transparent.
  const [x, y] = [(1 - BRIGHT) * w, (1 - BRIGHT) * h]
  return drawn(
    w,
    h,
    `<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="${w}" cy="${h}" r="${length * BRIGHT}">
      <stop stop-color="#FFE48A"/><stop offset=".5" stop-color="#FFE48A" stop-opacity=".6"/>
      <stop offset="1" stop-color="#FFE48A" stop-opacity="0"/>
    </radialGradient>
    <path fill="url(#light)" d="M${w} ${h}L${x - h * breadth} ${y + w * breadth} ${x + h * breadth} ${y - w * breadth}Z"/>`,
    { colours: 100 },
  )
})

const RAYS = 17
/** Half the width of a ray's tip. */
const HALF = 60
/**
 * `size` is the star's outer radius. The last star starts at frame 20 and comes to rest at 36,
 * well before the end at 51.
 */
const SPARKS = [
  { x: 70, y: 190, size: 20, start: 14 },
  { x: 175, y: 95, size: 30, start: 8 },
  { x: 275, y: 215, size: 18, start: 20 },
  { x: 330, y: 45, size: 16, start: 12 },
  { x: 800, y: 60, size: 22, start: 16 },
  { x: 860, y: 220, size: 16, start: 9 },
  { x: 955, y: 110, size: 32, start: 11 },
  { x: 1060, y: 205, size: 20, start: 18 },
]

/**
 * The empty layer's `ind` of 20 is what the children name as `parent`. Stars take 1 to 8 and rays
 * 21 to 37, so adding more of either must not run into 20 or 40.
 */
export const goodsLightAnimation: Animation = {
  v: '5.6.3',
  op: 51,
  w: SIZE,
  h: SIZE,
  nm: '光效(00)',
  pictures: rays,
  layers: [
    ...SPARKS.map(({ x, y, size, start }, index) => ({
      nm: `星星 ${index + 1}`,
      ip: start,
      p: [x, y, 0],
      s: pop(start, 100, 14),
      r: motion(
        [
          [start, -70],
          [start + 16, 0],
        ],
        SMOOTH,
      ),
      shapes: [group('星', [star(5, size, size / 2), stroke('#FFD23E', size / 3), fill('#FFD23E')])],
    })),
    {
      nm: '光心',
      ind: 20,
      p: [X, Y, 0],
      s: motion(
        [
          [0, scale(10)],
          [9, scale(104)],
          [15, scale(100)],
        ],
        SMOOTH,
      ),
      r: motion([
        [0, -8],
        [48, 0],
      ]),
    },
    ...Array.from({ length: RAYS }, (_, index) => {
      // Steps of three through seven pictures use them all before repeating, and neighbours
      // differ.
      const picture = rays[(index * 3) % rays.length] as (typeof rays)[0]
      const { w, h } = picture
      // Measured clockwise from straight up.
      const angle = (index / RAYS) * 2 * Math.PI
      // Limit each ray's length, so that none is clipped by the document's edge.
      const [across, up] = [Math.abs(Math.sin(angle)), Math.abs(Math.cos(angle))]
      // The distance to the nearer edge in this direction, less the room for the tip's half width.
      // The first ray points straight up and gets 292; its sideways limit divides by zero to
      // Infinity and drops out.
      const room = Math.min(((Math.cos(angle) > 0 ? Y : SIZE - Y) - HALF * across) / up, (X - HALF * up) / across)
      const length = Math.hypot(w, h)
      // Fits the visible part of the ray to 95% of the room: the first ray is 424 long and gets a
      // size of about 0.91.
      const size = Math.min(1.7, (0.95 * room) / length / BRIGHT)
      // The picture is placed by its centre, so half its scaled diagonal puts the ray's root on
      // the parent's origin.
      const reach = (length / 2) * size
      const [dim, bright] = index % 2 ? [45, 80] : [80, 55]
      // The drawn ray points to the upper left. Adding the angle of its diagonal, about 71 degrees
      // for 401 x 139, first turns it upright.
      return {
        nm: `光线 ${index + 1}`,
        ind: 21 + index,
        parent: 20,
        picture,
        p: [reach * Math.sin(angle), -reach * Math.cos(angle), 0],
        r: ((angle + Math.atan2(w, h)) * 180) / Math.PI,
        s: scale(100 * size),
        o: motion([
          [0, 0],
          [6, 100],
          [20, dim],
          [34, bright],
          [48, dim],
        ]),
      }
    }),
    {
      nm: '光晕',
      ind: 40,
      parent: 20,
      shapes: [group('圆', [ellipse(560), glow('#FFF3C4', 280)])],
    },
  ],
}
