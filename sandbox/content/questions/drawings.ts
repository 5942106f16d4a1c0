/*
 * Draws the pictures of questions as SVG text. Each drawing function works out coordinates from
 * counts, angles or names and hands its shapes to `svg`, which sets a view box but no size, so the
 * place of display decides the scale. The clock and the pie share `at`, which turns an angle into
 * a point. There is no state: the same arguments give the same text.
 */
import { emoji } from '../../emoji'

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`

/**
 * The point at a distance from the centre (100, 100), as "x y" for a path. Angles run clockwise
 * from twelve o'clock; SVG measures from three o'clock, hence the 90 taken off. `at(90, 80)` is
 * "180.0 100.0". It fits only drawings of 200 by 200.
 */
const at = (angle: number, length: number) => {
  const turn = ((angle - 90) * Math.PI) / 180
  return `${(100 + Math.cos(turn) * length).toFixed(1)} ${(100 + Math.sin(turn) * length).toFixed(1)}`
}

const hand = (angle: number, length: number, width: number, colour: string) =>
  `<path d="M100 100L${at(angle, length)}" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`

/**
 * The hour hand moves on with the minutes, by half a degree each: at 3:30 it stands at 90 + 15 =
 * 105°, between 3 and 4, and the minute hand at 180°.
 */
export function clockFace(hour: number, minute: number) {
  const marks = Array.from({ length: 60 }, (_, index) => {
    const isHour = index % 5 === 0
    return `<path d="M${at(index * 6, isHour ? 80 : 84)}L${at(index * 6, 88)}" stroke="#26364A" stroke-width="${isHour ? 3 : 1}"/>`
  })
  const numbers = Array.from({ length: 12 }, (_, index) => {
    // Index 0 is the number 1 at 30°, and index 11 is 12 at 360°, the top. Radius 68 keeps the
    // numbers inside the marks, which begin at 80.
    const [x, y] = at((index + 1) * 30, 68).split(' ')
    return `<text x="${x}" y="${y}" text-anchor="middle" dominant-baseline="central">${index + 1}</text>`
  })
  // SVG paints in this order: the white face must follow the blue disc to leave a rim, and the
  // knob comes last to cover the ends of both hands.
  return svg(
    200,
    200,
    `<circle cx="100" cy="100" r="96" fill="#00A2FF"/><circle cx="100" cy="100" r="88" fill="#fff"/>
<g font-size="17" font-weight="600" fill="#26364A">${numbers.join('')}</g>${marks.join('')}
${hand(hour * 30 + minute / 2, 42, 8, '#26364A')}${hand(minute * 6, 60, 5, '#FF5744')}
<circle cx="100" cy="100" r="6" fill="#26364A"/>`,
  )
}

/** Counters in rows of five, two rows to a ten. The first `blue` are blue, the last `gone` are taken away. */
export function counters(count: number, blue: number, gone = 0) {
  const dots = Array.from({ length: count }, (_, index) => {
    // The second ten stands 180 to the right of the first. Index 13 is in column 3 of its upper
    // row: x = 18 + 96 + 180 = 294, y = 18. Index 20 would fall on index 0 again, so there is room
    // for 20.
    const x = 18 + (index % 5) * 32 + (Math.floor(index / 10) % 2) * 180
    const y = 18 + (Math.floor(index / 5) % 2) * 32
    // Counted from the end: of 9 counters with 3 gone, indexes 6 to 8 become dashed outlines, even
    // where `blue` covers them.
    const isGone = index >= count - gone
    const colour = index < blue ? '#00A2FF' : '#FFC400'
    return `<circle cx="${x}" cy="${y}" r="13" fill="${isGone ? 'none' : colour}" stroke="${isGone ? '#B5C4D3' : colour}" stroke-width="2" ${isGone ? 'stroke-dasharray="4"' : ''}/>`
  })
  return svg(count > 10 ? 344 : 164, 68, dots.join(''))
}

/** A grid of dots, `down` rows by `across` columns. */
export function rows(down: number, across: number) {
  const dots = Array.from({ length: down * across }, (_, index) => {
    // Dots of radius 8 stand 22 apart, which leaves 4 free at each edge. The colour changes with
    // each row, so that the rows can be told apart.
    const [x, y] = [12 + (index % across) * 22, 12 + Math.floor(index / across) * 22]
    return `<circle cx="${x}" cy="${y}" r="8" fill="${Math.floor(index / across) % 2 ? '#FFC400' : '#00A2FF'}"/>`
  })
  return svg(across * 22 + 2, down * 22 + 2, dots.join(''))
}

/**
 * Only coins look here, by their value in fen; one that isn't listed gets the grey of 10. Values
 * above 100 are drawn as green notes instead.
 */
const paints = { 100: '#FFC400', 50: '#FFD95A', 10: '#D5DEE8' }

/** Notes and coins, in fen: 100 is a yuan. */
export function purse(values: number[]) {
  // Four to a line in cells of 80: six values make a picture of 320 by 160.
  const width = 80 * Math.min(values.length, 4)
  const coins = values.map((value, index) => {
    const [x, y] = [40 + (index % 4) * 80, 40 + Math.floor(index / 4) * 80]
    const name = value >= 100 ? `${value / 100}元` : `${value / 10}角`
    const shape =
      value > 100
        ? `<rect x="${x - 36}" y="${y - 22}" width="72" height="44" rx="6" fill="#8FD9B6"/>`
        : `<circle cx="${x}" cy="${y}" r="${value === 100 ? 33 : 28}" fill="${paints[value as 100] ?? '#D5DEE8'}"/>`
    return `${shape}<text x="${x}" y="${y}" text-anchor="middle" dominant-baseline="central">${name}</text>`
  })
  return svg(
    width,
    80 * Math.ceil(values.length / 4),
    `<g font-size="18" font-weight="600" fill="#26364A">${coins.join('')}</g>`,
  )
}

/** `count` copies of an emoji, in rows of five. */
export function crowd(thing: string, count: number) {
  // A minimum width keeps a single item from being scaled up.
  const width = Math.min(Math.max(count, 3), 5) * 56
  // Centres one or two things in the minimum width: a single one starts at (168 - 56) / 2 = 56.
  // From three on this is 0.
  const left = (width - Math.min(count, 5) * 56) / 2
  const things = Array.from({ length: count }, (_, index) => {
    return `<use href="#thing" x="${left + (index % 5) * 56}" y="${Math.floor(index / 5) * 56}"/>`
  })
  return svg(
    width,
    56 * Math.ceil(count / 5),
    `<defs><image id="thing" x="4" y="4" width="48" height="48" href="${emoji(`${thing}.webp`)}"/></defs>${things.join('')}`,
  )
}

/**
 * One "x,y" pair for each corner, parted by single spaces. `sidesOf` counts the pairs, so a stray
 * space would add a side.
 */
const corners: Record<string, string> = {
  三角形: '100,20 185,170 15,170',
  正方形: '30,30 170,30 170,170 30,170',
  长方形: '10,50 190,50 190,150 10,150',
  平行四边形: '55,45 195,45 145,155 5,155',
  梯形: '60,45 140,45 190,155 10,155',
  五边形: '100,15 185,77 153,177 47,177 15,77',
  六边形: '55,22 145,22 190,100 145,178 55,178 10,100',
}
export const figures = Object.keys(corners)
/** A shape's number of sides; 0 for a circle. */
export const sidesOf = (name: string) => corners[name]?.split(' ').length ?? 0

/**
 * The circle has no corners and is drawn by its name; any other name must be a key of `corners`.
 */
export const figure = (name: string) =>
  svg(
    200,
    200,
    name === '圆'
      ? '<circle cx="100" cy="100" r="80" fill="#B8E6FF" stroke="#00A2FF" stroke-width="4"/>'
      : `<polygon points="${corners[name]}" fill="#B8E6FF" stroke="#00A2FF" stroke-width="4" stroke-linejoin="round"/>`,
  )

/** A rectangle with its measures written beside it. */
export const rectangle = (width: string, height: string) =>
  svg(
    290,
    170,
    `<rect x="20" y="10" width="180" height="120" rx="2" fill="#B8E6FF" stroke="#00A2FF" stroke-width="4"/>
