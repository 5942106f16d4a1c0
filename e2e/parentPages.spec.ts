/*
 * Checks the pages for parents that the app hosts in frames: the pay centre, the course landing
 * pages and the list of topic courses. The tests open a route, work inside the hosted frame and
 * then look at the app around it. Most of them take over the page's clock, because loading limits
 * and the throttle on navigation depend on time. A frame that is hidden still lies under another
 * screen, while a frame that is gone has been closed, and the tests tell the two apart.
 */
import type { Page } from '@playwright/test'
import { demoLogin } from '../sandbox'
import { back, expect, hosted, passThrottle, show, stopClockIn, test } from './app'

/**
 * The second item of a recorded event is its name. The prefix is passed as an argument because the
 * function runs in the page, where the test's variables don't exist.
 */
const events = (page: Page, about: string) =>
  page.evaluate(
    (word) => window.phone.events.map(([, name]) => String(name)).filter((name) => name.startsWith(word)),
    about,
  )

test('the pay centre times out after 7 seconds, reloads on retry, and closes on the back key', async ({
  page,
  enter,
  sandbox,
}) => {
  let isAway = true
  // A route that is neither continued nor aborted leaves its request hanging, so it is the app's
  // own time limit that ends the wait. The flag is read anew for each request.
  await page.route('**/payCenter', (route) => (isAway ? undefined : route.continue()))
  await page.clock.install()
  await enter()
  // The clock has to stand still before the page opens, or real time would eat into the 7 seconds.
  await stopClockIn(page, 1000)
  await show(page, 'payCenter', { source: '我的' })
  await page.clock.runFor(1000)
  // Requests travel in real time even while the page's clock stands, so the test polls for this
  // one.
  await expect.poll(() => sandbox.requests()).toContain('PUT task/progress/id/template')
  const cover = page.getByRole('progressbar', { name: '加载中' })
  const failure = page.getByText('出了一点问题', { exact: true })
  // With the 1000 ms above, 6500 ms have now passed, which is below the limit. The next 1500 ms
  // make it 8000 and cross it.
  await page.clock.runFor(5500)
  await expect(cover).toBeVisible()
  await page.clock.runFor(1500)
  await expect(failure).toBeVisible()

  isAway = false
  await page.clock.resume()
  await page.getByRole('button', { name: '刷新' }).click()
  const shop = hosted(page, 'payCenter')
  await expect(shop.getByText('小狐狸，你好')).toBeVisible()
  await expect(cover).toBeHidden()
  // The comparison is exact: one failure, then the entry and the load of the retry, in this order.
  expect(await events(page, 'pay_')).toEqual(['pay_membership_loadfail', 'pay_ENTER', 'pay_membership_loaded'])

  await back(page)
  // The frame's element itself has to be gone, not merely covered.
  await expect(shop.owner()).toHaveCount(0)
  await expect(page.getByRole('tab').first()).toBeVisible()
})

test('a landing page learns of a login while it is open', async ({ page, open, baseURL }) => {
  await open()
  await page.getByRole('button', { name: '同意', exact: true }).click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await show(page, 'courseAdvView', { webUrl: `${baseURL}/course/trial` })
  const landing = hosted(page, 'course/trial')
  await expect(landing.getByRole('button', { name: '登录后报名' })).toBeVisible()
  await landing.getByText('孩子上几年级适合？').click()

  // One call may be dropped, so it is repeated until there are two phone fields: that of the login
  // screen below and that of the popup.
  await expect(async () => {
    await show(page, 'popuplogin')
    await expect(page.getByPlaceholder('请输入手机号')).toHaveCount(2, { timeout: 500 })
  }).toPass()
  // The popup comes later in the document, so `last()` picks its fields and not those of the
  // screen below.
  await page.getByPlaceholder('请输入手机号').last().fill(demoLogin.phone)
  await page.getByPlaceholder('请输入验证码').last().fill(demoLogin.code)
  await page.getByRole('checkbox').last().click()
  await page.getByRole('button', { name: '登录', exact: true }).last().click()
  await expect(landing.getByRole('button', { name: '立即报名' })).toBeVisible()
  // The page was not reloaded: the question is still expanded.
  await expect(landing.getByText('适合三年级')).toBeVisible()
})

test('returning from checkout without buying shows the trial offer', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  await show(page, 'courseAdvView1')
  const landing = hosted(page, 'course/formal')
  await expect(landing.getByRole('heading', { name: '画一画就懂了' })).toBeVisible()
  await passThrottle(page)
  await landing.getByRole('button', { name: '立即报名' }).click()
  // The landing page stays open beneath the checkout, which is what going back returns to.
  await expect(landing.owner()).toBeHidden()
  await back(page)
  await passThrottle(page)
  await page.getByRole('dialog').getByRole('button', { name: '立即报名' }).click()
  await expect(hosted(page, 'course/formal').last().getByText('五天数学思维体验课')).toBeVisible()
})

test('the list of topic courses brings its own header and opens a course', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  await show(page, 'coursePackList')
  const list = hosted(page, 'coursePackList')
  await expect(list.getByRole('button', { name: '小侦探学推理' })).toBeVisible()
  // The header is looked for after the list has appeared, as its absence would prove nothing on an
  // empty screen.
  await expect(page.getByRole('heading', { name: 'deza' })).toHaveCount(0)
  await passThrottle(page)
  await list.getByRole('button', { name: '小侦探学推理' }).click()
  await expect(list.owner()).toBeHidden()
  await back(page)
  await expect(list.owner()).toBeVisible()
})
