// Place value, divisibility, fractions and ratios.
import { commonDivisor, fraction, type Kind } from './question'

const signOf = (a: number, b: number) => (a > b ? '>' : a < b ? '<' : '=')
const SIGNS = ['>', '<', '=']

export const compare: Kind = ({ within, number }, [range]) => {
  const a = within(range)
  // One draw in six copies a, so "=" also comes up in wide ranges, where two separate draws seldom
  // meet.
  const b = number(1, 6) === 1 ? a : within(range)
  const why = `把数从小到大排一排，排在后面的大：${a} ${signOf(a, b)} ${b}。`
  return { ask: `${a} ○ ${b}`, answer: signOf(a, b), choices: SIGNS, why }
}

export const split: Kind = ({ within, number }, [range]) => {
  const whole = within(range)
  // The range has to start at 2 or more: the part runs from 1 to whole - 1, which leaves at least
  // 1 for the answer.
  const part = number(1, whole - 1)
  return {
    ask: `${whole} 可以分成 ${part} 和几？`,
    answer: whole - part,
    why: `${part} 和 ${whole - part} 合起来是 ${whole}。`,
  }
}

export const neighbour: Kind = ({ within, oneOf }, [range]) => {
  const [value, [side, step]] = [
    within(range),
    oneOf([
      ['后', 1],
      ['前', -1],
    ] as const),
  ]
  return {
    ask: `一个一个地数，${value} ${side}面的一个数是几？`,
    answer: value + step,
    why: `从 ${value} 往${side}数一个，是 ${value + step}。`,
  }
}

/**
 * The index is the place as digitsOf counts it: 0 for hundredths, 1 for tenths, 2 for ones, then
 * upwards. The list ends at index 9, so a number may have at most eight digits before the point.
 */
const PLACES = ['百分', '十分', '个', '十', '百', '千', '万', '十万', '百万', '千万']
/**
 * Runs parallel to PLACES, so one index serves both lists; from index 3 on, the words are the
 * same.
 */
const UNITS = ['0.01', '0.1', '一', ...PLACES.slice(3)]

/** The digits of a number from the left, each with its index in PLACES. */
function digitsOf(value: number) {
  const [whole = '', decimals = ''] = String(value).split('.')
  // The first digit of an n-digit whole part gets index n + 1, and each digit after it one less,
  // on past the point. For 30.5 that is 3 at index 3 (十), 0 at index 2 (个) and 5 at index 1 (十分).
  return [...whole, ...decimals].map((digit, at) => ({ digit, place: whole.length + 1 - at }))
}

export const place: Kind = ({ within, oneOf }, [range]) => {
  const value = within(range)
  const digits = digitsOf(value)
  const { digit, place } = oneOf(digits)
  const why = `从左到右是${digits.map((one) => `${PLACES[one.place]}位`).join('、')}。`
  return { ask: `${value} 的${PLACES[place]}位上是几？`, answer: digit, why }
}

export const compose: Kind = ({ within }, [range]) => {
  const value = within(range)
  // Zeros are left out of the question, so the child has to put them back: 305 is asked as 3 个百、5
  // 个一.
  const parts = digitsOf(value).filter(({ digit }) => digit !== '0')
  const ask = `${parts.map(({ digit, place }) => `${digit} 个${place < 2 ? ' ' : ''}${UNITS[place]}`).join('、')} 组成的数是多少？`
  return { ask, answer: value, why: `哪一位上有几个就写几，一个也没有就写 0：${value}。` }
}

export const readDecimal: Kind = ({ number }) => {
  // The last digit is never 0, so the written number has two decimals that both count.
  const digits = [number(0, 9), number(0, 9), number(1, 9)]
  const [ones, ...rest] = digits.map((digit) => '零一二三四五六七八九'[digit])
  const answer = `${digits[0]}.${digits[1]}${digits[2]}`
  return {
    ask: `“${ones}点${rest.join('')}”写作多少？`,
    answer,
    why: `“点”写成小数点，后面的数字依次写下来：${answer}。`,
  }
}

/** The largest number from digit cards; "cards decimal" has a card with a point too. */
export const cards: Kind = ({ shuffled }, [count]) => {
  const isDecimal = count === 'decimal'
  const digits = shuffled([1, 2, 3, 4, 5, 6, 7, 8, 9]).slice(0, isDecimal ? 3 : Number(count))
  // Sorting a copy keeps the cards in their dealt order for the question. With the point there are
  // three cards and one decimal place: 4, 9 and 7 give 974, and the answer is 97.4.
  const largest = Number(digits.toSorted((a, b) => b - a).join(''))
  return {
    ask: `用卡片 ${digits.join('、')}${isDecimal ? ' 和小数点摆一位小数' : ' 摆一个数'}，每张用一次，最大是多少？`,
    answer: isDecimal ? largest / 10 : largest,
    why: '把大的数字放在高的数位上。',
  }
}

/** Given the divisors that may be asked about. */
export const multiple: Kind = ({ number, oneOf }, divisors) => {
  const [by, times] = [Number(oneOf(divisors)), number(4, 19)]
  // With 5 × 6 = 30 the wrong options are 29, 31 and 36. They lie 1 below, 1 above and by + 1
  // above a multiple, so none is one itself, provided that each divisor given is at least 2.
  const others = [-1, 1, by + 1].map((more) => by * times + more)
  const why = `${by} × ${times} = ${by * times}，其他的数除以 ${by} 都有余数。`
  return { ask: `哪个数是 ${by} 的倍数？`, answer: by * times, others, why }
}

