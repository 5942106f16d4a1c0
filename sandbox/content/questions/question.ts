export type Draft = {
  ask: string
  answer: string | number
  /** What the answer counts. */
  unit?: string
  /** Other answers to choose from; without them the child types a number. */
  others?: (string | number)[]
  /** Answers that keep their order: ">", "<", "=". */
  choices?: string[]
  /** An SVG drawing. */
  picture?: string
  /** How to find it, for a child that didn't. */
  why: string
}

/** The term, 1 to 12, and the number that the knowledge point names: "20以内的加法", "7的乘法口诀". */
export type Level = { term: number; named?: number }

/** The same seed throws the same numbers. */
export function dice(seed: number) {
  let state = seed
  const roll = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  const number = (from: number, to: number) => from + Math.floor(roll() * (to - from + 1))
  const oneOf = <Item>(list: readonly Item[]) => list[number(0, list.length - 1)] as Item
  const shuffled = <Item>(list: readonly Item[]) => {
    const left = [...list]
    return list.map(() => left.splice(number(0, left.length - 1), 1)[0] as Item)
  }
  return { number, oneOf, shuffled }
}
export type Dice = ReturnType<typeof dice>

export type Kind = (dice: Dice, level: Level) => Draft

/** Without the traces of binary fractions: 0.1 + 0.2 is 0.3. */
export const exact = (value: number) => Number(value.toFixed(6))

export const commonDivisor = (a: number, b: number): number => (b === 0 ? a : commonDivisor(b, a % b))

/** "3/4", in its lowest terms; a whole number stands alone. */
export function fraction(top: number, bottom: number) {
  const divisor = commonDivisor(top, bottom)
  return bottom === divisor ? String(top / divisor) : `${top / divisor}/${bottom / divisor}`
}
