import type { Page } from '@playwright/test'
import { demoLogin, otherFamily, type Sandbox } from '../sandbox'
import { back, button, expect, heading, requestCount, show, test } from './app'

const NEW_PHONE = '13911112222'

const row = (page: Page, name: string) => page.getByRole('button', { name })
const said = (page: Page, text: string) => expect(page.getByText(text, { exact: true })).toBeVisible()

test.beforeEach(({ page }) => page.clock.install())

async function showTitled(page: Page, route: string, name: string, params = {}) {
  await page.clock.runFor(500)
  await show(page, route, params)
  await expect(heading(page, name)).toBeInViewport()
  await page.clock.runFor(500)
}
const showLogins = (page: Page, source = 'userCenter') => showTitled(page, 'accountbind', '账号绑定', { source })

const useWeChatOf = (page: Page, code: string) =>
  page.evaluate((its) => {
    window.phone.weChat.code = its
  }, code)

async function fillIn(page: Page, phone: string, code: string) {
  await page.getByPlaceholder('手机号').fill(phone)
  await page.getByPlaceholder('请输入验证码').fill(code)
}

/** Enters the phone number, requests an SMS code and enters it. */
async function prove(page: Page, sandbox: Sandbox, phone: string) {
  await page.getByPlaceholder('手机号').fill(phone)
  await button(page, '发送验证码').dblclick()
  await expect(button(page, '60S')).toBeDisabled()
  await page.getByPlaceholder('请输入验证码').fill(sandbox.codeFor(phone) ?? '')
}

test('a WeChat user binds a phone number and returns to the screen that required it', async ({
  page,
  open,
  sandbox,
}) => {
  await open()
  await button(page, '同意').click()
  await page.getByRole('checkbox').click()
  await useWeChatOf(page, otherFamily)
  await button(page, '微信登录').click()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await showTitled(page, 'deleteAccount', '注销账号')
  await showLogins(page, '会员支付页')

  await row(page, '微信 小熊妈妈').click()
  await button(page, '解除绑定').click()
  await said(page, '先绑定其他登录方式，再来解绑吧')
  await button(page, '知道了').click()

  await row(page, '手机号 未绑定').click()
  await expect(heading(page, '绑定手机号')).toBeVisible()
  await fillIn(page, demoLogin.phone, demoLogin.code)
  await button(page, '确认绑定').click()
  await said(page, '此手机号已被绑定，请退出登录或更换手机号')

  await prove(page, sandbox, NEW_PHONE)
  await button(page, '确认绑定').dblclick()
  await said(page, '绑定成功！')
  await expect(heading(page, '注销账号')).toBeInViewport()
  await expect(heading(page, '账号绑定')).toHaveCount(0)
  expect(requestCount(sandbox, 'POST user/bind/phone')).toBe(2)
})

test('the phone number is changed, also when the user leaves before the automatic back navigation', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  await showLogins(page)
  await row(page, '手机号 138****0000').click()
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue('138****0000')
  await page.getByPlaceholder('请输入验证码').fill('111111')
  await button(page, '下一步').click()
  await said(page, '手机号校验失败:验证码错误')
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await button(page, '下一步').click()
  await said(page, '手机号校验成功')

  await prove(page, sandbox, NEW_PHONE)
  await button(page, '确认更改').click()
  await said(page, '手机号更换成功')
  await back(page)
  await expect(row(page, '手机号 139****2222')).toBeVisible()
  await page.clock.runFor(3000)
  await expect(heading(page, '账号绑定')).toBeInViewport()
})

test('WeChat is bound, also after a first attempt without a response, and unbound', async ({ page, enter }) => {
  await enter()
  await showLogins(page)
  await useWeChatOf(page, otherFamily)
  await row(page, '微信 未绑定').click()
  await said(page, '当前微信已绑定账号，换个试试吧')

  await useWeChatOf(page, 'weixin-fox')
  await page.evaluate(() => {
    window.phone.weChat.nextLogin = 'unanswered'
  })
  await row(page, '微信 未绑定').click()
  await row(page, '微信 未绑定').click()
  await said(page, '绑定成功！')
  await row(page, '微信 小熊妈妈').click()
  await button(page, '解除绑定').click()
  await said(page, '解除绑定成功！')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(row(page, '微信 未绑定')).toBeVisible()
})