<g font-size="18" font-weight="600" fill="#26364A"><text x="110" y="156" text-anchor="middle">${width}</text>
<text x="210" y="76">${height}</text></g>`,
  )

/**
 * One side runs level to the right from the corner (70, 140), the other is turned up from it
 * anticlockwise. The sine is subtracted because y grows downwards: 90° ends at (70, 30).
 */
export function angle(degrees: number) {
  const turn = (degrees * Math.PI) / 180
  const [x, y] = [70 + Math.cos(turn) * 110, 140 - Math.sin(turn) * 110]
  return svg(
    200,
    160,
    `<path d="M${x.toFixed(1)} ${y.toFixed(1)}L70 140H190" fill="none" stroke="#00A2FF" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>`,
  )
}

/** A pie in equal parts, some of them coloured. */
export function pie(parts: number, coloured: number) {
  // The arc flags ask for the shorter way round, clockwise, so it takes at least two parts: with
  // one, start and end coincide and no arc appears. `pie(4, 1)` colours the quarter from the top
  // to the right.
  const slices = Array.from({ length: parts }, (_, index) => {
    const [from, to] = [at((index * 360) / parts, 90), at(((index + 1) * 360) / parts, 90)]
    const fill = index < coloured ? '#FFC400' : '#fff'
    return `<path d="M100 100L${from}A90 90 0 0 1 ${to}Z" fill="${fill}" stroke="#26364A" stroke-width="3" stroke-linejoin="round"/>`
  })
  return svg(200, 200, slices.join(''))
}

/**
 * Each unit is 12 high above the base line at 160: a count of 5 starts at y = 100. The scale ends
 * at 12 and there are four colours, so keep to four bars of at most 12.
 */
export function bars(values: [name: string, count: number][]) {
  const columns = values.map(([name, count], index) => {
    const x = 40 + index * 60
    return `<rect x="${x}" y="${160 - count * 12}" width="36" height="${count * 12}" rx="4" fill="${['#00A2FF', '#FFC400', '#1FB978', '#FF5744'][index]}"/>
<text x="${x + 18}" y="180" text-anchor="middle">${name}</text>`
  })
  const lines = [0, 2, 4, 6, 8, 10, 12].map((count) => {
    const y = 160 - count * 12
    return `<path d="M32 ${y}H270" stroke="#E3EBF3"/><text x="24" y="${y + 5}" text-anchor="end">${count}</text>`
  })
  // The grid lines come first, so that the bars cover them.
  return svg(280, 190, `<g font-size="14" fill="#26364A">${lines.join('')}${columns.join('')}</g>`)
}

/** Stacks of cubes side by side, from the front. */
export function cubes(heights: number[]) {
  // Level 0 is the bottom. Heights [2, 1] give squares at y 130 and 90 in the first column and one
  // at 130 in the second; a height of 0 leaves a gap. Four columns and four levels fit.
  const squares = heights.flatMap((height, column) =>
    Array.from(
      { length: height },
      (_, level) => `<rect x="${40 + column * 40}" y="${130 - level * 40}" width="40" height="40"/>`,
    ),
  )
  return svg(
    200,
    180,
    `<g fill="#FFE58A" stroke="#E09B00" stroke-width="3" stroke-linejoin="round">${squares.join('')}</g>`,
  )
}
