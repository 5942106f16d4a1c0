export type Draft = {
  ask: string
  answer: string | number
  /** The answer's unit of measure. */
  unit?: string
  /** Wrong options for multiple choice; without them the child types a number. */
  others?: (string | number)[]
  /** Options that are not shuffled: ">", "<", "=". */
  choices?: string[]
  /** An SVG drawing. */
  picture?: string
  /** The explanation of the answer. */
  why: string
}

/** Seeded random number generator. */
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
  /** A number of a range as points.txt writes it: "7", "2..9", "0.1..9.9" in tenths, "10..90~10" in tens. */
  const within = (range = '') => {
    const [ends = '', step] = range.split('~')
    const [from = '', to = from] = ends.split('..')
    const by = Number(step ?? 10 ** -(from.split('.')[1]?.length ?? 0))
    return exact(Number(from) + by * number(0, Math.round((Number(to) - Number(from)) / by)))
  }
  return { number, oneOf, shuffled, within }
}
export type Dice = ReturnType<typeof dice>

/** `given` is what follows the kind's name in a row of points.txt. */
export type Kind = (dice: Dice, given: string[]) => Draft

/** The limit that a word like "≤100" sets. */
export const limitIn = (given: string[]) =>
  Number(given.find((word) => word.startsWith('≤'))?.slice(1) ?? Number.POSITIVE_INFINITY)

/** Rounds away floating-point error: 0.1 + 0.2 gives 0.3. */
export const exact = (value: number) => Number(value.toFixed(6))

export const commonDivisor = (a: number, b: number): number => (b === 0 ? a : commonDivisor(b, a % b))

/** "3/4", in its lowest terms; a whole number stands alone. */
export function fraction(top: number, bottom: number) {
  const divisor = commonDivisor(top, bottom)
  return bottom === divisor ? String(top / divisor) : `${top / divisor}/${bottom / divisor}`
}
