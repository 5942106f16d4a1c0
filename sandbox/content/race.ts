/*
 * Makes the ten sums of a race from a room text and a grade. The grade picks a list of generators,
 * which draft a text, its answer and plausible wrong numbers; sumsOf then cuts these down to three
 * shuffled choices. Each draw comes from one seeded dice, so changing the order or number of draws
 * changes the sums that a room gets.
 */
import { type Dice, dice } from './questions/question'

type Sum = { text: string; answer: number; choices: number[] }
type Draft = Omit<Sum, 'choices'> & { others: number[] }

/** Generates one sum. `isEasy` is set for the first sums of a race. */
type Kind = (dice: Dice, isEasy: boolean) => Draft

/**
 * For 9 this gives 8, 10 and 11; with step 10, 34 gives 24, 44 and 54.
 */
const near = (answer: number, step = 1) => [answer - step, answer + step, answer + 2 * step]

const add =
  (limit: number): Kind =>
  ({ number }, isEasy) => {
    const answer = number(limit / 4, isEasy ? limit / 2 : limit)
    // The sum is drawn first and then split, so the total can't exceed the grade's limit.
    const part = number(2, answer - 1)
    return {
      text: `${part} + ${answer - part}`,
      answer,
      others: [...near(answer), ...(answer > 20 ? near(answer, 10) : [])],
    }
  }

const subtract =
  (limit: number): Kind =>
  ({ number }, isEasy) => {
    const whole = number(limit / 4, isEasy ? limit / 2 : limit)
    const part = number(2, whole - 2)
    const answer = whole - part
    return { text: `${whole} - ${part}`, answer, others: [...near(answer), ...(answer > 20 ? near(answer, 10) : [])] }
  }

/** Wrong options are the neighbouring entries of the times table. */
const multiply =
  (from: number, to: number): Kind =>
  ({ number }, isEasy) => {
    const [a, b] = [number(from, isEasy ? Math.ceil((from + to) / 2) : to), number(2, 9)]
    // For 7 × 8 the wrong options are 63, 49, 64 and 58.
    return { text: `${a} × ${b}`, answer: a * b, others: [a * (b + 1), a * (b - 1), a * b + b, a * b + 2] }
  }

const divide =
  (from: number, to: number): Kind =>
  ({ number }, isEasy) => {
    // The dividend is built from the answer, so the division leaves no remainder.
    const [answer, by] = [number(from, to), number(2, isEasy ? 5 : 9)]
    return { text: `${answer * by} ÷ ${by}`, answer, others: near(answer) }
  }

const ofTens: Kind = ({ number }) => {
  const [a, b] = [number(2, 9) * 10, number(2, 9)]
  return { text: `${a} × ${b}`, answer: a * b, others: [a * (b + 1), a * (b - 1), (a / 10) * b] }
}

const tenths: Kind = ({ number }, isEasy) => {
  const [a, b] = [number(2, isEasy ? 9 : 45), number(2, 9)]
  // Working in whole tenths and rounding to one decimal keeps floating-point tails out of the text
  // and the choices.
  const tenth = (value: number) => Number((value / 10).toFixed(1))
  return { text: `${tenth(a)} × ${b}`, answer: tenth(a * b), others: [a * b, tenth(a * b + 10), tenth(a * (b + 1))] }
}

const share: Kind = ({ number, oneOf }) => {
  const [name, part] = oneOf([
    ['50%', 2],
    ['25%', 4],
    ['20%', 5],
    ['10%', 10],
  ] as const)
  // The whole is a multiple of the part: 6 and 25% give "24 的 25%".
  const answer = number(2, 12)
  return { text: `${answer * part} 的 ${name}`, answer, others: [...near(answer), answer * 2] }
}

/** Sum generators for each grade. */
const kinds: Kind[][] = [
  [add(20), subtract(20)],
  [add(100), subtract(100), multiply(2, 9)],
  [multiply(3, 9), divide(2, 9), ofTens],
  [multiply(6, 15), divide(6, 15), subtract(200)],
  [tenths, divide(8, 20), multiply(11, 25)],
  [share, tenths, multiply(11, 35)],
]

const GATES = 10

const seedOf = (text: string) => [...text].reduce((seed, char) => Math.imul(seed ^ char.charCodeAt(0), 16777619), 7)

/** A race's distinct sums, seeded by its room key so that the server need not store them. */
export function sumsOf(room: string, grade: number) {
  const thrown = dice(seedOf(room))
  // Grades outside the list use its nearest end: 0 counts as 1, and 9 as 6.
  const ofGrade = kinds[Math.min(Math.max(grade, 1), kinds.length) - 1] as Kind[]
  const sums: Sum[] = []
  while (sums.length < GATES) {
    const { text, answer, others } = thrown.oneOf(ofGrade)(thrown, sums.length < 4)
    // Generators may offer duplicates, zero or the answer itself, but at least two usable numbers
    // must remain here.
    const wrong = [...new Set(others)].filter((other) => other > 0 && other !== answer)
    const choices = thrown.shuffled([answer, ...thrown.shuffled(wrong).slice(0, 2)])
    // A repeated text is dropped and drawn again, so a grade's generators must be able to yield
    // ten different texts.
    if (sums.every((sum) => sum.text !== text)) sums.push({ text, answer, choices })
  }
  return sums
}
