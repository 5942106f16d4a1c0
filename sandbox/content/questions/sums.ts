import { counters, crowd, rows } from './drawings'
import { commonDivisor, type Dice, type Draft, exact, fraction, type Kind, type Level } from './question'

const goods = [
  ['1f330', '栗子', '颗'],
  ['1f34e', '苹果', '个'],
  ['1f388', '气球', '只'],
  ['1f9f1', '积木', '块'],
  ['1f36a', '饼干', '块'],
] as const

/** Every third sum comes as a story. */
const isStory = ({ number }: Dice) => number(1, 3) === 1

const LIMITS = [20, 50, 100, 100, 1000, 1000, 10000]
const limitOf = ({ term, named }: Level) => named ?? LIMITS[term - 1] ?? 10000

/** The larger part of a number by its place: 37 is 30 and 7. */
const roundPart = (value: number) => value - (value % 10 ** Math.floor(Math.log10(value)))

function howToAdd(a: number, b: number) {
  const toTen = 10 - (a % 10)
  if (a < 10 && b < 10 && a + b > 10) {
    return `先凑十：${a} + ${toTen} = 10，再加剩下的 ${b - toTen}，得 ${a + b}。`
  }
  const round = roundPart(b)
  if (round === b) return `${a} + ${b} = ${a + b}。`
  return `先加 ${round}：${a} + ${round} = ${a + round}，再加 ${b - round}，得 ${a + b}。`
}

function howToSubtract(a: number, b: number) {
  const round = roundPart(b)
  if (round === b) return `想加法：${b} + ${a - b} = ${a}，所以 ${a} - ${b} = ${a - b}。`
  return `先减 ${round}：${a} - ${round} = ${a - round}，再减 ${b - round}，得 ${a - b}。`
}

function added(dice: Dice, a: number, b: number): Draft {
  const [emoji, thing, measure] = dice.oneOf(goods)
  const [answer, why] = [a + b, howToAdd(a, b)]
  if (!isStory(dice))
    return { ask: `${a} + ${b} = ?`, answer, why, picture: a + b <= 20 ? counters(a + b, a) : undefined }
  const ask = `小狐狸有 ${a} ${measure}${thing}，又得到 ${b} ${measure}。现在一共有多少${measure}？`
  return { ask, answer, unit: measure, why, picture: crowd(emoji, 1) }
}

function taken(dice: Dice, a: number, b: number): Draft {
  const [emoji, thing, measure] = dice.oneOf(goods)
  const [answer, why] = [a - b, howToSubtract(a, b)]
  if (!isStory(dice)) return { ask: `${a} - ${b} = ?`, answer, why, picture: a <= 20 ? counters(a, a, b) : undefined }
  const ask = `小狐狸有 ${a} ${measure}${thing}，送给小兔 ${b} ${measure}。还剩多少${measure}？`
  return { ask, answer, unit: measure, why, picture: crowd(emoji, 1) }
}

/** A whole, and a part of it. */
function split({ number }: Dice, level: Level) {
  const whole = number(Math.max(3, Math.ceil(limitOf(level) / 3)), limitOf(level))
  return { whole, part: number(1, whole - 1) }
}

/** Two numbers whose ones make ten or more. */
function pair({ number }: Dice, level: Level) {
  const ones = number(1, 9)
  const tens = Math.max(0, Math.floor(limitOf(level) / 10) - 2)
  const first = number(0, tens)
  return [ones + 10 * first, number(10 - ones, 9) + 10 * number(0, tens - first)] as const
}

export const add: Kind = (dice, level) => {
  const { whole, part } = split(dice, level)
  return added(dice, part, whole - part)
}
export const subtract: Kind = (dice, level) => {
  const { whole, part } = split(dice, level)
  return taken(dice, whole, part)
}
export const carry: Kind = (dice, level) => added(dice, ...pair(dice, level))
export const borrow: Kind = (dice, level) => {
  const [a, b] = pair(dice, level)
  return taken(dice, a + b, b)
}

const DIGITS = '零一二三四五六七八九'

/** What children say by heart: "三七二十一", "二三得六", "二五一十". */
function rhyme(a: number, b: number) {
  const [tens = 0, ones = 0] = [Math.floor((a * b) / 10), (a * b) % 10]
  const said =
    tens === 0 ? `得${DIGITS[ones]}` : `${tens === 1 && ones > 0 ? '' : DIGITS[tens]}十${ones > 0 ? DIGITS[ones] : ''}`
  return `${DIGITS[Math.min(a, b)]}${DIGITS[Math.max(a, b)]}${said}`
}

