import { readFileSync, writeFileSync } from 'node:fs'
import { type Browser, chromium, type Page } from '@playwright/test'
import { findChromium } from './chromium'
import { buildWebApp, run } from './run'
import { startServer, WEB_APP } from './server'

/** A cheap tablet is about so many times slower than the machine that measures. */
const SLOWER = 6
const ROUNDS = 5

/** The value below which so large a part of all values lies. */
const quantile = (values: number[], part: number) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length * part)] ?? Number.NaN

/** A page beside the app, made by the same toolkit from an entry file of its own. */
async function buildPage(name: string) {
  const bundle = `${WEB_APP}/${name}.js`
  const entry = `--entry-file scripts/bench/${name}.tsx --bundle-output ${bundle}`
  const outcome = await run(`expo export:embed --platform web --dev false --minify true ${entry}`)
  const page = readFileSync(`${WEB_APP}/index.html`, 'utf8').replace(/\/_expo\/[^"]+\.js/, `/${name}.js`)
  writeFileSync(`${WEB_APP}/${name}.html`, page)
  return outcome
}

async function build() {
  for (const step of [buildWebApp, () => buildPage('bare'), () => buildPage('pieces')]) {
    const { ok, output } = await step()
    if (!ok) throw new Error(output)
  }
}

/** Opens a page as on the first start of a slow tablet. */
async function opened(browser: Browser, address: string) {
  const context = await browser.newContext({ viewport: { width: 768, height: 1024 }, hasTouch: true, isMobile: true })
  const page = await context.newPage()
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  await page.goto(address)
  return { page, devTools }
}

/** From the request of the page to the first frame with a text: a launch picture has none. */
const firstScreen = async (page: Page) => {
  const time = await page.waitForFunction(() => document.getElementById('root')?.textContent && performance.now())
  return Number(await time.jsonValue())
}

async function startTime(browser: Browser, address: string) {
  const { page } = await opened(browser, address)
  const time = await firstScreen(page)
  await page.context().close()
  return time
}

/** How long a long list takes to come, and its frames while a finger scrolls. */
async function listTimes(browser: Browser, address: string) {
  const { page, devTools } = await opened(browser, address)
  const shown = await firstScreen(page)
  const [times] = await Promise.all([
    page.evaluate(async () => {
      const times: number[] = []
      while (times.length < 150) times.push(await new Promise(requestAnimationFrame))
      return times
    }),
    devTools.send('Input.synthesizeScrollGesture', { x: 300, y: 800, yDistance: -5000, speed: 2000 }),
  ])
  await page.context().close()
  const frames = times.slice(1).map((time, index) => time - (times[index] ?? 0))
  return { shown, middle: quantile(frames, 0.5), slow: quantile(frames, 0.95) }
}

const ms = (time: number) => `${time.toFixed(time < 10 ? 2 : 0)} ms`.padStart(10)

function tell(what: string, ours: number, bare?: number) {
  const beside = bare === undefined ? '' : `${ms(bare)}${(ours / bare).toFixed(1).padStart(8)}`
  console.log(`${what.padEnd(40)}${ms(ours)}${beside}`)
}

async function bench() {
  await build()
  const server = await startServer()
  const browser = await chromium.launch({ executablePath: findChromium() })
  const bare = `${server.origin}/bare.html`
  const pieces = `${server.origin}/pieces.html`

  const starts = { app: [] as number[], bare: [] as number[] }
  for (let round = 0; round < ROUNDS; round++) {
    starts.app.push(await startTime(browser, server.origin))
    starts.bare.push(await startTime(browser, bare))
  }
  const list = { app: await listTimes(browser, pieces), bare: await listTimes(browser, `${bare}#list`) }
  const { page } = await opened(browser, pieces)
  const sign = await page.evaluate(() => window.costs.sign())
  const signed = await page.evaluate(() => window.costs.signedRequest())
  const plain = await page.evaluate(() => window.costs.plainRequest())

  console.log(`On a processor slowed down ${SLOWER} times:\n${' '.repeat(44)}app      bare   ratio`)
  tell('start, to the first screen', quantile(starts.app, 0.5), quantile(starts.bare, 0.5))
  tell('a long list of 500, until it shows', list.app.shown, list.bare.shown)
  tell('a frame of it while it scrolls', list.app.middle, list.bare.middle)
  tell('the slowest of twenty such frames', list.app.slow, list.bare.slow)
  tell('a signed request, there and back', signed, plain)
  tell('a signature', sign)

  await browser.close()
  server.stop()
}

bench()
