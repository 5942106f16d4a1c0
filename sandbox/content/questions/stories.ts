// Word problems about amounts, the calendar, percentages and ratios.
import { story } from './story'

/**
 * The larger amount is built from the smaller one and the answer, so the difference cannot go
 * wrong: a = 5 and b = 3 tell of 8 and 5. The last text is only the calculation; story adds the
 * equals sign and the result.
 */
export const howManyMore = story((a, b) => [
  `小兔有 ${a + b} 个萝卜，小熊有 ${a} 个。小兔比小熊多几个？`,
  b,
  '个',
  `${a + b} - ${a}`,
])
/**
 * The second amount is a product, so the division comes out whole; a must not be 0.
 */
export const timesAsMany = story((a, b) => [
  `小鸭有 ${a} 只，小鸡有 ${a * b} 只。小鸡是小鸭的几倍？`,
  b,
  '倍',
  `${a * b} ÷ ${a}`,
])
export const timesOf = story((a, b) => [
  `小鸭有 ${a} 只，小鸡是小鸭的 ${b} 倍。小鸡有几只？`,
  a * b,
  '只',
  `${a} × ${b}`,
])
export const odometer = story((a, b) => [
  `出发时里程表是 ${a} 千米，到达时是 ${a + b} 千米。行驶了多少千米？`,
  b,
  '千米',
  `${a + b} - ${a}`,
])
export const boxes = story((a, b, c) => [
  `每盒 ${a} 支笔，每箱 ${b} 盒，${c} 箱一共多少支？`,
  a * b * c,
  '支',
  `${a} × ${b} × ${c}`,
])
export const journey = story((a, b) => [
  `汽车每小时行 ${a} 千米，${b} 小时行多少千米？`,
  a * b,
  '千米',
  `速度 × 时间：${a} × ${b}`,
])
/**
 * The explanation ends in x so that the result added by story completes the equation: with 60, 40
 * and 5 it reads (60 + 40)x = 500，x = 5.
 */
export const meeting = story((a, b, c) => [
  `两人相距 ${(a + b) * c} 米，相向而行，每分钟各走 ${a} 米和 ${b} 米。几分钟后相遇？`,
  c,
  '分钟',
  `(${a} + ${b})x = ${(a + b) * c}，x`,
])
export const outfits = story((a, b) => [
  `${a} 件上衣、${b} 条裤子，一共有几种搭配？`,
  a * b,
  '种',
  `每件上衣都能配 ${b} 条裤子：${a} × ${b}`,
])
/**
 * Of two neighbouring numbers one is even, so halving leaves a whole number: 5 people make 5 × 4 ÷
 * 2 = 10.
 */
export const handshakes = story((a) => [
  `${a} 个人，每两人握一次手，一共握几次？`,
  (a * (a - 1)) / 2,
  '次',
  `${a} × ${a - 1} ÷ 2`,
])
/**
 * c must not exceed a or b, as those people are counted in both groups.
 */
export const overlap = story((a, b, c) => [
  `${a} 人跳绳，${b} 人踢毽，其中 ${c} 人两项都参加。一共有几人？`,
  a + b - c,
  '人',
  `${a} + ${b} - ${c}`,
])
export const pigeonhole = story((a, b) => [
  `${a * b + 1} 只鸽子飞进 ${a} 个鸽巢，总有一个鸽巢至少有几只？`,
  b + 1,
  '只',
  `平均每个 ${b} 只，还多 1 只：${b} + 1`,
])
/**
 * Holds from two pancakes up, since a single one still needs two turns. Three have 6 sides, two
 * per turn, so 3 turns.
 */
export const pancakes = story((a, b) => [
  `锅里每次最多烙 2 张饼，每面 ${b} 分钟。烙 ${a} 张最少要几分钟？`,
  a * b,
  '分钟',
  `锅不空着，${2 * a} 个面烙 ${a} 次：${a} × ${b}`,
])
/**
 * The deviations cancel out, so the mean is exactly a: 50, 3 and 4 give 47, 57 and 46, together
 * 150.
 */
export const average = story((a, b, c) => [
  `三次跳绳分别跳了 ${a - b}、${a + b + c}、${a - c} 下，平均每次跳几下？`,
  a,
  '下',
  `总数 ÷ 次数：${3 * a} ÷ 3`,
])
export const yuan = story((a, b) => [
  `${a} 元 ${b} 角写成小数是多少元？`,
  a + b / 10,
  '元',
  `1 角是 0.1 元：${a} + ${b / 10}`,
])