export const multiply: Kind = (dice, { term, named }) => {
  const b = named ?? dice.number(2, 9)
  if (term <= 4) {
    const a = dice.number(2, 9)
    const why = `口诀：${rhyme(a, b)}。`
    if (!isStory(dice)) return { ask: `${a} × ${b} = ?`, answer: a * b, why, picture: rows(b, a) }
    return {
      ask: `每盘有 ${a} 个饺子，${b} 盘一共有多少个？`,
      answer: a * b,
      unit: '个',
      why,
      picture: crowd('1f95f', 1),
    }
  }
  if (term >= 9) {
    const a = dice.number(11, 99) / 10
    const why = `先算 ${exact(a * 10)} × ${b} = ${exact(a * 10 * b)}，再点上一位小数。`
    return { ask: `${a} × ${b} = ?`, answer: exact(a * b), why }
  }
  const a = dice.number(1, 9) * 10 + dice.number(1, 9)
  const by = term >= 6 ? dice.number(2, 9) * 10 + b : b
  const round = roundPart(by)
  const why =
    by < 10
      ? `分开乘：${a - (a % 10)} × ${by} = ${(a - (a % 10)) * by}，${a % 10} × ${by} = ${(a % 10) * by}，合起来是 ${a * by}。`
      : `分开乘：${a} × ${round} = ${a * round}，${a} × ${by - round} = ${a * (by - round)}，合起来是 ${a * by}。`
  return { ask: `${a} × ${by} = ?`, answer: a * by, why }
}

export const divide: Kind = (dice, { term }) => {
  const by = term >= 7 ? dice.number(12, 40) : dice.number(2, 9)
  const answer = term <= 4 ? dice.number(2, 9) : dice.number(11, term >= 7 ? 30 : 99)
  const whole = by * answer
  const why =
    term <= 4 ? `想口诀：${rhyme(by, answer)}，所以商是 ${answer}。` : `用乘法验算：${answer} × ${by} = ${whole}。`
  if (!isStory(dice)) return { ask: `${whole} ÷ ${by} = ?`, answer, why }
  return {
    ask: `把 ${whole} 颗糖平均分给 ${by} 个小朋友，每人分到多少颗？`,
    answer,
    unit: '颗',
    why,
    picture: crowd('1f36c', 1),
  }
}

export const remainder: Kind = ({ number }) => {
  const [by, times] = [number(3, 9), number(2, 9)]
  const left = number(1, by - 1)
  const whole = by * times + left
  const written = (quotient: number, rest: number) => `${quotient}……${rest}`
  return {
    ask: `${whole} ÷ ${by} = ?`,
    answer: written(times, left),
    others: [written(times - 1, left + by), written(times, left === 1 ? 2 : left - 1), written(times + 1, left)],
    why: `${by} × ${times} = ${by * times}，${whole} - ${by * times} = ${left}。余数要比 ${by} 小。`,
  }
}

export const mixed: Kind = ({ number }, { term }) => {
  const [a, b, c] = [number(10, term > 6 ? 90 : 30), number(2, 9), number(2, 9)]
  if (number(0, 1) === 0) {
    return { ask: `${a} + ${b} × ${c} = ?`, answer: a + b * c, why: `先算乘法：${b} × ${c} = ${b * c}，再加 ${a}。` }
  }
  return {
    ask: `(${a} - ${b}) × ${c} = ?`,
    answer: (a - b) * c,
    why: `先算括号里的：${a} - ${b} = ${a - b}，再乘 ${c}。`,
  }
}

const signOf = (a: number, b: number) => (a > b ? '>' : a < b ? '<' : '=')

export const compare: Kind = ({ number, oneOf }, level) => {
  const scale = level.term >= 8 ? 100 : 1
  const a = number(3, Math.min(limitOf(level), 999))
  // Digits that change places are what children mix up.
  const turned = Number([...String(a)].toReversed().join(''))
  const b = oneOf([a, turned, turned, a - 1, a + 2])
  const why = scale > 1 ? '先比整数部分，再比十分位、百分位。' : '位数多的数大；位数一样，从最高位比起。'
  return {
    ask: `${a / scale} ○ ${b / scale}`,
    answer: signOf(a, b),
    choices: ['>', '<', '='],
    why: a === b ? '两个数完全一样。' : why,
  }
}

