// Arithmetic. `calc` and `solve` take an expression whose numbers are ranges: "100..999 + 2..9 × 2..9".
import { counters, crowd, rows } from './drawings'
import { type Dice, type Draft, exact, type Kind, limitIn } from './question'

const goods = [
  ['1f330', '栗子', '颗'],
  ['1f34e', '苹果', '个'],
  ['1f388', '气球', '只'],
  ['1f9f1', '积木', '块'],
  ['1f36a', '饼干', '块'],
] as const

/** One sum in three is a word problem. */
const isStory = ({ number }: Dice) => number(1, 3) === 1

/** Rounds down to the leading digit: 37 gives 30. */
const roundPart = (value: number) => value - (value % 10 ** Math.floor(Math.log10(value)))

function howToAdd(a: number, b: number) {
  const toTen = 10 - (a % 10)
  // Sums of exactly 10 are left out, as nothing would remain after making ten. For 8 + 5, toTen is
  // 2, then 8 + 2 = 10 and the remaining 3 give 13.
  if (a < 10 && b < 10 && a + b > 10) {
    return `先凑十：${a} + ${toTen} = 10，再加剩下的 ${b - toTen}，得 ${a + b}。`
  }
  // b must be above 0, because roundPart takes its logarithm. 47 + 36 goes by way of 47 + 30 = 77
  // and then + 6 = 83; a b with nothing after its leading digit needs no such split.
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
  // The goods are drawn before isStory decides, even if the plain sum then leaves them unused.
  // Swapping the two draws would change the questions behind existing ids.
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
  // Counters are drawn only while the starting amount is at most 20; larger sums have no picture.
  if (!isStory(dice)) return { ask: `${a} - ${b} = ?`, answer, why, picture: a <= 20 ? counters(a, a, b) : undefined }
  const ask = `小狐狸有 ${a} ${measure}${thing}，送给小兔 ${b} ${measure}。还剩多少${measure}？`
  return { ask, answer, unit: measure, why, picture: crowd(emoji, 1) }
}

const DIGITS = '零一二三四五六七八九'

/** The times-table rhyme: "三七二十一", "二三得六", "二五一十". */
function rhyme(a: number, b: number) {
  // Both factors have to be between 1 and 9, so that each part of the product is a single digit of
  // DIGITS.
  const [tens = 0, ones = 0] = [Math.floor((a * b) / 10), (a * b) % 10]
  // Below ten the rhyme takes 得. The 一 of the tens is dropped when ones follow, as in 三四十二 for 12,
  // but kept for 10, as in 二五一十. The smaller factor is always said first.
  const said =
    tens === 0 ? `得${DIGITS[ones]}` : `${tens === 1 && ones > 0 ? '' : DIGITS[tens]}十${ones > 0 ? DIGITS[ones] : ''}`
  return `${DIGITS[Math.min(a, b)]}${DIGITS[Math.max(a, b)]}${said}`
}

function multiplied(dice: Dice, a: number, b: number): Draft {
  const why = `口诀：${rhyme(a, b)}。`
  if (!isStory(dice)) return { ask: `${a} × ${b} = ?`, answer: a * b, why, picture: rows(b, a) }
  const ask = `每盘有 ${a} 个饺子，${b} 盘一共有多少个？`
  return { ask, answer: a * b, unit: '个', why, picture: crowd('1f95f', 1) }
}

function divided(dice: Dice, a: number, b: number): Draft {
  // Whole already, because drawSum rejects steps that do not come out even. The times tables
  // explain it only if quotient and divisor both have one digit: 56 ÷ 7 is found through 七八五十六.
  const answer = a / b
  const why =
    answer < 10 && b < 10
      ? `想口诀：${rhyme(b, answer)}，所以商是 ${answer}。`
      : `用乘法验算：${answer} × ${b} = ${a}。`
  if (!isStory(dice)) return { ask: `${a} ÷ ${b} = ?`, answer, why }
  const ask = `把 ${a} 颗糖平均分给 ${b} 个小朋友，每人分到多少颗？`
  return { ask, answer, unit: '颗', why, picture: crowd('1f36c', 1) }
}

type Token = string | number
type Step = { a: number; sign: string; b: number; result: number }

const operations: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '×': (a, b) => a * b,
  '÷': (a, b) => a / b,
}