/**
 * The hour has to lie between 1 and 11, as 12 would become 24.
 */
export const hours24 = story((a) => [
  `${a < 7 ? '下午' : '晚上'} ${a} 时用 24 时计时法是几时？`,
  a + 12,
  '时',
  `过了中午要加 12：${a} + 12`,
])
/**
 * The ranges must keep a + 7 × b within the 31 days of May.
 */
export const weeksOn = story((a, b) => [
  `5 月 ${a} 日是星期三，再过 ${b} 个星期的星期三是 5 月几日？`,
  a + 7 * b,
  '日',
  `一个星期有 7 天：${a} + 7 × ${b}`,
])
/**
 * Dividing by 4 is enough only while the range avoids years such as 2100, which are not leap
 * years.
 */
export const february = story((year) => [
  `${year} 年的 2 月有多少天？`,
  year % 4 ? 28 : 29,
  '天',
  `${year} ${year % 4 ? '不是 4 的倍数，是平年' : '是 4 的倍数，是闰年'}：2 月的天数`,
])
/**
 * The range must leave out 2, which would count as a long month here.
 */
export const monthDays = story((month) => {
  const isShort = [4, 6, 9, 11].includes(month)
  return [`${month} 月有多少天？`, isShort ? 30 : 31, '天', `${month} 月是${isShort ? '小' : '大'}月：天数`]
})

export const toPercent = story((a) => [`${a} 写成百分数是百分之几？`, a * 100, '%', `小数点向右移两位：${a} × 100`])
export const percentOf = story((a, b) => [`${a} 的 ${b}% 是多少？`, (a * b) / 100, '', `${a} × ${b} ÷ 100`])
/**
 * a × b has to be a multiple of 100 for a whole number of items: 200 at 95% gives 190.
 */
export const passRate = story((a, b) => [
  `抽查 ${a} 件产品，${(a * b) / 100} 件合格。合格率是百分之几？`,
  b,
  '%',
  `${(a * b) / 100} ÷ ${a} × 100`,
])
export const rise = story((a, b) => [
  `去年有 ${a} 人，今年有 ${a + (a * b) / 100} 人。增加了百分之几？`,
  b,
  '%',
  `${(a * b) / 100} ÷ ${a} × 100`,
])
export const fall = story((a, b) => [
  `原价 ${a} 元，现价 ${a - (a * b) / 100} 元。减少了百分之几？`,
  b,
  '%',
  `${(a * b) / 100} ÷ ${a} × 100`,
])
/**
 * One 折 is a tenth of the price, so 80 元 at 7 折 is 80 × 70% = 56.
 */
export const discount = story((a, b) => [
  `书包原价 ${a} 元，打 ${b} 折后是多少元？`,
  (a * b) / 10,
  '元',
  `${a} × ${b * 10}%`,
])
export const interest = story((a, b, c) => [
  `存 ${a} 元，年利率 ${b}%，${c} 年的利息是多少元？`,
  (a * b * c) / 100,
  '元',
  `本金 × 利率 × 时间 = ${a} × ${b}% × ${c}`,
])
export const share = story((a, b, c) => [
  `把 ${(a + b) * c} 颗糖按 ${a} : ${b} 分给小兔和小熊，小兔分到几颗？`,
  a * c,
  '颗',
  `每份 ${c} 颗：${c} × ${a}`,
])
export const proportion = story((a, b, c) => [
  `${a} : ${b} = ${a * c} : x，x = ?`,
  b * c,
  '',
  `内项的积等于外项的积：${b} × ${a * c} ÷ ${a}`,
])
/**
 * a is the number of metres to a centimetre on the map, and × 100 turns it into centimetres for
 * the scale: 50 gives 1 : 5000.
 */
export const mapScale = story((a, b) => [
  `比例尺是 1 : ${a * 100}，图上 ${b} 厘米是实际的多少米？`,
  a * b,
  '米',
  `图上 1 厘米是 ${a} 米：${a} × ${b}`,
])
export const directly = story((a, b, c) => [
  `${a} 本本子 ${a * c} 元。总价和数量成正比例，${b} 本多少元？`,
  b * c,
  '元',
  `单价不变：${c} × ${b}`,
])
export const inversely = story((a, b, c) => [
  `每天读 ${a * c} 页，${b} 天读完。每天读 ${a} 页，几天读完？`,
  b * c,
  '天',
  `总页数不变：${a * b * c} ÷ ${a}`,
])
