export const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN

const column = (text: string) => text.padStart(11)
const withUnit = (value: number, unit: string) => column(`${value.toFixed(value < 10 ? 2 : 0)} ${unit}`)

export const heading = (title: string, beside = 'bare') =>
  console.log(`\n${title.padEnd(48)}${['app', beside, 'ratio'].map(column).join('')}`)

/** Prints one table row: the app's figure, the baseline and their ratio. */
export function print(what: string, unit: string, ours: number, beside?: number) {
  const ratio = beside ? column((ours / beside).toFixed(2)) : ''
  console.log(
    `  ${what.padEnd(46)}${withUnit(ours, unit)}${beside === undefined ? '' : withUnit(beside, unit)}${ratio}`,
  )
}
