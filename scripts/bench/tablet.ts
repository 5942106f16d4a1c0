import type { Browser, BrowserContextOptions, Page } from '@playwright/test'
import { memberLogin, type Sandbox } from '../../sandbox'
import { sampleParams } from '../../src/testing/sampleParams'

/** CPU throttling factor that approximates a cheap tablet. */
export const SLOWER = Number(process.env.SLOWER ?? 6)

export type Stage = { browser: Browser; sandbox: Sandbox; origin: string }
type Options = { storageState?: BrowserContextOptions['storageState']; rate?: number }

/** A slow tablet with an empty cache. */
export async function newTablet(browser: Browser, { storageState, rate = SLOWER }: Options = {}) {
  const viewport = { width: 768, height: 1024 }
  const context = await browser.newContext({ viewport, hasTouch: true, isMobile: true, storageState })
  // tsx wraps named functions in this helper, also those that are sent to the page.
  await context.addInitScript('window.__name = (named) => named')
  const page = await context.newPage()
  page.setDefaultTimeout(120_000)
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate })
  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  /** The main thread's own time so far, in ms. */
  const cpuTime = async () => {
    const { metrics } = await devTools.send('Performance.getMetrics')
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN)
  }
  return { page, devTools, cpuTime, close: () => context.close() }
}
export type Tablet = Awaited<ReturnType<typeof newTablet>>

/** A section title from the server: it appears once the home tab's responses have arrived. */
export const HOME_TEXT = '五天数学思维体验课'

/** Logs in as the member, who can open every screen. Returns the storage state and sample params for each route. */
export async function logIn({ browser, sandbox, origin }: Stage) {
  const { page, close } = await newTablet(browser, { rate: 1 })
  await page.goto(origin)
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await page.getByPlaceholder('请输入手机号').fill(memberLogin.phone)
  await page.getByPlaceholder('请输入验证码').fill(memberLogin.code)
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await page.getByText(HOME_TEXT).first().waitFor()
  const token: string = await page.evaluate(() => JSON.parse(localStorage['secure/token']).data)
  const storageState = await page.context().storageState()
  await close()
  // The banner of a logged-in start would cover the home for some seconds.
  sandbox.bend({ path: 'py/course/coopen_banner', body: {} })
  return { storageState, params: await sampleParams({ sandbox, origin, token }) }
}
export type Member = Awaited<ReturnType<typeof logIn>>

export async function atHome({ browser, origin }: Stage, { storageState }: Member, rate?: number) {
  const tablet = await newTablet(browser, { storageState, rate })
  await tablet.page.goto(origin)
  await tablet.page.getByText(HOME_TEXT).first().waitFor()
  await rest(tablet.page, 3000)
  return tablet
}

/** Waits `ms`, and then until the JS thread is idle. */
export async function rest(page: Page, ms: number) {
  await page.waitForTimeout(ms)
  await page.evaluate(() => new Promise((done) => requestIdleCallback(done, { timeout: 5000 })))
}

/** Opens a route as `openScreen` does, and measures the main thread's CPU time as well. */
export async function timeScreen({ page, cpuTime }: Tablet, route: string, params?: object) {
  const before = await cpuTime()
  const ms = await openScreen(page, route, params)
  return { ms, cpu: (await cpuTime()) - before }
}

/** Opens a route and returns the ms until it has rendered without a spinner; NaN after 20 s. */
export const openScreen = (page: Page, route: string, params: object = {}) =>
  page.evaluate(
    async ([name, given]) => {
      // The navigator adds a full-size card after that of the screen below, which it hides from screen readers.
      const known = new Set(document.querySelectorAll('div'))
      // A landscape screen is turned, so its width spans the window's height.
      const isFullSize = (card: HTMLElement) => Math.max(card.offsetHeight, card.offsetWidth) >= innerHeight
      const newCard = () => {
        for (let below = document.querySelector('#root div[aria-hidden="true"]'); below; below = below.parentElement) {
          const last = below.parentElement?.lastElementChild
          if (last instanceof HTMLDivElement && !known.has(last) && isFullSize(last)) return last
        }
        return undefined
      }
      const isDrawn = (card: Element) =>
        (card.textContent || card.querySelector('iframe, video')) && !card.querySelector('[aria-label="加载中"]')
      const start = performance.now()
      window.phone.open(name, { ...given })
      while (performance.now() - start < 20_000) {
        await new Promise(requestAnimationFrame)
        const card = newCard()
        if (!card || !isDrawn(card)) continue
        // A timer set in an animation frame fires once that frame is painted.
        await new Promise((done) => setTimeout(done))
        return performance.now() - start
      }
      return Number.NaN
    },
    [route, params] as const,
  )

/** Returns to the first screen, and waits out the transition and the throttle of `navigate`. */
export async function closeScreens(page: Page) {
  await page.evaluate(() => window.phone.closeScreens())
  await rest(page, 600)
}
