import { colors } from '@/core/style/colors'

const blue = colors.primary
const green = '#AFED20'
const pink = '#EC61FF'
const yellow = '#EDD920'
const orange = '#ED9B20'

/** The map's picture, in design units. */
export const PICTURE = { width: 3084, height: 1624 }

/** Node positions on the map image, in path order. In design units. */
export const knowledgeMapNodeSlots = [
  { key: 1, color: blue, position: { x: 45, y: 310 }, size: 80 },
  { key: 2, color: green, position: { x: 118, y: 750 }, size: 112 },
  { key: 3, color: pink, position: { x: 400, y: 950 }, size: 112 },
  { key: 4, color: yellow, position: { x: 400, y: 310 }, size: 112 },
  { key: 5, color: green, position: { x: 625, y: 716 }, size: 112 },
  { key: 6, color: pink, position: { x: 850, y: 450 }, size: 112 },
  { key: 7, color: blue, position: { x: 910, y: 1130 }, size: 80 },
  { key: 8, color: orange, position: { x: 1200, y: 520 }, size: 112 },
  { key: 9, color: pink, position: { x: 1280, y: 800 }, size: 112 },
  { key: 10, color: orange, position: { x: 1354, y: 160 }, size: 80 },
  { key: 11, color: green, position: { x: 1554, y: 1040 }, size: 112 },
  { key: 12, color: blue, position: { x: 1926, y: 628 }, size: 80 },
  { key: 13, color: green, position: { x: 1994, y: 190 }, size: 112 },
  { key: 14, color: pink, position: { x: 2328, y: 390 }, size: 112 },
  { key: 15, color: yellow, position: { x: 2350, y: 930 }, size: 88 },
  { key: 16, color: blue, position: { x: 2088, y: 1150 }, size: 80 },
  { key: 17, color: blue, position: { x: 2698, y: 1070 }, size: 80 },
]
