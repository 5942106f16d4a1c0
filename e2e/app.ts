import { setTimeout as wait } from 'node:timers/promises'
import { test as base, expect, type Page } from '@playwright/test'
import { demoLogin, type Sandbox } from '../sandbox'
import { DAY, dateOf } from '../sandbox/accountState'
import { startServer } from '../scripts/server'
import { pressWhatStandsStill, standstill } from './clock'

export { expect }

type Server = Awaited<ReturnType<typeof startServer>>

type App = {
  /** This test's own sandbox: override responses, inspect requests, set its clock. */
  sandbox: Sandbox
  /** Starts the app on the fake phone that the query describes: `open('os=ios')`. Afterwards `window.phone` exists. */
  open: (query?: string) => Promise<void>
  /** Starts the app for the first time and logs in, by default to the demo account. */
  enter: (query?: string, login?: typeof demoLogin) => Promise<void>
}

/** A test that would start this close to the sandbox's midnight waits for it: tasks, lessons and seasons reset then. */
const MIDNIGHT_MARGIN = 2 * 60_000

async function homeSlidIn(page: Page) {
  await expect(page.getByRole('tablist').first()).toBeInViewport({ timeout: 40_000 })
  await standstill(page)
}

/** Collects the page's errors and console errors, except the browser's own logs of failed requests. */
export function faultsOf(page: Page) {
  const faults: string[] = []
  page.on('pageerror', (error) => faults.push(String(error)))
  page.on('console', (message) => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) faults.push(message.text())
  })
  return faults
}

/** Starts the app on the fake phone that the query describes. Afterwards `window.phone` exists. */
export async function openApp(page: Page, query = '') {
  await page.goto(`/?${query}`)
  await page.waitForFunction(() => document.getElementById('root')?.textContent)
}

/** Starts the app for the first time and logs in. */
export async function enterApp(page: Page, query?: string, login = demoLogin) {
  await openApp(page, query)
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await page.getByPlaceholder('请输入手机号').fill(login.phone)
  await page.getByPlaceholder('请输入验证码').fill(login.code)
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await homeSlidIn(page)
}

export const test = base.extend<App, { server: Server }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from the pattern what a fixture needs.
    async ({}, use) => {
      const server = await startServer()
      await use(server)
      server.stop()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.origin),
  sandbox: async ({ server }, use, testInfo) => {
    const toMidnight = Date.parse(`${dateOf(Date.now() + DAY)}T00:00:00+08:00`) - Date.now()
    if (toMidnight < MIDNIGHT_MARGIN) {
      testInfo.setTimeout(testInfo.timeout + toMidnight)
      await wait(toMidnight)
    }
    server.sandbox.reset()
    await use(server.sandbox)
  },
  /** Fails the test on any page error or console error. */
  page: async ({ page }, use) => {
    const faults = faultsOf(page)
    await pressWhatStandsStill(page)
    await use(page)
    expect(faults).toEqual([])
  },
  // Depends on the sandbox fixture so that every test starts with a clean sandbox.
  open: ({ page, sandbox: _ }, use) => use((query) => openApp(page, query)),
  enter: ({ page, sandbox: _ }, use) => use((query, login) => enterApp(page, query, login)),
})

/** A text must be the button's whole name; a pattern may match a part of it. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
/** What the user can see of this text: screens below the top one may show it too. */
export const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true })
export const tab = (page: Page, name: string) => page.getByRole('tab', { name })
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
export const topRoute = (page: Page) => page.evaluate(() => window.phone.topRoute())

/** The hosted page at `path`. Without one, the top screen's: screens below it and the game tab may have iframes too. */
export const hosted = (page: Page, path?: string) =>
  path ? page.frameLocator(`iframe[title*="${path}"]`) : page.locator('iframe').last().contentFrame()

export const isTablet = () => test.info().project.name === 'tablet'

/** A route is on top before its code has arrived. A test that left it at that moment would skip its effects. */
const screensLoaded = (page: Page) => expect(page.getByTestId('screen-loading')).toHaveCount(0)

/** Presses a root tab once the home has slid into place. */
export async function openTab(page: Page, name: string) {
  await homeSlidIn(page)
  await tab(page, name).click()
}

/** Presses Android's back key. */
export async function back(page: Page) {
  await screensLoaded(page)
  await page.evaluate(() => window.phone.back())
  await standstill(page)
}

/** `navigate` drops a second call within 500 ms. Needs an installed clock. */
export const passThrottle = (page: Page) => page.clock.fastForward(600)

/** Opens a route. `navigate` drops a call within 500 ms of the last one, so it is repeated until the route is on top. */
export async function show(page: Page, route: string, params = {}) {
  await screensLoaded(page)
  await page.waitForFunction(
    ([name, given]) => {
      if (window.phone.topRoute() !== name) window.phone.open(name, given)
      return window.phone.topRoute() === name
    },
    [route, params] as const,
    { polling: 100 },
  )
  await screensLoaded(page)
  await standstill(page)
}

export const expectRoute = (page: Page, route: string) => expect.poll(() => topRoute(page)).toBe(route)

/** How often the sandbox was asked: `requestCount(sandbox, 'GET task/all')`. */
export const requestCount = (sandbox: Sandbox, request: string) =>
  sandbox.requests().filter((one) => one === request).length

export const tapBackdrop = (page: Page) => page.mouse.click(2, 2)

/** Two taps in one turn of the script thread, before anything can render. */
export const tapTwice = (page: Page, name: string) =>
  button(page, name).evaluate((element: HTMLElement) => {
    element.click()
    element.click()
  })

export async function passParentCheck(page: Page) {
  const numbers = page.getByRole('dialog').getByRole('button', { name: /^\d+$/ })
  await expect(numbers).toHaveCount(3)
  for (const number of (await numbers.allTextContents()).map(Number).sort((a, b) => a - b)) {
    await button(page, String(number)).click()
  }
}

/** The properties of each analytics event of this name so far. */
export const eventsOf = (page: Page, event: string) =>
  page.evaluate((wanted) => window.phone.events.filter(([, name]) => name === wanted).map((call) => call[2]), event)

/** Pauses the installed clock `ms` from now. On a slow machine that moment may have passed already, so it retries. */
export const stopClockIn = (page: Page, ms: number) =>
  expect(async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + ms)).toPass()
