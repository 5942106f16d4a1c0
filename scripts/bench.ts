import { readFileSync, writeFileSync } from 'node:fs'
import { type Browser, chromium, type Page } from '@playwright/test'
import { findChromium } from './chromium'
import { buildWebApp, run } from './run'
import { startServer, WEB_APP } from './server'

/** A cheap tablet is about so many times slower than the machine that measures. */
const SLOWER = 6
const ROUNDS = 5

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN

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
const firstScreen = (page: Page) =>
  page.evaluate(async () => {
    while (!document.body.innerText.trim()) await new Promise(requestAnimationFrame)
    return performance.now()
  })

async function startTime(browser: Browser, address: string) {
  const { page } = await opened(browser, address)
  const time = await firstScreen(page)
  await page.context().close()
  return time
}

/** How long the frames take while a finger scrolls: the middle one, and the slowest of twenty. */
async function scrollFrames(browser: Browser, address: string) {
  const { page, devTools } = await opened(browser, address)
  await firstScreen(page)
  await page.evaluate(() => {
    const frames: number[] = []
    const note = (time: number) => {
      frames.push(time)
      requestAnimationFrame(note)
    }
    requestAnimationFrame(note)
    Object.assign(window, { frames })
  })
  await devTools.send('Input.synthesizeScrollGesture', { x: 300, y: 800, yDistance: -6000, speed: 2000 })
  const times = await page.evaluate(() => (window as unknown as { frames: number[] }).frames)
  await page.context().close()
  const frames = times.slice(1).map((time, index) => time - (times[index] ?? 0))
  return { middle: median(frames), slow: frames[Math.floor(frames.length * 0.95)] ?? Number.NaN }
}

const ms = (time: number) => `${time.toFixed(time < 10 ? 2 : 0)} ms`.padStart(10)

function tell(what: string, ours: number, bare?: number) {
  const beside = bare === undefined ? '' : `${ms(bare)}${(ours / bare).toFixed(1).padStart(8)}`
  console.log(`${what.padEnd(36)}${ms(ours)}${beside}`)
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
  const list = { app: await scrollFrames(browser, pieces), bare: await scrollFrames(browser, `${bare}#list`) }
  const { page } = await opened(browser, pieces)
  const sign = await page.evaluate(() => window.costs.sign())
  const signed = await page.evaluate(() => window.costs.signedRequest())
  const plain = await page.evaluate(() => window.costs.plainRequest())

  console.log(`On a processor slowed down ${SLOWER} times:\n${' '.repeat(40)}app      bare   ratio`)
  tell('start, to the first screen', median(starts.app), median(starts.bare))
  tell('a frame while a long list scrolls', list.app.middle, list.bare.middle)
  tell('the slowest of twenty such frames', list.app.slow, list.bare.slow)
  tell('a signed request, there and back', signed, plain)
  tell('a signature', sign)

  await browser.close()
  server.stop()
}

bench()