/** The steps of an expression in the order in which a child takes them. It may hold one pair of brackets. */
function stepsOf(tokens: Token[]): Step[] {
  // Ends the recursion: a single number is left, and no step remains.
  if (tokens.length < 3) return []
  const [open, close] = [tokens.indexOf('('), tokens.indexOf(')')]
  if (open >= 0) {
    // The steps inside the brackets come first, then the brackets are replaced by their result: (
    // 3 + 4 ) × 2 gives 3 + 4 = 7 and goes on as 7 × 2.
    const inner = stepsOf(tokens.slice(open + 1, close))
    return [...inner, ...stepsOf(tokens.toSpliced(open, close - open + 1, inner.at(-1)?.result ?? 0))]
  }
  // The first × or ÷ goes before any + or -. Without one, findIndex gives -1 and the maximum picks
  // index 1, the first operator, so the rest runs from left to right: 2 + 3 × 4 takes 3 × 4 = 12,
  // then 2 + 12.
  const at = Math.max(
    1,
    tokens.findIndex((token) => token === '×' || token === '÷'),
  )
  const [a, sign, b] = [Number(tokens[at - 1]), String(tokens[at]), Number(tokens[at + 1])]
  // Rounding here keeps a floating-point error out of the next step and out of the text. An
  // unknown sign gives NaN, which drawSum turns down.
  const result = exact(operations[sign]?.(a, b) ?? Number.NaN)
  return [{ a, sign, b, result }, ...stepsOf(tokens.toSpliced(at - 1, 3, result))]
}

/** The digit at a place, counted from the last place that either number has. */
function digitsAt({ a, b }: Step, place: number) {
  // Both numbers are scaled by the longer decimal part so that their places line up: 3.5 and 0.27
  // become 350 and 27, with the digits 0 and 7 at place 0, and 5 and 2 at place 1.
  const scale = 10 ** Math.max(...[a, b].map((value) => String(value).split('.')[1]?.length ?? 0))
  return [a, b].map((value) => Math.floor(Math.round(value * scale) / 10 ** place) % 10)
}

/** Whether a step carries or borrows at a place. */
function carries(step: Step, place: number) {
  // Looks only at the digits of this place, not at a carry coming from the one below.
  const [a = 0, b = 0] = digitsAt(step, place)
  if (step.sign === '×') return a * (step.b % 10) >= 10
  return step.sign === '+' ? a + b >= 10 : a < b
}

/** Words after an expression, each a condition on its steps. "≤100" limits the results. */
const conditions: Record<string, (step: Step) => boolean> = {
  carry: (step) => carries(step, 0),
  // Ones and tens must each carry by their own digits: 67 + 58 fits with 15 and 11, but 47 + 58
  // does not, since 4 + 5 is only 9.
  carryTwice: (step) => carries(step, 0) && carries(step, 1),
  noCarry: (step) => !carries(step, 0) && !carries(step, 1),
  inTables: ({ sign, result }) => sign !== '÷' || result <= 9,
  // Three digits with a 0 in the middle and a last digit other than 0: 408 fits, 400 does not.
  zeroInside: ({ result }) => /^\d0[1-9]$/.test(String(result)),
  decimalResult: ({ result }) => !Number.isInteger(result),
}

/** Draws the numbers until every step comes out even, at 0 or above, and as the conditions ask. */
function drawSum(dice: Dice, given: string[]) {
  // Words that begin with a small letter or ≤ are conditions; what remains is the expression
  // itself.
  const pattern = given.filter((word) => !/^[a-z≤]/.test(word))
  const limit = limitIn(given)
  // Whole-number rows need whole results. As soon as a decimal range or a word containing
  // "decimal" appears, results may have up to three decimals, though a quotient only one.
  const scale = given.some((word) => /\d\.\d|decimal/.test(word)) ? 1000 : 1
  // Tested on every step, so results on the way may not be negative or over the limit either.
  // Dividing by 0 gives infinity or NaN and fails too, which leads to a new draw. Words that are
  // no condition let the step pass.
  const fits = (step: Step) =>
    step.result >= 0 &&
    step.result <= limit &&
    Number.isInteger(exact(step.result * (step.sign === '÷' && scale > 1 ? 10 : scale))) &&
    given.every((word) => conditions[word]?.(step) ?? true)
  // All numbers are drawn anew after a failure. The cap stops a row whose ranges cannot meet its
  // conditions from looping forever, and the error names that row.
  for (let turn = 0; turn < 10_000; turn++) {
    const tokens = pattern.map((word) => (/^\d/.test(word) ? dice.within(word) : word))
    const steps = stepsOf(tokens)
    if (steps.every(fits)) return { tokens, steps, result: steps.at(-1)?.result ?? 0 }
  }
  throw new Error(`No numbers fit "${given.join(' ')}"`)
}

/**
 * Each replacement affects the first match only, which is enough for the one pair of brackets
 * allowed.
 */
const written = (tokens: Token[]) => tokens.join(' ').replace('( ', '(').replace(' )', ')')
const explained = (steps: Step[]) =>
  steps.map(({ a, sign, b, result }) => `${a} ${sign} ${b} = ${result}`).join('，再算 ')

function howToMultiply(a: number, b: number) {
  // Zero has to be caught before roundPart, whose logarithm would turn it into NaN. Otherwise 36 ×
  // 4 is split into 30 × 4 = 120 and 6 × 4 = 24.
  if (a * b === 0) return '0 和任何数相乘都得 0：'
  const round = roundPart(a)
  if (round === a) return '先不看末尾的 0，乘完再添上：'
  return `分开乘，${round} × ${b} = ${round * b}，${a - round} × ${b} = ${(a - round) * b}，合起来：`
}

