import { readFileSync, rmSync } from 'node:fs'
import { installChromium } from './chromium'
import { buildEnv, buildWebApp, type Outcome, run } from './run'

const REPORTS = { unit: 'dist/unit.json', browser: 'dist/browser.json' }

type Suite = { specs: { title: string; tests: { status: string }[] }[] }

let isSound = true

/** One line for a step that went well; all that it printed for one that didn't. */
async function step(name: string, work: Promise<Outcome>) {
  const start = Date.now()
  const { ok, output } = await work
  console.log(`${ok ? '✓' : '✗'} ${name} (${Math.round((Date.now() - start) / 1000)} s)${ok ? '' : `\n${output}`}`)
  isSound &&= ok
  return ok
}

/** What a runner reported, or nothing where it never came to that. */
function reportOf(file: string) {
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch {
    return {}
  }
}

async function test() {
  for (const file of Object.values(REPORTS)) rmSync(file, { force: true })

  const phones = ['android', 'ios'].map((os) =>
    step(`bundle for ${os}`, run(`expo export --platform ${os} --output-dir dist/${os}`)),
  )
  const needed = [step('Chromium', installChromium()), step('bundle for browsers', buildWebApp())]
  await Promise.all([
    step('types', run('tsc --noEmit')),
    step('format, lint and imports', run('biome ci --colors=off')),
    step('unit tests', run(`jest --json --outputFile=${REPORTS.unit}`)),
    ...needed,
  ])
  // The phones' bundles still keep a core or two busy, which disturbs no browser.
  if ((await Promise.all(needed)).every(Boolean)) {
    const env = { ...buildEnv, PLAYWRIGHT_JSON_OUTPUT_FILE: REPORTS.browser }
    await step('browser tests', run('playwright test --reporter=list,json', { env }))
  }
  await Promise.all(phones)

  const { numPassedTests = 0, numFailedTests = 0, numRuntimeErrorTestSuites = 0 } = reportOf(REPORTS.unit)
  const { stats, suites = [] } = reportOf(REPORTS.browser)
  const { expected = 0, unexpected = 0, flaky = 0 } = stats ?? {}
  for (const { title, tests } of (suites as Suite[]).flatMap(({ specs }) => specs)) {
    if (tests.some(({ status }) => status === 'flaky')) console.log(`Passed only at the second try: ${title}`)
  }
  console.log(
    `${numPassedTests + expected + flaky} passed, ${numFailedTests + numRuntimeErrorTestSuites + unexpected} failed`,
  )
  process.exit(isSound ? 0 : 1)
}

test()
