import type { Locator, Page } from '@playwright/test'
import { expect, stopClockIn, test } from './app'

/** Swipes across a control through the given points (fractions of its width), then releases. */
async function swipe(page: Page, control: Locator, ...way: number[]) {
  await control.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', share: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + width * share, y: y + height / 2 }] })
  let [from = 0, ...places] = way
  await touch('touchStart', from)
  for (const to of places) {
    for (let step = 1; step <= 10; step++) await touch('touchMove', from + ((to - from) * step) / 10)
    from = to
  }
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test.beforeEach(async ({ page, open }) => {
  await page.clock.install()
  await open('gallery')
  // Carousels can't be swiped until the app is idle.
  await expect(page.getByTestId('still-carousel')).toHaveCount(0)
})

test('a carousel auto-advances, also after a drag that returns to its start', async ({ page }) => {
  const carousel = page.getByRole('group', { name: '自动轮播' })
  const banners = ['口算小火箭', '分数披萨店', '单元挑战赛']
  const expectBanner = (index: number) => expect(carousel.getByRole('button')).toContainText(banners[index % 3] ?? '')

  // Pause the clock: only `runFor` advances it now. The jump triggers a page turn, so let that settle.
  await stopClockIn(page, 5000)
  await page.clock.runFor(1000)
  const shown = await carousel.getByRole('button').innerText()
  const first = banners.findIndex((banner) => shown.includes(banner))
  for (const turns of [1, 2, 3]) {
    await page.clock.runFor(3000)
    await expectBanner(first + turns)
  }

  // Linger at the start point: a fast return would count as a swipe to the previous page.
  await swipe(page, carousel, 0.5, 0.3, 0.5, 0.49, 0.5)
  await page.clock.runFor(1000)
  await expect(page.getByText(`滑到第${first + 1}页`)).toBeVisible()
  await expectBanner(first)
  await page.clock.runFor(3000)
  await expectBanner(first + 1)
})

test('a swipe wraps a carousel around its ends without triggering a press', async ({ page }) => {
  const carousel = page.getByRole('group', { name: '手动循环' })
  const banner = carousel.getByRole('button')
  await swipe(page, carousel, 0.2, 0.9)
  await expect(banner).toContainText('分数披萨店')
  await expect(banner).toBeInViewport({ ratio: 0.99 })

  const { x, y, width } = (await carousel.boundingBox()) ?? { x: 0, y: 0, width: 0 }
  await page.mouse.move(x + width * 0.9, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + width * 0.2, y + 20, { steps: 10 })
  await page.mouse.up()
  await expect(banner).toContainText('口算小火箭')
  await expect(page.getByText('打开了')).toBeHidden()
  await banner.click()
  await expect(page.getByText('打开了“口算小火箭”')).toBeVisible()
})

test('a row of cards snaps to a card', async ({ page }) => {
  const cards = page.getByRole('group', { name: '课程卡片' })
  const left = async (name: string) => (await cards.getByRole('button', { name }).boundingBox())?.x
  const start = await left('图形王国')
  await swipe(page, cards, 0.9, 0.2)
  await expect
    .poll(async () => [await left('珠算启蒙'), await left('时间管理员'), await left('立体迷宫')])
    .toContain(start)
})

test('the pager follows swipes and titles', async ({ page }) => {
  const pager = page.getByRole('group', { name: '单元' })
  const expectUnit = async (unit: string, point: string) => {
    await expect(pager.getByRole('tab', { selected: true })).toContainText(unit)
    // Pressing a title may have scrolled the page.
    await pager.scrollIntoViewIfNeeded()
    await expect(pager.getByText(point)).toBeInViewport({ ratio: 1 })
  }
  await swipe(page, pager, 0.8, 0.2)
  await expectUnit('第三单元', '毫米的认识')
  // The first swipe is too short to turn the page, so the second lands on unit four.
  await swipe(page, pager, 0.5, 0.47)
  await swipe(page, pager, 0.8, 0.2)
  await expectUnit('第四单元', '几倍是多少')
  await pager.getByRole('tab', { name: '第八单元' }).click()
  await expectUnit('第八单元', '集合图')
  // Swiping past the last page does nothing.
  await swipe(page, pager, 0.8, 0.2)
  await swipe(page, pager, 0.2, 0.8)
  await expectUnit('第七单元', '几分之一')
})

test('a list loads more at its end, survives a failure, and shows an end marker', async ({ page }) => {
  const list = page.getByRole('group', { name: '数学故事' })
  const stories = list.getByText(/^\d+\. /)
  const toTheEnd = () => stories.last().scrollIntoViewIfNeeded()
  await toTheEnd()
  await expect(page.getByText('12个故事，加载了1次')).toBeVisible()
  await expect(list.getByRole('progressbar')).toBeHidden()

  await toTheEnd()
  await expect(list.getByRole('progressbar')).toBeAttached()
  await expect(list.getByRole('progressbar')).toBeHidden()
  await expect(page.getByText('12个故事，加载了2次')).toBeVisible()

  await stories.first().scrollIntoViewIfNeeded()
  await toTheEnd()
  await expect(page.getByText('18个故事，加载了3次')).toBeVisible()
  await toTheEnd()
  await expect(list.getByText('我是有底线哒～')).toBeVisible()
})

test('a closed sheet soon stops blocking taps, and stays open if reopened while closing', async ({ page }) => {
  const month = page.getByRole('button', { name: '日期选择' })
  const sheet = page.getByRole('dialog')
  const close = () => sheet.getByRole('button', { name: '取消' }).click()
  await month.click()
  await stopClockIn(page, 5000)
  await close()
  await page.clock.runFor(200)
  await month.dispatchEvent('click')
  await page.clock.runFor(2000)
  await close()
  await page.clock.runFor(600)
  await expect(sheet).toBeHidden()
})
