// For making a response safe where it arrives, so that components need no guards.

/** A list without its null entries; empty for anything that is no list. */
export const listOf = <Item>(list: readonly (Item | null | undefined)[] | null | undefined): Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null && item !== undefined) : []

/** A finite number, also from numeric text. */
export function numberOf(value: unknown, fallback = 0) {
  const number = typeof value === 'string' ? Number.parseFloat(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback
}

/** A finite number, or text that is one and nothing else; undefined for the rest. */
export function exactNumberOf(value: unknown) {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

/** Text to show: empty for anything but text or a finite number. */
export const textOf = (value: unknown) => (typeof value === 'string' || Number.isFinite(value) ? String(value) : '')

/** `part / whole`, or 0 unless `whole` is positive. */
export const fractionOf = (part: number, whole: number) => (whole > 0 ? part / whole : 0)

/** Parses JSON; undefined if the text is missing or malformed. The value's shape is not checked. */
export function parseJson<Value = unknown>(text: string | undefined): Value | undefined {
  try {
    return JSON.parse(text ?? '')
  } catch {
    return undefined
  }
}
