/*
 * Plays the race that runs in an iframe inside the app, and checks the ways into and out of it.
 * The helpers find the frame by its title, and solve works out each sum from the text on the
 * screen, so the test needs no list of questions. The first test moves an installed clock by hand
 * to get through the run. The others cover a failed load, a reload that hangs and the game on a
 * screen of its own.
 */
import type { Page } from '@playwright/test'
import { expect, openTab, show, test, topRoute } from './app'

const game = (page: Page) => page.frameLocator('iframe[title*="/game/"]')
const press = (page: Page, name: string) => game(page).getByRole('button', { name, exact: true }).click()

async function openGame(page: Page) {
  // A tab pressed while the login still slides away would be pressed twice.
  await expect(page.getByPlaceholder('请输入手机号')).toHaveCount(0)
  await page.getByRole('tab', { name: '数学游戏' }).click()
}

function solve(sum: string) {
  // Takes the first two numbers in the text, so 3×8 gives 24. A sum without × is taken as a
  // division: 24÷6 gives 4.
  const [a = 0, b = 0] = sum.match(/\d+/g)?.map(Number) ?? []
  return String(sum.includes('×') ? a * b : a / b)
}

test('a child runs a race, and gets to its prizes', async ({ page, enter, sandbox }) => {
  // Ten sums take their time on a busy machine.
  test.slow()
  await page.clock.install()
  // The test clock may run ahead of the server's, causing a re-signed retry: count only successful responses.
  const settled: boolean[] = []
  page.on('response', (answer) => {
    if (answer.url().endsWith('race/result/settle') && answer.ok()) settled.push(true)
  })
  await enter()
  // The game loads while the child is elsewhere.
  await page.evaluate(() => window.phone.open('information', {}))
  // This request shows that the game is already at work behind the other screen.
  await expect.poll(() => sandbox.requests()).toContain('GET race/record')
  await page.evaluate(() => window.phone.back())
  await openGame(page)
  await press(page, '开始赛跑')
  const sum = game(page).locator('#sum')
  for (let gate = 0; gate < 10; gate++) {
    await expect(sum).toContainText('?')
    const asked = (await sum.textContent()) ?? ''
    // The wait begins before the press, since a quick reply would otherwise be missed.
    const marked = page.waitForResponse('**/gameNextNew?*')
    await press(page, solve(asked))
    await marked
    // Moves on in steps of 400 ms until the text changes, so that the next round cannot read the
    // sum just answered.
    while ((await sum.textContent()) === asked) await page.clock.fastForward(400)
  }
  while (await sum.isVisible()) await page.clock.fastForward(400)
  await expect(game(page).getByText('答对 10 题')).toBeVisible()
  await expect(game(page).getByText('得到 3 颗星星，还有慢慢的奖牌！')).toBeVisible()
  // Checked once the result is on the screen: exactly one settlement may have succeeded for one
  // race.
  expect(settled).toHaveLength(1)

  await press(page, '去换奖品')
  await expect(page.getByRole('tab', { name: '赚奖品' })).toHaveAttribute('aria-selected', 'true')
})

test('a game that failed to load loads on retry', async ({ page, enter }) => {
  // Only the first matching request is aborted, so the retry gets through. The route is set before
  // entering because the game can load before its tab is opened.
  await page.route('**/game/zornelGo/**', (route) => route.abort(), { times: 1 })
  await enter()
  await openGame(page)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(game(page).getByRole('button', { name: '开始赛跑' })).toBeVisible()
})

test('on an iPhone, a reload that hangs in the middle of a race leaves the tab bar', async ({ page, enter }) => {
  await enter('os=ios')
  await openGame(page)
  await press(page, '开始赛跑')
  const bar = page.getByRole('tablist').first()
  await expect(bar).not.toBeInViewport()
  // An empty handler neither answers nor aborts, so the reload hangs. It is set only now, to let
  // the first load through.
  await page.route('**/game/zornelGo/**', () => {})
  const frame = page.frames().find((one) => one.url().includes('/game/'))
  // The page goes away with its own reload.
  await frame?.evaluate('app.command(3)').catch(() => {})
  await expect(page.getByRole('progressbar', { name: '加载进度' })).toBeVisible()
  // The tab bar went out of view for the race; pressing a tab proves that it is back and can be
  // used.
  await openTab(page, '首页')
  await expect(page.getByRole('tab', { name: '首页' })).toHaveAttribute('aria-selected', 'true')
})

test('the game that stands alone offers the grades itself', async ({ page, enter }) => {
  await enter()
  await show(page, 'gameCenter')
  // The game behind the tab may have a frame of its own in the document, so the last one is taken.
  await game(page).last().getByRole('button', { name: '换年级' }).click()
  const grades = page.getByRole('heading', { name: '选择你的年级' })
  await expect(grades).toBeInViewport()
  // One step back closes the choice of grades, and the game's screen has to stay open beneath it.
  await page.evaluate(() => window.phone.back())
  await expect(grades).toHaveCount(0)
  expect(await topRoute(page)).toBe('gameCenter')
})
