import { readFileSync, writeFileSync } from 'node:fs'
import { type Browser, chromium, type Page } from '@playwright/test'
import { demoLogin } from '../sandbox'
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

type Opened = Awaited<ReturnType<typeof opened>>

/** How long each frame takes while a finger moves over the page. */
async function frameTimes({ page, devTools }: Opened, move: { xDistance?: number; yDistance?: number }) {
  const noted = page.evaluate(async () => {
    const times: number[] = []
    document.body.dataset.moves = 'yes'
    while (document.body.dataset.moves) times.push(await new Promise(requestAnimationFrame))
    return times
  })
  await devTools.send('Input.synthesizeScrollGesture', { x: 300, y: 800, speed: 2000, ...move })
  await page.evaluate(() => delete document.body.dataset.moves)
  const times = await noted
  return times.slice(1).map((time, index) => time - (times[index] ?? 0))
}

/** How long a long list takes to come, and its frames while a finger scrolls. */
async function listTimes(browser: Browser, address: string) {
  const view = await opened(browser, address)
  const shown = await firstScreen(view.page)
  const frames = await frameTimes(view, { yDistance: -5000 })
  await view.page.context().close()
  return { shown, frames }
}

/** Frames that a child could see missing: those that took the time of two or more. */
const dropped = (frames: number[]) => frames.filter((time) => time > 1.5 * quantile(frames, 0.1)).length

/** The screens of a practice, as a child moves them about. */
async function screenFrames(browser: Browser, address: string) {
  const view = await opened(browser, address)
  const { page } = view
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await page.getByPlaceholder('请输入手机号').fill(demoLogin.phone)
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await page.getByRole('tab').first().waitFor()

  const frames: Record<string, number[]> = {}
  await page.evaluate(() => window.phone.open('unitListNew', {}))
  await page.getByText('第一单元').first().waitFor()
  frames.list = await frameTimes(view, { yDistance: -3000 })
  await page.evaluate(() => window.phone.open('knowledgeMap', { unitid: 3 }))
  await page.getByRole('button', { name: '暂时不' }).click()
  await page.getByRole('dialog').waitFor({ state: 'hidden' })
  frames.map = await frameTimes(view, { xDistance: -700 })
  await page.context().close()
  return frames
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
  const { list: unitList, map } = await screenFrames(browser, server.origin)
  const list = { app: await listTimes(browser, pieces), bare: await listTimes(browser, `${bare}#list`) }
  const { page } = await opened(browser, pieces)
  const sign = await page.evaluate(() => window.costs.sign())
  const signed = await page.evaluate(() => window.costs.signedRequest())
  const plain = await page.evaluate(() => window.costs.plainRequest())

  console.log(`On a processor slowed down ${SLOWER} times:\n${' '.repeat(44)}app      bare   ratio`)
  tell('start, to the first screen', quantile(starts.app, 0.5), quantile(starts.bare, 0.5))
  tell('a long list of 500, until it shows', list.app.shown, list.bare.shown)
  tell('a frame of it while it scrolls', quantile(list.app.frames, 0.5), quantile(list.bare.frames, 0.5))
  tell('the slowest of twenty such frames', quantile(list.app.frames, 0.95), quantile(list.bare.frames, 0.95))
  tell('a signed request, there and back', signed, plain)
  tell('a signature', sign)

  console.log('\nFrames dropped:')
  const screens = { 'the bare list scrolls': list.bare.frames, 'the unit list scrolls': unitList, 'the map pans': map }
  for (const [what, frames = []] of Object.entries(screens))
    console.log(`${what.padEnd(40)}${String(dropped(frames)).padStart(7)} of ${frames.length}`)

  await browser.close()
  server.stop()
}

bench()
