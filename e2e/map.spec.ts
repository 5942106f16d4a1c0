import type { Page } from '@playwright/test'
import { back, button, expect, show, test } from './app'
import { handIn, member } from './practise'

/** Waits out the navigation throttle, which treats calls within 500 ms as one tap. */
const halfASecond = (page: Page) => page.evaluate(() => new Promise((done) => setTimeout(done, 500)))

/** Opens the map of 加与减, which has four points. */
async function openMap(page: Page) {
  await show(page, 'knowledgeMap', { unitid: 3 })
  await halfASecond(page)
  await expect(button(page, '开启学习')).toBeVisible()
}

/** Dismisses the practice invitation shown on first launch. */
async function decline(page: Page) {
  await button(page, '暂时不').click()
  await expect(page.getByRole('dialog')).toBeHidden()
}

/** Drags the map sideways, from and to these parts of the screen's width. */
async function drag(page: Page, from: number, to: number) {
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 }
  await page.mouse.move(from * width, height - 20)
  await page.mouse.down()
  await page.mouse.move(to * width, height - 20, { steps: 10 })
  await page.mouse.up()
}

test('dragging pans the map up to its edges', async ({ page, enter }) => {
  await enter()
  await openMap(page)
  await decline(page)
  const left = async () => (await button(page, '三位数的连加').boundingBox())?.x ?? Number.NaN
  const width = page.viewportSize()?.width ?? 0

  const start = await left()
  await drag(page, 0.9, 0.4)
  const moved = start - (await left())
  expect(moved).toBeCloseTo(width / 2, 0)
  await drag(page, 0.1, 0.9)
  expect(await left()).toBe(start)
  for (let times = 0; times < 6; times++) await drag(page, 0.95, 0.05)
  const end = await left()
  await drag(page, 0.9, 0.5)
  expect(await left()).toBe(end)
})

test('a thumb on the glass doesn’t turn a swipe round, nor if it lifts first', async ({ page, enter }) => {
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 }
  const screen = await page.context().newCDPSession(page)
  const swipeLeft = async (y: number, thumbLifts: boolean) => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', id: number, share: number) =>
      screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ id, x: share * width, y }] })
    await touch('touchStart', 1, 0.05)
    await touch('touchStart', 2, 0.9)
    if (thumbLifts) await touch('touchEnd', 1, 0.05)
    for (const share of [0.8, 0.7, 0.6, 0.5, 0.4]) await touch('touchMove', 2, share)
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  await enter()
  for (const [route, params] of [['unitListNew', {}] as const, ['advanceClass1', { course_pack_id: 201 }] as const]) {
    await show(page, route, params)
    const tabs = page.getByRole('tab')
    await tabs.first().click()
    for (const [index, thumbLifts] of [false, true].entries()) {
      await swipeLeft(height / 2, thumbLifts)
      await expect(tabs.nth(index + 1)).toHaveAttribute('aria-selected', 'true')
    }
  }

  await openMap(page)
  await decline(page)
  const left = async () => (await button(page, '三位数的连加').boundingBox())?.x ?? Number.NaN
  for (const thumbLifts of [false, true]) {
    const start = await left()
    await swipeLeft(height - 20, thumbLifts)
    await expect.poll(left).toBeLessThan(start)
  }
})

test('after a practice the map shows how far the child has come', async ({ page, enter }) => {
  await enter()
  await openMap(page)
  await decline(page)
  const marker = page.getByText('练到这了~')
  await expect(marker).toBeHidden()
  await handIn(page, () => button(page, '三位数的连加').click())
  await back(page)
  await expect(page).toHaveTitle('knowledgeMap')
  await expect(marker).toBeInViewport({ ratio: 1 })
  await expect(page.getByRole('img', { name: '4颗星' })).toBeInViewport()

  await button(page, '开启学习').click()
  await button(page, '查看报告').click()
  await expect(page).toHaveTitle('unitPractiseReport')
  await back(page)

  // Dragged away, the point comes back once it was practised again.
  await drag(page, 0.95, 0.05)
  await expect(marker).not.toBeInViewport()
  await button(page, '开启学习').click()
  await handIn(page, () => button(page, '重新挑战').click())
  await back(page)
  await expect(marker).toBeInViewport({ ratio: 1 })
})

test('from the fourth point on, the map is for members', async ({ page, enter, sandbox }) => {
  await enter()
  await openMap(page)
  await decline(page)
  await button(page, '里程表里的减法 未解锁').click()
  await button(page, '暂不解锁').click()
  await button(page, '里程表里的减法 未解锁').click()
  await button(page, '去看看').click()
  await expect(page).toHaveTitle('payCenter')

  sandbox.bend(member)
  await page.reload()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await openMap(page)
  await button(page, '里程表里的减法').click()
  await expect(page).toHaveTitle('webContent')
})

test('a map whose points fail to load can be retried, and does without broken points', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  const path = 'ai/semester_knowledge_progress'
  sandbox.bend({ path, status: 500 })
  await show(page, 'knowledgeMap', { unitid: 2 })
  await decline(page)
  await expect(page.getByText('网络开小差了').last()).toBeVisible()
  await expect(button(page, '开启学习')).toHaveCount(0)

  sandbox.unbend()
  sandbox.bend({ path, body: { data: { units: [null, { unitid: 2, zsds: [null, { name: '看一看' }] }] } } })
  await button(page, '刷新').last().click()
  await button(page, '看一看').click()
  await expect(page).toHaveTitle('webContent')
  await expect(page.locator('iframe').last()).toHaveAttribute('title', /unitid=2/)
})

test('a lock sends a visitor to the login', async ({ page, open }) => {
  await page.clock.install()
  await open()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await openMap(page)
  await page.clock.fastForward(5000)
  await button(page, /未解锁/)
    .first()
    .click()
  await expect(page).toHaveTitle('login')
})

test('the highest medal is celebrated once', async ({ page, enter, sandbox }) => {
  const path = 'ai/exercise_info_summary'
  const done = (finish_num: number) => {
    const half = { finish_num, zsd_num: 15 }
    return { data: { practiceinfo: half, expandinfo: half } }
  }
  sandbox.bend({ path, body: done(14), times: 1 })
  sandbox.bend({ path, body: done(15) })
  const checked = (times: number) =>
    expect
      .poll(() => sandbox.requests().filter((one) => one === 'GET medal/medal_rank_list').length)
      .toBeGreaterThanOrEqual(times)

  await enter()
  await openMap(page)
  await decline(page)
  await checked(1)
  await back(page)
  await openMap(page)
  await expect(page.getByRole('dialog')).toContainText('恭喜晋级为数学小院士')
  await page.mouse.click(20, 20)
  await expect(page.getByRole('dialog')).toBeHidden()

  await back(page)
  await openMap(page)
  await checked(3)
  await page.waitForLoadState('networkidle')
  await expect(page.getByRole('dialog')).toBeHidden()
})