function hintFor({ a, sign, b }: Step) {
  if (sign !== '÷' && Number.isInteger(a) && Number.isInteger(b)) return sign === '×' ? howToMultiply(a, b) : ''
  if (sign === '×') return '先按整数乘，再点上小数点：'
  return sign === '÷' ? '除数是小数就先变成整数，商的小数点和被除数对齐：' : '小数点对齐再算：'
}

export const calc: Kind = (dice, given) => {
  const { tokens, steps, result } = drawSum(dice, given)
  const [step] = steps
  if (!step || steps.length > 1)
    return { ask: `${written(tokens)} = ?`, answer: result, why: `先算 ${explained(steps)}。` }
  const { a, sign, b } = step
  // The helpers below need whole numbers above 0 for their rounding and rhymes. Sums with a 0 or a
  // decimal, and products beyond the tables, fall through to the plain form with a hint.
  if ([a, b, result].every((value) => Number.isInteger(value) && value > 0)) {
    if (sign === '+') return added(dice, a, b)
    if (sign === '-') return taken(dice, a, b)
    if (sign === '÷') return divided(dice, a, b)
    if (a < 10 && b < 10) return multiplied(dice, a, b)
  }
  return { ask: `${written(tokens)} = ?`, answer: result, why: `${hintFor(step)}${explained(steps)}。` }
}

/** The first number of the expression is the unknown, written as the first word: "solve x 2..9 + 2..9". */
export const solve: Kind = (dice, [unknown = '□', ...given]) => {
  // The expression has to begin with a number, not a bracket, because the first token is hidden
  // and becomes the answer: 4 + 7 is asked as x + 7 = 11.
  const { tokens, steps, result } = drawSum(dice, given)
  return {
    ask: `${written(tokens.with(0, unknown))} = ${result}，${unknown} = ?`,
    answer: tokens[0] ?? 0,
    why: `从得数倒着想，${unknown} 是 ${tokens[0]}。验算：${explained(steps)}。`,
  }
}

/** One digit of the first number is covered. */
export const digit: Kind = (dice, given) => {
  const { tokens, steps, result } = drawSum(dice, given)
  const digits = [...String(tokens[0])]
  // Any character may be covered, so the first number should be whole, without a point. 47 + 38
  // with at = 0 becomes □7 + 38 = 85, and the answer is 4.
  const at = dice.number(0, digits.length - 1)
  return {
    ask: `${written(tokens.with(0, digits.with(at, '□').join('')))} = ${result}，□ 里是几？`,
    answer: digits[at] ?? 0,
    why: `从个位起一位一位地想：${explained(steps)}。`,
  }
}

export const brackets: Kind = ({ number, shuffled }) => {
  // c is at least 2, so the brackets always change the result: 2, 3 and 4 give 20 with them and 14
  // in both wrong options. The options are shuffled here because questionOf leaves choices in the
  // order given.
  const [a, b, c] = [number(2, 5), number(2, 4), number(2, 9)]
  const answer = `(${a} + ${b}) × ${c}`
  return {
    ask: `给 ${a} + ${b} × ${c} 添上小括号，哪个算式的得数是 ${(a + b) * c}？`,
    answer,
    choices: shuffled([answer, `${a} + (${b} × ${c})`, `(${a} + ${b} × ${c})`]),
    why: `有括号先算括号里的：${a} + ${b} = ${a + b}，再乘 ${c}。`,
  }
}

/** Sums that are easy once the numbers are regrouped: "shortcut +", "shortcut ×" or "shortcut distribute". */
export const shortcut: Kind = ({ number, oneOf }, [law]) => {
  // a and 100 - a both have two digits and together make the round number. Any law other than +
  // and × ends in the last case: 47 × 36 + 47 × 64 = 4700.
  const [a, b] = [number(11, 89), number(12, 98)]
  if (law === '+') {
    return {
      ask: `巧算：${a} + ${b} + ${100 - a} = ?`,
      answer: 100 + b,
      why: `先凑整：${a} + ${100 - a} = 100，再加 ${b}。`,
    }
  }
  if (law === '×') {
    const [left, right] = oneOf([
      [25, 4],
      [125, 8],
      [50, 2],
    ] as const)
    const why = `先凑整：${left} × ${right} = ${left * right}，再乘 ${b}。`
    return { ask: `巧算：${left} × ${b} × ${right} = ?`, answer: left * right * b, why }
  }
  return {
    ask: `巧算：${b} × ${a} + ${b} × ${100 - a} = ?`,
    answer: 100 * b,
    why: `${b} × (${a} + ${100 - a}) = ${b} × 100。`,
  }
}

export const remainder: Kind = ({ number }) => {
  const [by, times] = [number(3, 9), number(2, 9)]
  // Never 0, so there is always a remainder, and it is smaller than the divisor. For 23 ÷ 5 the
  // answer is 4……3; the option 3……8 also adds up to 23 but leaves too large a remainder.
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