/**
 * Tries every number up to the value, which is quick enough for the small values here. The list is
 * ascending and holds 1 and the value itself, so a prime has exactly two entries.
 */
const factorsOf = (value: number) => Array.from({ length: value }, (_, at) => at + 1).filter((by) => value % by === 0)

export const factors: Kind = ({ number }) => {
  const value = number(6, 36)
  const all = factorsOf(value)
  return { ask: `${value} 一共有几个因数？`, answer: all.length, unit: '个', why: `一对一对地找：${all.join('、')}。` }
}

export const prime: Kind = ({ number }) => {
  // Gives the odd numbers from 5 to 51, so no even number can be told apart at a glance.
  const value = number(2, 25) * 2 + 1
  const all = factorsOf(value)
  const answer = all.length === 2 ? '质数' : '合数'
  return { ask: `${value} 是质数还是合数？`, answer, choices: ['质数', '合数'], why: `它的因数有 ${all.join('、')}。` }
}

/** "common divisor" or "common multiple". */
export const common: Kind = ({ number }, [wanted]) => {
  const by = number(2, 6)
  const [a, b] = [by * number(2, 4), by * number(5, 7)]
  // This can be larger than by, because the multipliers may share a factor: by = 2 with 3 and 6
  // gives 6 and 12, whose greatest common divisor is 6. The least common multiple is then 6 × 12 ÷
  // 6 = 12.
  const divisor = commonDivisor(a, b)
  const least = (a * b) / divisor
  const why = `${a} = ${divisor} × ${a / divisor}，${b} = ${divisor} × ${b / divisor}。`
  return wanted === 'divisor'
    ? { ask: `${a} 和 ${b} 的最大公因数是多少？`, answer: divisor, why }
    : {
        ask: `${a} 和 ${b} 的最小公倍数是多少？`,
        answer: least,
        why: `${why}${divisor} × ${a / divisor} × ${b / divisor} = ${least}。`,
      }
}

export const compareFractions: Kind = ({ number }) => {
  const bottom = number(4, 9)
  // Both fractions stay below 1, and the two tops may be equal, which makes "=" a possible answer.
  const [a, b] = [number(1, bottom - 1), number(1, bottom - 1)]
  return {
    ask: `${a}/${bottom} ○ ${b}/${bottom}`,
    answer: signOf(a, b),
    choices: SIGNS,
    why: '分母相同，分子大的分数大。',
  }
}

/** Given the sign and what follows it: a fraction with the "same" or an "other" denominator, or a "whole" number. */
export const fractions: Kind = ({ number }, [sign = '+', second]) => {
  const b = number(4, 9)
  // A whole number is treated as c/1, so the formulas below serve it too. An "other" denominator
  // is 1 to 3 larger than b, which makes c/d smaller than c/b and keeps the difference above 0.
  const d = second === 'same' ? b : second === 'whole' ? 1 : b + number(1, 3)
  // The first fraction is the larger one, and the sum of two with one denominator stays within 1.
  const c = second === 'whole' ? number(2, 9) : number(1, Math.floor((b - 1) / 2))
  const a = second === 'whole' ? number(1, b - 1) : number(c + 1, b - c)
  const ways: Record<string, [top: number, bottom: number, why: string]> = {
    '+': [a * d + c * b, b * d, '分母相同才能相加，不同的先通分。'],
    '-': [a * d - c * b, b * d, '分母相同才能相减，不同的先通分。'],
    '×': [a * c, b * d, '分子乘分子，分母乘分母，最后约分。'],
    '÷': [a * d, b * c, '除以一个数，等于乘它的倒数。'],
  }
  const [top = 0, bottom = 1, why = ''] = ways[sign] ?? []
  const ask = `${a}/${b} ${sign} ${d === 1 ? c : `${c}/${d}`} = ?`
  if (second === 'same') {
    // The top is still over b × b here. For 5/9 + 2/9 it is 45 + 18 = 63, and 63 ÷ 9 = 7 gives
    // 7/9. The answer is not reduced, so that it matches the explanation; 7/18 is the option for a
    // child who adds the denominators as well.
    const count = top / b
    const others = [`${count}/${2 * b}`, `${count + 1}/${b}`, `${count + 2}/${b}`]
    return { ask, answer: `${count}/${b}`, others, why: `分母不变，分子 ${a} ${sign} ${c} = ${count}。` }
  }
  const others = [fraction(top + 1, bottom), fraction(top, bottom * 2), fraction(top * 2, bottom)]
  return { ask, answer: fraction(top, bottom), others, why }
}

/** To the lowest terms: "reduce /" for a fraction, "reduce :" for a ratio. */
export const reduce: Kind = ({ number }, [sign]) => {
  const [a, b, by] = [number(2, 5), number(6, 11), number(2, 9)]
  // The pair is reduced first and then multiplied, so by is exactly the common divisor to take
  // out: 4 and 6 become 2 and 3, and with by = 5 the question shows 10 and 15.
  const [left, right] = [a / commonDivisor(a, b), b / commonDivisor(a, b)]
  const pair = (first: number, second: number) => (sign === '/' ? `${first}/${second}` : `${first} : ${second}`)
  return {
    ask: `把 ${pair(left * by, right * by)} 化成${sign === '/' ? '最简分数' : '最简单的整数比'}。`,
    answer: pair(left, right),
    others: [pair(right, left), pair(left + 1, right), pair(left, right + 1)],
    why: `两个数同时除以 ${by}。`,
  }
}