/** Tenths and hundredths. */
export const decimal: Kind = ({ number }, { term }) => {
  const places = term <= 6 ? 10 : 100
  const [a, b] = [number(12, 9 * places) / places, number(2, 2 * places) / places]
  const [more, less] = [Math.max(a, b), Math.min(a, b)]
  const why = '小数点对齐，再从最低位算起。'
  return number(0, 1) === 0
    ? { ask: `${a} + ${b} = ?`, answer: exact(a + b), why }
    : { ask: `${more} - ${less} = ?`, answer: exact(more - less), why }
}

export const fractionSum: Kind = ({ number }, { term }) => {
  const bottom = number(5, 12)
  if (term <= 9) {
    const a = number(1, bottom - 2)
    const b = number(1, bottom - 1 - a)
    return {
      ask: `${a}/${bottom} + ${b}/${bottom} = ?`,
      answer: fraction(a + b, bottom),
      others: [fraction(a + b, bottom * 2), fraction(a + b + 1, bottom), fraction(Math.abs(a - b) + 1, bottom + 1)],
      why: `分母不变，分子相加：${a} + ${b} = ${a + b}，能约分的要约分。`,
    }
  }
  const [a, by, top] = [number(1, bottom - 1), number(2, 9), number(1, 4)]
  const under = top + by
  return {
    ask: `${a}/${bottom} × ${top}/${under} = ?`,
    answer: fraction(a * top, bottom * under),
    others: [fraction(a + top, bottom + under), fraction(a * under, bottom * top), fraction(a * top, bottom + under)],
    why: `分子乘分子：${a * top}；分母乘分母：${bottom * under}；最后约分。`,
  }
}

export const percent: Kind = ({ number, oneOf }) => {
  const [rate, whole] = [oneOf([5, 10, 20, 25, 40, 50, 75, 80]), number(2, 20) * 20]
  const answer = exact((whole * rate) / 100)
  return {
    ask: `${whole} 的 ${rate}% 是多少？`,
    answer,
    why: `${rate}% 就是 ${rate} ÷ 100，${whole} × ${rate} ÷ 100 = ${answer}。`,
  }
}

export const equation: Kind = ({ number }) => {
  const [x, by, more] = [number(3, 20), number(2, 9), number(2, 30)]
  return number(0, 1) === 0
    ? { ask: `x + ${more} = ${x + more}，x = ?`, answer: x, why: `两边同时减 ${more}。` }
    : {
        ask: `${by}x + ${more} = ${by * x + more}，x = ?`,
        answer: x,
        why: `两边先减 ${more}：${by}x = ${by * x}；再除以 ${by}。`,
      }
}

export const factors: Kind = ({ number, oneOf }) => {
  const by = oneOf([3, 4, 6, 7, 8, 9])
  const times = number(4, 12)
  const others = [1, 2, by + 1].map((more) => by * times + more)
  const why = `${by} × ${times} = ${by * times}，其他的数除以 ${by} 都有余数。`
  return { ask: `哪个数是 ${by} 的倍数？`, answer: by * times, others, why }
}

export const ratio: Kind = ({ number }) => {
  const [a, b, by] = [number(2, 5), number(6, 11), number(2, 9)]
  const divisor = commonDivisor(a, b)
  const [left, right] = [a / divisor, b / divisor]
  return {
    ask: `把 ${left * by} : ${right * by} 化成最简单的整数比。`,
    answer: `${left} : ${right}`,
    others: [`${right} : ${left}`, `${left + 1} : ${right}`, `${left} : ${right + 1}`],
    why: `前项和后项同时除以 ${by}。`,
  }
}

/** Tens and ones, and the neighbours of a number. */
export const places: Kind = ({ number, oneOf }, level) => {
  const value = number(11, Math.max(19, limitOf(level) - 1))
  const [hundreds, tens, ones] = [Math.floor(value / 100), Math.floor(value / 10), value % 10]
  const drafts: Draft[] = [
    { ask: `比 ${value} 大 1 的数是几？`, answer: value + 1, why: `接着 ${value} 往后数一个，就是 ${value + 1}。` },
    { ask: `${value} 里面有几个一百？`, answer: hundreds, why: `百位上是 ${hundreds}。` },
    {
      ask: `${tens} 个十和 ${ones} 个一合起来是多少？`,
      answer: value,
      why: `${tens} 个十是 ${tens * 10}，再加 ${ones}。`,
    },
  ]
  return oneOf(drafts.filter(({ answer }) => answer !== 0))
}