test('after a lost response the screen shows what the server did', async ({ page, enter, sandbox }) => {
  await enter()
  await useWeChatOf(page, 'weixin-fox')
  await showLogins(page)
  await row(page, '微信 未绑定').click()
  sandbox.bend({ path: 'user/bind/wx', lost: true })
  await row(page, '微信 小熊妈妈').click()
  await button(page, '解除绑定').click()
  await expect(row(page, '微信 未绑定')).toBeVisible()
  await row(page, '微信 未绑定').click()
  await expect(row(page, '微信 小熊妈妈')).toBeVisible()
  await expect(page.getByText('您的网络断开了')).toHaveCount(0)

  await row(page, '手机号').click()
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await button(page, '下一步').click()
  await said(page, '手机号校验成功')
  sandbox.bend({ path: 'user/bind/phone', lost: true })
  await prove(page, sandbox, NEW_PHONE)
  await button(page, '确认更改').click()
  await said(page, '手机号更换成功')
  await back(page)
  await expect(row(page, '手机号 139****2222')).toBeVisible()

  await showTitled(page, 'deleteAccount', '注销账号')
  await button(page, '申请注销').click()
  await page.getByRole('textbox', { name: '注销声明' }).fill('我已了解风险并确定注销Tavrin账户')
  sandbox.bend({ path: 'auth/unsubscribe', lost: true, times: 1 })
  await button(page, '提交申请').click()
  await said(page, '您已申请账号注销')
  expect(requestCount(sandbox, 'POST auth/unsubscribe')).toBe(1)
})

test('a number that was bound as the line went is found once it is back', async ({ page, enter, sandbox }) => {
  await enter()
  await showLogins(page)
  await row(page, '手机号').click()
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await button(page, '下一步').click()
  await said(page, '手机号校验成功')
  sandbox.bend({ path: 'user/bind/phone', lost: true })
  sandbox.bend({ path: 'home/basic_data', status: 502 })
  await prove(page, sandbox, NEW_PHONE)
  await button(page, '确认更改').click()
  await said(page, '没有收到结果，没成功就再试一次')
  await expect(button(page, '确认更改')).toBeEnabled()
  sandbox.unbend()
  await page.clock.fastForward(30_000)
  await said(page, '手机号更换成功')
  await page.clock.runFor(2000)
  await expect(row(page, '手机号 139****2222')).toBeVisible()
  expect(requestCount(sandbox, 'POST user/bind/phone')).toBe(1)
})

test('each server error is shown to the user', async ({ page, enter, sandbox }) => {
  await enter()
  await showLogins(page)
  const refuse = async (name: string, code: number, text: string) => {
    sandbox.bend({ path: 'user/', status: 400, code, msg: '稍后再试' })
    await row(page, name).click()
    await said(page, text)
    sandbox.unbend()
  }
  await refuse('微信', 400, '绑定失败:稍后再试')
  await row(page, '微信').click()
  await row(page, '微信 小熊妈妈').click()
  await refuse('解除绑定', 400, '解除绑定失败：稍后再试')

  await row(page, '手机号').click()
  sandbox.bend({ path: 'auth/sms', status: 429, times: 1 })
  await button(page, '发送验证码').click()
  await said(page, '* 验证码已发送，请60s后再试吧')
  await expect(button(page, '重新获取')).toBeEnabled()
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await refuse('下一步', 4000068, '手机号校验失败')
  await button(page, '下一步').click()

  await fillIn(page, NEW_PHONE, '123456')
  await refuse('确认更改', 4000068, '手机号已经被绑定')
  await refuse('确认更改', 400, '手机号更换失败:稍后再试')
  await refuse('确认更改', 4000083, '请重新验证手机号')
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue('138****0000')
  await expect(page.getByPlaceholder('请输入验证码')).toHaveValue('')
})

test('account deletion is requested once, and only after the user accepts the declaration', async ({
  page,
  enter,
  sandbox,
}) => {
  const declaration = '我已了解风险并确定注销Tavrin账户'
  await enter()
  await showTitled(page, 'deleteAccount', '注销账号')
  await button(page, '申请注销').click()
  const field = page.getByRole('textbox', { name: '注销声明' })
  const submit = button(page, '提交申请')
  await field.fill(`${declaration} `)
  await expect(submit).toBeDisabled()
  await field.fill(declaration)

  sandbox.bend({ path: 'auth/unsubscribe', status: 400, msg: '稍后再试' })
  await submit.click()
  await said(page, '稍后再试')
  sandbox.unbend()
  const asked = requestCount(sandbox, 'POST auth/unsubscribe')
  await expect(field).toHaveValue(declaration)
  const request = page.waitForRequest('**/auth/unsubscribe')
  await submit.dblclick()
  expect((await request).postDataJSON()).toEqual({ unsubscribe_reason: ' ', declare: declaration })
  await said(page, '您已申请账号注销')
  expect(requestCount(sandbox, 'POST auth/unsubscribe')).toBe(asked + 1)

  await page.getByRole('button', { name: '返回' }).last().click()
  await expect(heading(page, '注销账号')).toHaveCount(0)
  await showTitled(page, 'deleteAccount', '注销账号')
  await said(page, '您已申请账号注销')
})
