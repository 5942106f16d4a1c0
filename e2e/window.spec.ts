import type { Locator, Page } from '@playwright/test'
import { courseVideo } from '../sandbox/content/lessons'
import { memberLogin } from '../sandbox/people'
import { back, button, expect, hosted, isTablet, openTab, show, stopClockIn, tab, test } from './app'
import { press } from './practise'
import { dragSeekBar, expectPlaying, videoTime } from './video'

// With `?screen=`, the browser's window is one on such a device, which doesn't turn it for the app.
test.beforeEach(() => test.skip(isTablet(), 'Each test sets its own window.'))

const UPRIGHT = { width: 800, height: 1280 }
const SIDEWAYS = { width: 1280, height: 800 }
const HALF = { width: 640, height: 800 }

async function placeOf(target: Locator) {
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  return { x, y, width, height }
}

/** How the app lies in the window: its tab bar is as wide as the app, and at its bottom. */
async function placeOfApp(page: Page) {
  const { x, y, width, height } = await placeOf(page.getByRole('tablist').first())
  return [x, x + width, y + height].map(Math.round)
}

test('on a tablet that starts sideways the upright app stands whole, and works under the finger', async ({
  page,
  enter,
}) => {
  await page.clock.install()
  await page.setViewportSize(SIDEWAYS)
  await enter('screen=1280x800')
  expect(await placeOfApp(page)).toEqual([390, 890, 800])

  // Further taps of a quick finger are caught where it is.
  await stopClockIn(page, 1000)
  const { x, y, width, height } = await placeOf(button(page, /签到/))
  const finger = { x: x + width / 2, y: y + height / 2 }
  await page.touchscreen.tap(finger.x, finger.y)
  await page.clock.runFor(100)
  const cover = await page.evaluate((at) => {
    const { x, y, width, height } = document.elementFromPoint(at.x, at.y)?.getBoundingClientRect() ?? new DOMRect()
    return { x: x + width / 2, y: y + height / 2 }
  }, finger)
  expect(cover).toEqual(finger)
  await page.clock.resume()
  await expect(page.getByRole('dialog')).toBeInViewport({ ratio: 1 })
  await back(page)

  await openTab(page, '我的')
  await expect(tab(page, '我的')).toHaveAttribute('aria-selected', 'true')

  await show(page, 'knowledgeMap', { unitid: 3 })
  await button(page, '暂时不').click()
  const point = button(page, '三位数的连加')
  const start = await placeOf(point)
  await page.mouse.move(860, 790)
  await page.mouse.down()
  await page.mouse.move(760, 790, { steps: 10 })
  expect((await placeOf(point)).x).toBeCloseTo(start.x - 100, 0)
  await page.mouse.up()
})

test('what is open survives every turn of the window: a text, a practice and a video', async ({ page, enter }) => {
  await page.setViewportSize(UPRIGHT)
  await enter('screen=800x1280', memberLogin)
  expect(await placeOfApp(page)).toEqual([0, 800, 1280])

  await openTab(page, '我的')
  await button(page, /修改昵称/).click()
  const name = page.getByPlaceholder('请输入要修改的昵称')
  await name.fill('小海')
  await page.setViewportSize(SIDEWAYS)
  await expect(name).toBeFocused()
  await page.keyboard.type('狮')
  await expect(name).toHaveValue('小海狮')
  await button(page, '取消').click()

  await show(page, 'webContent', { zsd: '三位数的连加', grade: 3, updown: 1, publisher: 1, unitid: 3, practisetype: 0 })
  await press(page, '7')
  await page.setViewportSize(UPRIGHT)
  await press(page, '7')
  await page.setViewportSize(HALF)
  await expect(hosted(page).getByText('77', { exact: true })).toBeInViewport({ ratio: 1 })
  await page.evaluate(() => window.phone.closeScreens())

  const { url } = courseVideo('301-1', '凑成整十整百', new URL(page.url()).origin)
  await show(page, 'videoContent', { videourl: url })
  await expectPlaying(page)
  await dragSeekBar(page, 0.5)
  await expect.poll(() => videoTime(page)).toBeGreaterThan(30)
  await page.setViewportSize(SIDEWAYS)
  await expect.poll(() => placeOf(page.locator('video'))).toEqual({ x: 0, y: 0, ...SIDEWAYS })
  expect(await videoTime(page)).toBeGreaterThan(30)
  await expectPlaying(page)
})

test('a phone that starts sideways is an ordinary phone once it stands', async ({ page, open }) => {
  const upright = page.viewportSize() ?? UPRIGHT
  await open()
  const usual = await placeOf(button(page, '同意'))
  await page.setViewportSize({ width: upright.height, height: upright.width })
  await open(`screen=${upright.height}x${upright.width}`)
  await expect(button(page, '同意')).toBeInViewport({ ratio: 1 })
  await page.setViewportSize(upright)
  await expect.poll(() => placeOf(button(page, '同意'))).toEqual(usual)
})
