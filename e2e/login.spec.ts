import type { Page } from '@playwright/test'
import { demoLogin, memberLogin } from '../sandbox'
import { button, expect, isTablet, openTab, test } from './app'

const stored = (page: Page, key: string) => page.evaluate((name) => `app/${name}` in localStorage, key)

/** First launch: accepts the privacy consent and lands on the login screen for this device. */
async function startAnew(page: Page, open: (query?: string) => Promise<void>, query = '') {
  await open(query)
  await button(page, '同意').click()
}

async function fillIn(page: Page, phone: string, code: string) {
  await page.getByPlaceholder('请输入手机号').fill(phone)
  await page.getByPlaceholder('请输入验证码').fill(code)
}

async function expectNewAccount(page: Page) {
  await expect(page.getByPlaceholder('请输入手机号')).toHaveCount(0)
  await expect.poll(() => stored(page, 'firstLogin')).toBe(true)
  expect(await stored(page, 'haveSetGradeAndPubliser')).toBe(false)
}

test('a newcomer logs in with a code, sent after a check of what was typed', async ({ page, open, sandbox }) => {
  await startAnew(page, open)
  const ask = button(page, '获取验证码')
  await page.getByPlaceholder('请输入手机号').fill('139 1111-222')
  await expect(ask).toBeDisabled()
  await page.getByPlaceholder('请输入手机号').fill('139 1111-2222')
  await ask.click()
  await expect(page.getByRole('alert')).toHaveText('请阅读并同意使用协议及隐私政策')
  await page.getByRole('checkbox').click()
  await ask.dblclick()
  await expect(button(page, '60S')).toBeDisabled()
  expect(sandbox.requests().filter((one) => one.includes('sms_verification_code'))).toHaveLength(1)

  await page.getByPlaceholder('请输入验证码').fill(sandbox.codeFor('13911112222') ?? '')
  await button(page, '登录').click()
  await expectNewAccount(page)
})

test('an existing user sees the tabs, and is still logged in at the next start', async ({ page, open }) => {
  await startAnew(page, open)
  await fillIn(page, demoLogin.phone, demoLogin.code)
  await page.getByRole('checkbox').click()
  await button(page, '登录').click()
  await expect(page.getByRole('tab').first()).toBeInViewport()
  await open()
  await expect(page.getByRole('tab').first()).toBeVisible()
})

test('an account that fails to load at its login comes a moment later', async ({ page, open, sandbox }) => {
  await startAnew(page, open)
  await fillIn(page, memberLogin.phone, memberLogin.code)
  await page.getByRole('checkbox').click()
  for (const path of ['home/basic_data', 'vip/user_vip_info']) sandbox.bend({ path, status: 502, times: 1 })
  await button(page, '登录').click()
  await openTab(page, '我的')
  await expect(button(page, '小海豚，会员，修改昵称')).toBeVisible({ timeout: 5000 })
  await expect(button(page, '三年级 学生')).toBeVisible()
  await expect(page.getByText(/^36\d天 到期$/)).toBeVisible()
})

test('a newcomer logs in by WeChat', async ({ page, open }) => {
  await startAnew(page, open)
  await page.getByRole('checkbox').click()
  await button(page, '微信登录').click()
  await expectNewAccount(page)
})

test('a newcomer logs in with one tap through the carrier', async ({ page, open }) => {
  await startAnew(page, open, 'carrier')
  const carrier = page.getByRole('dialog', { name: '一键登录' })
  await carrier.getByRole('checkbox').click()
  await carrier.getByRole('button', { name: '本机号码一键登录' }).click()
  await expect(carrier).toHaveCount(0)
  await expectNewAccount(page)
})

test('on the maker’s tablet a child begins with one tap, and is known by name the next time', async ({
  page,
  open,
  sandbox,
}) => {
  test.skip(!isTablet())
  await startAnew(page, open, 'brand=DOVRL')
  await button(page, '开始学习').click()
  await expect(page.getByRole('alert')).toHaveText('请阅读并同意使用协议及隐私政策')
  await button(page, '换一个名字').click()
  await page.getByRole('checkbox').click()
  await button(page, '开始学习').click()
  await expectNewAccount(page)
  await expect.poll(() => stored(page, 'userName')).toBe(true)

  const name = await page.evaluate(() => JSON.parse(localStorage['app/userName']).data)
  sandbox.bend({ path: 'home', status: 403, code: 40302 })
  await open('brand=DOVRL')
  await expect(page.getByText(name, { exact: true })).toBeVisible()
  await expect(page.getByText('给自己起个名字吧')).toHaveCount(0)

  await button(page, '手机号登录').click()
  await button(page, '设备登录').click()
  await expect(button(page, '开始学习')).toBeVisible()
})

test('each login error is shown and does not block the next attempt', async ({ page, open, sandbox }) => {
  await startAnew(page, open)
  await page.getByRole('checkbox').click()
  await fillIn(page, demoLogin.phone, '111111')

  const refusals: [string, Parameters<typeof sandbox.bend>[0] | undefined, string][] = [
    ['登录', undefined, '验证码错误'],
    ['登录', { status: 400, msg: '账号已注销' }, '账号已注销'],
    ['登录', { status: 400, msg: 'Bad request' }, '未知错误,请重启重试'],
    ['登录', { away: true }, '网络不可用'],
    ['登录', { body: {} }, '登录失败'],
    ['获取验证码', { status: 429 }, '验证码已发送，请60s后再试吧'],
    ['重新获取', { status: 500 }, '验证码获取失败'],
    ['微信登录', { status: 400, msg: '微信授权已过期' }, '授权失败：微信授权已过期'],
  ]
  for (const [name, bend, text] of refusals) {
    if (bend) sandbox.bend(bend)
    await button(page, name).click()
    await expect(page.getByText(text, { exact: true })).toBeVisible()
    sandbox.unbend()
  }

  const answers = [
    ["phone.weChat.nextLogin = 'cancelled'", '您已取消认证！'],
    ["phone.weChat.nextLogin = 'failed'", '认证失败，请稍后再试吧～'],
    ['phone.weChat.isSupported = false', '您当前的微信版本暂不支持此功能'],
    ['phone.weChat.isInstalled = false', '未检测到微信客户端,如有疑问请联系客服'],
  ] as const
  for (const [change, text] of answers) {
    await page.evaluate(change)
    await button(page, '微信登录').click()
    await expect(page.getByText(text, { exact: true })).toBeVisible()
  }
})
