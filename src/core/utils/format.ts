/**
 * Truncates a number to `digits` decimals. Works on the string, because 8.2 * 100 is less than 820 in floating point.
 *
 * @public
 */
export function toFixed(number: number, digits: number) {
  // A number this small is written with an exponent.
  if (Math.abs(number) < 1e-6) return 0
  return Number(String(number).replace(new RegExp(`(\\.\\d{${digits}})\\d+$`), '$1'))
}

/** A count as screens show it: 12.3万, 2.5亿. */
export function switchNumUnit(count: number) {
  if (count > 100000000) return `${toFixed(count / 100000000, 1)}亿`
  if (count > 10000) return `${toFixed(count / 10000, 1)}万`
  return String(count)
}

export const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Splits seconds into hours, minutes and seconds. */
export function formatSeconds(seconds: number) {
  const whole = Math.trunc(seconds)
  return [Math.trunc(whole / 3600), Math.trunc((whole % 3600) / 60), whole % 60] as const
}

/** Splits ms into days, hours, minutes and seconds. */
export function formatCountTime(ms: number) {
  const seconds = Math.floor(ms / 1000)
  const days = Math.floor(seconds / 86_400)
  const rest = seconds - days * 86_400
  return [days, Math.floor(rest / 3600), Math.floor((rest % 3600) / 60), rest % 60] as const
}

/** Minutes and seconds: 01:05. An hour is 60:00. */
export function formatTime(seconds: number) {
  const whole = Math.floor(seconds)
  return [Math.floor(whole / 60), whole % 60].map(twoDigits).join(':')
}

/** A deterministic pseudo-random number in [0, 1). */
export const seedRandom = (seed: number) => ((9301 * seed + 49297) % 233280) / 233280

/** Converts a term (1 to 12, two per school year) to its grade and half-year. */
export const computeGradeAndUpdown = (term: number) => ({ grade: Math.ceil(term / 2), updown: term % 2 ? 1 : 2 })

/** Masks the middle of a phone number: "138****0000". */
export const maskedPhone = (phone: string) => phone && `${phone.slice(0, 3)}****${phone.slice(7, 11)}`

/** Formats Unix seconds as 3月5日. */
export function formatDateText(seconds: number) {
  const date = new Date(seconds * 1000)
  return `${date.getMonth() + 1}月${date.getDate()}日`
}

/** Formats Unix seconds as 2026/3/5. */
export function formatDateYMD(seconds: number) {
  const date = new Date(seconds * 1000)
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/')
}
