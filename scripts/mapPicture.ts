import { readFileSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { knowledgeMapNodeSlots, PICTURE } from '../src/pages/practice/knowledgeMap/places'
import { findChromium } from './chromium'

/** Generates the knowledge map's background: islands in the night sky, and the path that links the nodes. */
const FILE = 'src/pages/assets/knowledgeMapBg.webp'
const { width, height } = PICTURE

type Point = [x: number, y: number]

/** Points are written as "x,y x,y". */
const pointsIn = (text: string) => text.split(' ').map((point) => point.split(',').map(Number) as Point)

/** A smooth SVG path through all points; a closed one returns to the first. */
function lineThrough(points: Point[], isClosed = false) {
  const last = points.length - 1
  const at = (index: number) =>
    (isClosed ? points.at(index % points.length) : points[Math.min(Math.max(index, 0), last)]) as Point
  const curves = points.slice(isClosed ? 0 : 1).map((_, index) => {
    const [before, from, to, after] = [at(index - 1), at(index), at(index + 1), at(index + 2)]
    const leaving = from.map((value, axis) => Math.round(value + ((to[axis] ?? 0) - (before[axis] ?? 0)) / 6))
    const arriving = to.map((value, axis) => Math.round(value - ((after[axis] ?? 0) - (from[axis] ?? 0)) / 6))
    return `C${leaving} ${arriving} ${to}`
  })
  return `M${at(0)}${curves.join('')}`
}

/** A seeded random generator, so that the picture is reproducible. */
function randomFrom(seed: number) {
  let state = seed
  return (below: number) => {
    state = (state * 16807) % 2147483647
    return (state / 2147483647) * below
  }
}
const random = randomFrom(7)
const times = (count: number, draw: () => string) => Array.from({ length: count }, draw).join('')

/** Colours of an island: surface, highlight, upper cliff, lower cliff. */
const tones = {
  teal: ['#2C6A70', '#37807F', '#1D4552', '#163341'],
  violet: ['#55408F', '#6650A6', '#372A66', '#292051'],
  blue: ['#2E579A', '#3B6AB3', '#1F3B6E', '#182D56'],
  rose: ['#7E3F72', '#964F87', '#51294F', '#3C203F'],
  amber: ['#80563F', '#97694B', '#543829', '#402B26'],
  green: ['#3A6E50', '#478260', '#264938', '#1D3930'],
}
type Tone = keyof typeof tones

/** In paint order, back to front. */
const islands: [Tone, string][] = [
  ['blue', '1340,170 1450,95 1590,110 1680,200 1670,340 1570,425 1430,420 1335,330'],
  ['rose', '2775,430 2870,350 2990,370 3060,470 3040,610 2930,690 2810,660 2750,550'],
  [
    'violet',
    '400,260 520,185 680,195 800,270 930,330 1090,350 1175,450 1165,600 1120,730 985,770 880,710 800,600 700,590 600,640 470,625 400,520 375,380',
  ],
  [
    'green',
    '1985,170 2100,105 2240,130 2315,240 2290,390 2215,500 2190,610 2235,720 2200,860 2080,930 1950,895 1880,780 1900,640 1990,560 2000,440 1950,300',
  ],
  [
    'amber',
    '1215,500 1330,450 1470,470 1545,580 1540,720 1600,830 1590,980 1500,1100 1360,1105 1270,1010 1265,880 1195,780 1170,620',
  ],
  [
    'teal',
    '40,300 115,235 230,235 330,300 345,430 305,540 330,660 400,740 425,880 385,1030 270,1110 140,1085 60,985 50,850 85,730 60,620 28,520 20,400',
  ],
  [
    'violet',
    '2350,360 2470,300 2610,330 2690,440 2665,590 2600,700 2610,820 2690,930 2680,1090 2590,1200 2440,1215 2345,1120 2330,970 2390,840 2380,720 2310,610 2300,470',
  ],
  [
    'green',
    '455,900 560,850 610,730 720,665 850,690 935,790 925,930 850,1030 770,1110 720,1250 620,1345 480,1335 395,1240 385,1070',
  ],
  ['rose', '1590,1050 1700,985 1830,1010 1915,1110 1900,1260 1810,1365 1660,1370 1565,1285 1545,1160'],
  ['amber', '2720,1070 2820,1005 2950,1030 3035,1130 3020,1280 2925,1375 2790,1370 2705,1275 2685,1160'],
  ['blue', '925,1150 1010,1085 1130,1100 1205,1190 1190,1330 1100,1425 970,1420 885,1335 880,1230'],
  ['teal', '2085,1160 2180,1090 2290,1120 2345,1250 2310,1390 2200,1455 2080,1420 2030,1290'],
]

const islets: [Tone, x: number, y: number, width: number][] = [
  ['violet', 160, 130, 50],
  ['blue', 2560, 130, 70],
  ['teal', 1180, 250, 56],
  ['green', 1780, 480, 70],
  ['violet', 1840, 760, 44],
  ['rose', 300, 1330, 80],
  ['amber', 1420, 1400, 84],
  ['teal', 2560, 1440, 84],
]

const clouds: [x: number, y: number, size: number][] = [
  [2820, 180, 1.2],
  [980, 240, 0.8],
  [1780, 640, 0.8],
  [2700, 830, 0.7],
  [2060, 1040, 0.7],
  [60, 1440, 1.1],
  [640, 1480, 1.3],
  [1240, 1520, 1],
  [2380, 1560, 1.2],
]

/** Waypoints between nodes, routed around their labels. The last leg exits at the right edge and wraps to the left. */
const ways = [
  '-44,705 0,725 30,640 24,530 70,430',
  '290,430 335,560 310,710',
  '385,850 455,935',
  '465,900 400,770 372,620 395,460',
  '655,405 700,520 690,650',
  '825,700 822,600 875,535',
  '1095,560 1120,660 1080,800 1000,930 990,1080',
  '1165,1160 1225,1020 1215,860 1180,740 1215,630',
  '1440,625 1490,715 1480,800',
  '1530,850 1600,740 1640,590 1655,440 1635,310',
  '1540,140 1680,150 1760,290 1780,540 1765,800 1725,970',
  '1800,1090 1870,970 1860,820 1935,735',
  '2000,610 1965,500 1975,370',
  '2235,255 2330,320 2375,425',
  '2570,490 2625,590 2615,730 2550,860',
  '2385,1020 2325,1080 2300,1180',
  '2330,1265 2440,1350 2600,1330 2720,1215',
  '2935,1120 2990,1010 2960,880 2890,760 2900,645 2985,640 3040,705 3084,725 3114,640',
]

/** Emoji decorations. `x` and `y` are the bottom centre of each. */
const things: [picture: string, x: number, y: number, size: number][] = [
  ['1f319', 1050, 200, 150],
  ['1fa90', 1830, 210, 140],
  ['1f6f8', 2690, 250, 130],
  ['1f334', 85, 330, 110],
  ['1f334', 330, 330, 80],
  ['1f98a', 110, 730, 120],
  ['1f422', 125, 1085, 80],
  ['1f3dd-fe0f', 300, 1345, 170],
  ['1f3a1', 705, 345, 190],
  ['1f3aa', 1075, 470, 130],
  ['1f333', 590, 800, 80],
  ['1f344', 640, 860, 70],
  ['1f332', 905, 930, 110],
  ['1f332', 850, 990, 90],
  ['1f989', 745, 1130, 90],
  ['1f332', 430, 1250, 90],
  ['1f332', 660, 1290, 100],
  ['1f332', 500, 1330, 110],
  ['1f332', 590, 1340, 90],
  ['26c4', 1155, 1285, 80],
  ['1f427', 930, 1290, 80],
  ['1f335', 1440, 520, 80],
  ['1f42a', 1555, 1000, 110],
  ['1f335', 1270, 1060, 90],
  ['1f5ff', 1420, 1395, 130],
  ['1f3d4-fe0f', 1410, 215, 130],
  ['1f36d', 1600, 1120, 80],
  ['1f984', 1850, 1200, 130],
  ['1f9c1', 1850, 1330, 90],
  ['1f332', 2190, 200, 80],
  ['1f33c', 2080, 590, 60],
  ['1f33b', 2130, 610, 80],
  ['1f995', 2235, 700, 150],
  ['1f332', 2240, 850, 80],
  ['1f332', 1950, 920, 80],
  ['1f344', 2400, 360, 60],
  ['1f48e', 2440, 870, 110],
  ['1f52e', 2650, 1130, 80],
  ['1f334', 2125, 1200, 90],
  ['1f335', 2760, 1090, 70],
  ['1f682', 2990, 1290, 110],
  ['1f3f0', 2905, 610, 230],
]

const shape = (line: string, look: string) => `<path d="${line}" ${look}/>`

/** A floating piece of land: shadow, cliff, surface, and the `top` markup over it. */
function ground(tone: Tone, line: string, depth: number, top = '') {
  const [surface, , cliff, foot] = tones[tone]
  const below = (by: number, look: string) => shape(line, `transform="translate(0 ${by})" ${look}`)
  return [
    below(depth * 2.2, 'fill="#0D0C22" opacity=".35"'),
    below(depth, `fill="${foot}" stroke="${foot}" stroke-width="6"`),
    below(depth / 2, `fill="${cliff}"`),
    shape(line, `fill="${surface}"`),
    top,
  ].join('')
}

function island([tone, outline]: [Tone, string], index: number) {
  const points = pointsIn(outline)
  const line = lineThrough(points, true)
  const lit = tones[tone][1]
  const [left, top] = [0, 1].map((axis) => Math.min(...points.map((point) => point[axis] ?? 0))) as Point
  const [right, bottom] = [0, 1].map((axis) => Math.max(...points.map((point) => point[axis] ?? 0))) as Point
  const meadows = times(((right - left) * (bottom - top)) / 26000, () => {
    const size = 26 + random(50)
    const [x, y] = [left + random(right - left), top + random(bottom - top)]
    return `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size / 2}"/>`
  })
  const grown = `<clipPath id="island${index}">${shape(line, '')}</clipPath><g clip-path="url(#island${index})">
    <g fill="${lit}" opacity=".4">${meadows}</g>${shape(line, `fill="none" stroke="${lit}" stroke-width="36"`)}</g>`
  return ground(tone, line, 44, grown)
}

function islet([tone, x, y, size]: (typeof islets)[number]) {
  const around = Array.from({ length: 9 }, (_, corner): Point => {
    const [angle, reach] = [(corner / 9) * 2 * Math.PI, size * (corner % 2 ? 1.08 : 0.94)]
    return [x + reach * Math.cos(angle), y + (reach / 2) * Math.sin(angle)]
  })
  return ground(tone, lineThrough(around, true), 22)
}

/** A river, with a waterfall at (`x`, `y`). */
function river(course: string, x: number, y: number) {
  const line = lineThrough(pointsIn(course))
  return `<g fill="none" stroke-linecap="round">${shape(line, 'stroke="#3C8FE0" stroke-width="40"')}
    ${shape(line, 'stroke="#6FC0FF" stroke-width="12" stroke-dasharray="46 60"')}</g>
    <rect x="${x - 20}" y="${y}" width="40" height="210" fill="url(#fall)"/>
    <rect x="${x - 7}" y="${y}" width="8" height="150" fill="url(#foam)"/>`
}

function thing([picture, x, y, size]: (typeof things)[number]) {
  const data = readFileSync(`node_modules/@lobehub/fluent-emoji-3d/assets/${picture}.webp`, 'base64')
  return `<image href="data:image/webp;base64,${data}" x="${x - size / 2}" y="${y - size}" width="${size}"/>`
}

function country() {
  const path = lineThrough(
    ways.flatMap((way, index) => {
      const { position } = knowledgeMapNodeSlots[index] ?? {}
      return [...pointsIn(way), ...(position ? [[position.x + 130, position.y + 80] as Point] : [])]
    }),
  )
  const fading = (id: string, color: string) =>
    `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></linearGradient>`
  const star = () =>
    `<circle cx="${random(width)}" cy="${random(height)}" r="${1.5 + random(1) ** 3 * 5}" opacity="${0.25 + random(0.6)}"/>`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <defs>
      <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#22203C"/><stop offset=".3" stop-color="#2A2760"/>
        <stop offset=".7" stop-color="#2B2A66"/><stop offset="1" stop-color="#22203C"/></linearGradient>
      ${fading('fall', '#3C8FE0')}${fading('foam', '#B5E2FF')}
      <g id="cloud" fill="#4A4890" opacity=".45"><circle r="40"/><circle cx="50" cy="-22" r="52"/>
        <circle cx="112" cy="-6" r="44"/><rect x="-40" width="196" height="40" rx="20"/></g>
    </defs>
    <rect width="${width}" height="${height}" fill="url(#sky)"/>
    <g fill="#FFFFFF">${times(230, star)}</g>
    ${clouds.map(([x, y, size]) => `<use href="#cloud" transform="translate(${x} ${y}) scale(${size})"/>`).join('')}
    ${islets.map(islet).join('')}
    <g fill="none">
      ${shape(path, 'stroke="#3B2A2E" stroke-width="52"')}
      ${shape(path, 'stroke="#9A6B4B" stroke-width="44" stroke-dasharray="14 5"')}
    </g>
    ${islands.map(island).join('')}
    ${river('860,300 830,400 775,470 765,560 765,600', 765, 598)}
    ${river('2285,290 2280,400 2215,500', 2207, 505)}
    <g fill="none" stroke-linecap="round">
      ${shape(path, 'stroke="#14132E" stroke-opacity=".35" stroke-width="34"')}
      ${shape(path, 'stroke="#FFE7A3" stroke-opacity=".85" stroke-width="15" stroke-dasharray="0 34"')}
    </g>
    ${things.map(thing).join('')}
  </svg>`
}

async function draw() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage({ viewport: { width, height } })
  await page.setContent(`<body style="margin:0">${country()}`)
  const devTools = await page.context().newCDPSession(page)
  const { data } = await devTools.send('Page.captureScreenshot', { format: 'webp', quality: 80 })
  writeFileSync(FILE, data, 'base64')
  await browser.close()
}

draw()
