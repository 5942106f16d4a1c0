/*
 * Builds the loading scene shown while questions are selected: a caption is uncovered from left to
 * right while a fox, a magnifier and other objects drift about. The caption and magnifier are
 * drawn from SVG, the others come from emoji. Each moving object ends where it began, so the 150
 * frames repeat without a jump.
 */
import { type Animation, fill, group, motion, rectangle, stroke, way } from './document'
import { type Sign, written } from './lettering'
import { drawn, emoji } from './pictures'

/**
 * Each character is 24 wide in steps of 27, so the fifth ends at 133 and leaves room for the dots.
 * Those come from dashes of zero length, which the round caps turn into points 6 apart. Every
 * character used here needs an entry in the stroke table.
 */
const caption = drawn(
  164,
  27,
  `<g fill="none" stroke="#3A8DDE" stroke-linecap="round">
    <path stroke-linejoin="round" stroke-width="2.3" d="${[...'正在选题中']
      .map((sign, index) => written(sign as Sign, { x: 1 + index * 27, y: 1.5, w: 24, h: 24, brush: 2.3 }))
      .join('')}"/>
    <path stroke-width="3" stroke-dasharray="0 6" d="M137.5 23H162"/>
  </g>`,
)
/**
 * The handle comes first, so that the lens is painted over its upper end.
 */
const magnifier = drawn(
  135,
  137,
  `<path d="M90 92 118 121" stroke="#5B4A8C" stroke-width="22" stroke-linecap="round"/>
  <path d="M98 98 116 117" stroke="#8E78C9" stroke-width="9" stroke-linecap="round"/>
  <circle cx="56" cy="56" r="48" fill="#8FDBFF" fill-opacity=".28" stroke="#2F7BE8" stroke-width="12"/>
  <circle cx="56" cy="56" r="50" fill="none" stroke="#79B4FF" stroke-width="4"/>
  <path d="M26 50A32 32 0 0 1 46 27" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round"/>`,
)
const bulb = emoji('1f4a1', 73, 88, { slim: true })
const star = emoji('2b50', 32, 38)
const fox = emoji('1f98a', 101, 112)
const notebook = emoji('1f4d2', 73, 87)

/**
 * Outlines the part of the caption that is still hidden, because the mask subtracts. At -31 it
 * covers the whole 164 wide picture; at frame 12.5 the edge is at 70, and at 171 it has passed the
 * right end. Both outlines have four corners, so that one can change into the other.
 */
const captionUntil = (left: number) => ({
  i: Array(4).fill([0, 0]),
  o: Array(4).fill([0, 0]),
  v: [
    [187, -0.5],
    [left, -0.5],
    [left, 31.5],
    [187, 31.5],
  ],
  c: true as const,
})

/**
 * The closed paths must repeat their first point at the end, as the smoothing relies on it. The
 * magnifier makes its round twice. The star's path is open and ends with two equal points, so it
 * rests from frame 118.75 on. The white rectangle comes last and so lies behind everything:
 * scaled, it measures about 767 x 1633 around (375, 812), slightly more than the canvas, so no
 * edge shows.
 */
export const selectingQuestionsAnimation: Animation = {
  v: '5.6.10',
  op: 150,
  w: 750,
  h: 1624,
  nm: '合成 1',
  form: 'ended',
  pictures: [caption, magnifier, bulb, star, fox, notebook],
  layers: [
    {
      nm: '正在选题中.....png',
      picture: caption,
      p: [375, 758, 0],
      masks: [
        {
          nm: '蒙版 1',
          pt: motion([
            [0, captionUntil(-31)],
            [25, captionUntil(171)],
          ]),
        },
      ],
    },
    {
      nm: 'Group 626568.png',
      picture: magnifier,
      p: way(
        [
          [0, 453, 629],
          [12.5, 408, 621],
          [27.527, 360, 652],
          [42.554, 405, 663],
          [57.581, 446, 649],
          [73.75, 453, 629],
          [88.75, 408, 621],
          [103.777, 360, 652],
          [118.804, 405, 663],
          [133.831, 446, 649],
          [150, 453, 629],
        ],
        { closed: true },
      ),
    },
    {
      nm: 'Group 626791.png',
      picture: bulb,
      p: way(
        [
          [0, 435, 559],
          [25, 432, 562],
          [50, 429, 557],
          [75, 439, 561],
          [100, 446, 556],
          [125, 433, 560],
          [150, 435, 559],
        ],
        { closed: true },
      ),
    },
    {
      nm: 'Group 626790.png',
      picture: star,
      p: way([
        [0, 355, 668],
        [25, 346, 677],
        [56.25, 355, 668],
        [87.5, 346, 677],
        [118.75, 355, 668],
        [149, 355, 668],
      ]),
    },
    {
      nm: 'Group 626789.png',
      picture: fox,
      p: way(
        [
          [0, 346, 604],
          [50, 330, 599],
          [100, 338.563, 613.921],
          [150, 346, 604],
        ],
        { closed: true },
      ),
    },
    {
      nm: 'Group 626567.png',
      picture: notebook,
      p: way(
        [
          [0, 297, 632],
          [25, 300, 618],
          [50, 285, 625],
          [75, 300, 618],
          [100, 285, 625],
          [125, 300, 618],
          [150, 297, 632],
        ],
        { closed: true },
      ),
    },
    {
      nm: '形状图层 1',
      p: [396, 848, 0],
      shapes: [
        group('vv', [rectangle(956, 1880), stroke('#FFFFFF', 2), fill('#FFFFFF')], {
          p: [-21, -36],
          s: [80.271, 86.84],
        }),
      ],
    },
  ],
}
