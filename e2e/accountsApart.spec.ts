import type { Page } from '@playwright/test'
import { demoLogin, memberLogin, type Sandbox } from '../sandbox'
import { back, button, expect, expectRoute, heading, isTablet, openTab, requestCount, test } from './app'

test.beforeEach(() => test.skip(!isTablet(), 'Only the maker’s tablet keeps screens open under its login.'))

async function logInByPhone(page: Page, login: typeof demoLogin) {
  await button(page, '手机号登录').click()
  await page.getByPlaceholder('请输入手机号').fill(login.phone)
  await page.getByPlaceholder('请输入验证码').fill(login.code)
  await page.getByRole('checkbox').last().click()
  await button(page, '登录').last().click()
}

/** The server ends the login just as a screen opens, well within the throttle of `navigate`. */
async function loseLoginOn(page: Page, sandbox: Sandbox, route: string, path: string) {
  // Past the quiet window of the last log-out.
  await page.evaluate(() => {
    const now = performance.now.bind(performance)
    performance.now = () => now() + 5000
  })
  sandbox.bend({ path, status: 403, code: 40302, times: 1 })
  await page.waitForFunction((name) => {
    if (window.phone.topRoute() === 'index') window.phone.open(name, {})
    return window.phone.topRoute() !== 'index'
  }, route)
  await expectRoute(page, 'deviceLogin')
}

test('after a forced log-out the same account finds its screens, another starts afresh', async ({
  page,
  open,
  sandbox,
}) => {
  await open('brand=DOVRL')
  await button(page, '同意').click()
  await logInByPhone(page, demoLogin)
  await expectRoute(page, 'index')

  await loseLoginOn(page, sandbox, 'accountbind', 'user/account')
  expect(await page.evaluate(() => [window.phone.pushAlias, window.phone.crashUser])).toEqual(['', undefined])
  await logInByPhone(page, demoLogin)
  await expectRoute(page, 'accountbind')

  await back(page)
  await loseLoginOn(page, sandbox, 'payCenter', 'task/progress')
  const framesAsked = requestCount(sandbox, 'GET user/user_avatar_frame')
  await logInByPhone(page, memberLogin)
  await expectRoute(page, 'index')
  await openTab(page, '我的')
  await expect(heading(page, '小海豚')).toBeVisible()
  await expect(page.getByText('小狐狸', { exact: true })).toHaveCount(0)
  expect(requestCount(sandbox, 'GET user/user_avatar_frame')).toBeGreaterThan(framesAsked)
})

test('a login that is lost during an exchange takes its confirmation along', async ({ page, open, sandbox }) => {
  await open('brand=DOVRL')
  await button(page, '同意').click()
  await logInByPhone(page, memberLogin)
  await openTab(page, '赚奖品')
  await page.route('**/starlight_mall/goods/14*', () => {})
  await page.getByRole('group', { name: '彩虹风筝' }).getByRole('button').click()
  await button(page, '确认兑换').click()
  await expect(button(page, '取消')).toBeDisabled()
  await loseLoginOn(page, sandbox, 'accountbind', 'user/account')
  await expect(button(page, '确认兑换')).toHaveCount(0)
})
