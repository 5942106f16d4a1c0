import { readFileSync, rmSync } from 'node:fs'
import { installChromium } from './chromium'
import { checkPhoneProjects } from './phoneProjects'
import { buildEnv, buildWebApp, type Outcome, run } from './run'
import { WEB_APP } from './server'

const REPORTS = { unit: 'dist/unit.json', phones: 'dist/phones.json', browser: 'dist/browser.json' }

type Suite = { specs: { title: string; tests: { status: string }[] }[] }

let isSound = true

/** Prints one line for a step, plus its whole output if it failed. */
async function step(name: string, work: Promise<Outcome>) {
  const start = Date.now()
  const { ok, output } = await work
  console.log(`${ok ? '✓' : '✗'} ${name} (${Math.round((Date.now() - start) / 1000)} s)${ok ? '' : `\n${output}`}`)
  isSound &&= ok
  return ok
}

/**
 * Runs steps that each use all cores, two at a time: one alone leaves cores idle, and more would slow each other's tests
 * down to their time limits.
 */
async function inPairs(steps: (() => Promise<boolean>)[]) {
  const results: boolean[] = []
  const waiting = [...steps.entries()]
  const runWaiting = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) results[next[0]] = await next[1]()
  }
  await Promise.all([runWaiting(), runWaiting()])
  return results
}

/** Reads a test runner's JSON report; empty if the runner wrote none. */
function reportOf(file: string) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return {}
  }
}

async function test() {
  for (const file of Object.values(REPORTS)) rmSync(file, { force: true })

  const webApp = () => step('bundle for browsers', buildWebApp(WEB_APP))
  const unitTests = () => step('unit tests', run(`jest --json --outputFile=${REPORTS.unit}`))
  const phoneTests = () =>
    step('tests as Android and iOS', run(`jest -c jest.phone.config.js --json --outputFile=${REPORTS.phones}`))
  const phoneBundles = ['android', 'ios'].map(
    (os) => () => step(`bundle for ${os}`, run(`expo export --platform ${os} --output-dir dist/${os}`)),
  )
  const [isInstalled, [isBuilt]] = await Promise.all([
    step('Chromium', installChromium()),
    inPairs([webApp, phoneTests, unitTests, ...phoneBundles]),
    step('types', run('tsc --noEmit')),
    step('types on a phone', run('tsc --noEmit -p tsconfig.phone.json')),
    step('format, lint and imports', run('biome ci --colors=off')),
  ])
  // The native projects include host/chart.js, which the web build generates.
  await step('Android and iOS projects', checkPhoneProjects())
  if (isInstalled && isBuilt) {
    const env = { ...buildEnv, PLAYWRIGHT_JSON_OUTPUT_FILE: REPORTS.browser }
    await step('browser tests', run('playwright test --reporter=list,json', { env }))
  }

  const inJest = (count: string): number =>
    (reportOf(REPORTS.unit)[count] ?? 0) + (reportOf(REPORTS.phones)[count] ?? 0)
  const failedInJest = inJest('numFailedTests') + inJest('numRuntimeErrorTestSuites')
  const { stats, suites = [] } = reportOf(REPORTS.browser)
  const { expected = 0, unexpected = 0, flaky = 0 } = stats ?? {}
  for (const { title, tests } of (suites as Suite[]).flatMap(({ specs }) => specs)) {
    if (tests.some(({ status }) => status === 'flaky')) console.log(`Passed only at the second try: ${title}`)
  }
  console.log(`${inJest('numPassedTests') + expected + flaky} passed, ${failedInJest + unexpected} failed`)
  process.exit(isSound ? 0 : 1)
}

test()
