import { type Draft, exact, type Kind } from './question'

type Told = [ask: string, answer: number, unit: string, way: string, picture?: string]

/** A word problem: a text and a formula over numbers from the ranges that its row of points.txt gives. */
export const story =
  (tell: (a: number, b: number, c: number) => Told): Kind =>
  ({ within }, ranges): Draft => {
    const [a = 0, b = 0, c = 0] = ranges.map((range) => within(range))
    const [ask, value, unit, way, picture] = tell(a, b, c)
    return { ask, answer: exact(value), unit, picture, why: `${way} = ${exact(value)}。` }
  }
