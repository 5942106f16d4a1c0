// Lengths, angles, areas and volumes.
import { rectangle } from './drawings'
import { story } from './story'

/**
 * The child is told to use 3.14, so the formulas below do too; `Math.PI` would give answers that
 * the child can't reach.
 */
const PI = '（π 取 3.14）'
const AREA = '平方厘米'
const VOLUME = '立方厘米'
/**
 * For questions whose text leaves out the measures. The shape is always the same size; only the
 * labels change.
 */
const sketch = (a: number, b: number) => rectangle(`${a} 厘米`, `${b} 厘米`)

/**
 * Each callback returns the question, the result, its unit and the working, and sometimes a
 * picture. The working must lead to the same result as the formula.
 */
export const aroundTriangle = story((a, b, c) => [
  `蚂蚁沿三角形爬一周，三条边长 ${a}、${b}、${c} 厘米。周长是多少？`,
  a + b + c,
  '厘米',
  `一周的长度就是周长：${a} + ${b} + ${c}`,
])
export const aroundRectangle = story((a, b) => [
  '这个长方形的周长是多少厘米？',
  2 * (a + b),
  '厘米',
  `（长 + 宽）× 2 =（${a} + ${b}）× 2`,
  sketch(a, b),
])
export const aroundSquare = story((a) => [
  `正方形的边长是 ${a} 厘米，周长是多少？`,
  4 * a,
  '厘米',
  `边长 × 4 = ${a} × 4`,
])
/**
 * The joined sides vanish inside: with a = 5 the rectangle is 10 by 5, and (10 + 5) × 2 = 30 = 6 ×
 * 5.
 */
export const aroundTwoSquares = story((a) => [
  `两个边长 ${a} 厘米的正方形拼成长方形，周长是多少？`,
  6 * a,
  '厘米',
  `（${2 * a} + ${a}）× 2`,
])
export const aroundCircle = story((a) => [
  `圆的直径是 ${a} 厘米，周长是多少？${PI}`,
  3.14 * a,
  '厘米',
  `π × 直径 = 3.14 × ${a}`,
])
export const diameter = story((a) => [`圆的半径是 ${a} 厘米，直径是多少？`, 2 * a, '厘米', `半径 × 2 = ${a} × 2`])
/**
 * `b` is the length itself, not the second mark: 3 and 5 show the marks 3 and 8.
 */
export const ruler = story((a, b) => [
  `铅笔的一头对着尺子的刻度 ${a}，另一头对着 ${a + b}。它长几厘米？`,
  b,
  '厘米',
  `${a + b} - ${a}`,
])
/**
 * The two angles must add up to less than 180.
 */
export const thirdAngle = story((a, b) => [
  `三角形的两个角是 ${a}° 和 ${b}°，第三个角是多少度？`,
  180 - a - b,
  '度',
  `内角和是 180°：180 - ${a} - ${b}`,
])
export const handTurn = story((a, b) => [
  `分针从 ${a} 顺时针走到 ${a + b}，旋转了多少度？`,
  30 * b,
  '度',
  `每个大格是 30°：${b} × 30`,
])
/**
 * Needs at least 3 sides; 5 sides give 3 triangles and 540°.
 */
export const angleSum = story((a) => [
  `有 ${a} 条边的多边形，内角和是多少度？`,
  (a - 2) * 180,
  '度',
  `能分成 ${a - 2} 个三角形：${a - 2} × 180`,
])

export const areaRectangle = story((a, b) => [
  '这个长方形的面积是多少？',
  a * b,
  AREA,
  `长 × 宽 = ${a} × ${b}`,
  sketch(a, b),
])
export const areaSquare = story((a) => [
  `正方形的边长是 ${a} 厘米，面积是多少？`,
  a * a,
  AREA,
  `边长 × 边长 = ${a} × ${a}`,
])
export const areaParallelogram = story((a, b) => [
  `平行四边形的底是 ${a} 厘米，高是 ${b} 厘米，面积是多少？`,
  a * b,
  AREA,
  `底 × 高 = ${a} × ${b}`,
])
export const areaTriangle = story((a, b) => [
  `三角形的底是 ${a} 厘米，高是 ${b} 厘米，面积是多少？`,
  (a * b) / 2,
  AREA,
  `底 × 高 ÷ 2 = ${a} × ${b} ÷ 2`,
])
export const areaTrapezium = story((a, b, c) => [
  `梯形的上底 ${a} 厘米，下底 ${b} 厘米，高 ${c} 厘米，面积是多少？`,
  ((a + b) * c) / 2,
  AREA,
  `（${a} + ${b}）× ${c} ÷ 2`,
])
/**
 * `c` must not exceed either side. For 10, 6 and 2 the rest is 60 - 4 = 56.
 */
export const areaCut = story((a, b, c) => [
  `从这个长方形里剪去边长 ${c} 厘米的正方形，剩下的面积是多少？`,
  a * b - c * c,
  AREA,
  `${a} × ${b} - ${c} × ${c}`,
  sketch(a, b),
])
export const areaCircle = story((a) => [
  `圆的半径是 ${a} 厘米，面积是多少？${PI}`,
  3.14 * a * a,
  AREA,
  `π × 半径 × 半径 = 3.14 × ${a} × ${a}`,
])
/**
 * The outer radius comes first and must be the larger one: 5 and 3 give 3.14 × 16 = 50.24.
 */
export const areaRing = story((a, b) => [
  `圆环的外圆半径 ${a} 厘米，内圆半径 ${b} 厘米，面积是多少？${PI}`,
  3.14 * (a * a - b * b),
  AREA,
  `3.14 ×（${a * a} - ${b * b}）`,
])
export const surfaceCube = story((a) => [
  `正方体的棱长是 ${a} 厘米，表面积是多少？`,
  6 * a * a,
  AREA,
  `6 个面一样大：${a} × ${a} × 6`,
])
export const surfaceCuboid = story((a, b, c) => [
  `长方体长 ${a}、宽 ${b}、高 ${c} 厘米，表面积是多少？`,
  2 * (a * b + a * c + b * c),
  AREA,
  `（${a * b} + ${a * c} + ${b * c}）× 2`,
])
/**
 * 6.28 is 2 × 3.14, with the two discs and the side taken together: radius 2 and height 5 give
 * 6.28 × 2 × 7 = 87.92.
 */
export const surfaceCylinder = story((a, b) => [
  `圆柱的底面半径 ${a} 厘米，高 ${b} 厘米，表面积是多少？${PI}`,
  6.28 * a * (a + b),
  AREA,
  `两个底面加侧面：2 × 3.14 × ${a} ×（${a} + ${b}）`,
])
export const volumeCuboid = story((a, b, c) => [
  `长方体长 ${a}、宽 ${b}、高 ${c} 厘米，体积是多少？`,
  a * b * c,
  VOLUME,
  `${a} × ${b} × ${c}`,
])
export const volumeCylinder = story((a, b) => [
  `圆柱的底面积是 ${a} 平方厘米，高 ${b} 厘米，体积是多少？`,
  a * b,
  VOLUME,
  `底面积 × 高 = ${a} × ${b}`,
])
/**
 * The product should be a multiple of 3, or the result is an endless decimal: 12 and 5 give 20.
 */
export const volumeCone = story((a, b) => [
  `圆锥的底面积是 ${a} 平方厘米，高 ${b} 厘米，体积是多少？`,
  (a * b) / 3,
  VOLUME,
  `底面积 × 高 ÷ 3 = ${a} × ${b} ÷ 3`,
])
