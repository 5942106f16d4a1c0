/*
 * Checks that an order at an outdated price isn't sold at once, but goes through at the next
 * press. `reprice` changes the very goods that the sandbox sells while the page still holds the
 * old price, and leaves its undo in `restorePrices` for `afterEach`. The app runs on a controlled
 * clock, which `pass` and `advanceTo` move on in small steps.
 */
import type { Page } from '@playwright/test'
import { formalCourses } from '../sandbox/content/courses'
import { newUserPackages } from '../sandbox/content/memberships'
import { button, expect, expectRoute, hosted, show, test, topRoute } from './app'

/** Runs the app's clock on, with time for the responses. */
async function pass(page: Page, seconds: number) {
  // Responses arrive in real time, which the app's clock doesn't govern. Five seconds therefore
  // take five steps with 50 ms of real waiting after each.
  for (let second = 0; second < seconds; second++) {
    await page.clock.runFor(1000)
    await page.waitForTimeout(50)
  }
}

/** Runs the app's clock on until this route is on top. */
const advanceTo = (page: Page, route: string) =>
  expect
    .poll(() => page.clock.runFor(500).then(() => topRoute(page)), { intervals: [100], timeout: 20_000 })
    .toBe(route)

/** Sets the price of these goods in fen. Returns a function that sets it back. */
function reprice<Goods extends { price: number }>(all: readonly Goods[], price: number) {
  // Remembered by position, so the list must keep its order until the undo.
  const before = all.map((one) => one.price)
  for (const one of all) one.price = price
  return () => {
    for (const [index, one] of all.entries()) one.price = before[index] ?? price
  }
}

/**
 * Does nothing at first, so that `afterEach` can call it even if a test fails before repricing.
 */
let restorePrices = () => {}

test.beforeEach(({ page }) => page.clock.install())
test.afterEach(() => restorePrices())

test('a course whose price has changed while its checkout was open is sold at the next press', async ({
  page,
  enter,
}) => {
  await enter()
  await show(page, 'courseAdvView1')
  await page.clock.runFor(600)
  await hosted(page, 'course/formal').getByRole('button', { name: '立即报名' }).click()
  await expect(page.getByText('应付金额：399元')).toBeVisible()
  await page.clock.runFor(600)
  // In fen: 29,900 is the 299元 expected below, in place of 399元.
  restorePrices = reprice(formalCourses, 29_900)
  await button(page, '确定支付').click()
  await pass(page, 5)
  await expectRoute(page, 'coursePay')
  await expect(page.getByText('应付金额：299元')).toBeVisible()

  await button(page, '确定支付').click()
  await advanceTo(page, 'coursePaySuccess')
})

test('the promotion page sells at the next press after the price of its package has changed', async ({
  page,
  enter,
}) => {
  await enter()
  await show(page, 'webContentActivity')
  const buy = hosted(page, 'activityPenny').getByRole('button', { name: '立即开通' })
  await expect(buy).toBeEnabled()
  await page.clock.runFor(600)
  restorePrices = reprice(newUserPackages, 2)
  await buy.click()
  await pass(page, 5)
  // The first press has sold nothing, so the same page is still on top.
  await expectRoute(page, 'webContentActivity')

  await buy.click()
  await advanceTo(page, 'paySuccess')
})
