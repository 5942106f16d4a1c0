export const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN

const column = (text: string) => text.padStart(11)
const withUnit = (value: number, unit: string) => column(`${value.toFixed(value < 10 ? 2 : 0)} ${unit}`)

export const heading = (title: string, beside = 'bare') =>
  console.log(`\n${title.padEnd(48)}${['app', beside, 'ratio'].map(column).join('')}`)

/** Elapsed time, and the main thread's own CPU time within it, which a busy machine bends less. In ms. */
export type Spent = { ms: number; cpu: number }

/** The medians of both figures, each taken by itself. */
export const medianOf = (all: Spent[]): Spent => ({
  ms: median(all.map(({ ms }) => ms)),
  cpu: median(all.map(({ cpu }) => cpu)),
})

/** Prints a row for the elapsed time and one for the CPU time. */
export function printSpent(what: string, ours: Spent, beside: Spent) {
  print(what, 'ms', ours.ms, beside.ms)
  print('  CPU time', 'ms', ours.cpu, beside.cpu)
}

/** Prints one table row: the app's figure, the baseline and their ratio. */
export function print(what: string, unit: string, ours: number, beside?: number) {
  const ratio = beside ? column((ours / beside).toFixed(2)) : ''
  console.log(
    `  ${what.padEnd(46)}${withUnit(ours, unit)}${beside === undefined ? '' : withUnit(beside, unit)}${ratio}`,
  )
}
