/*
 * Drives the user tab and the screens reached from it in a browser: the picture and its frame,
 * notices, log-out, redeem codes, the switch of environment and the help pages. A test enters the
 * app, presses what a user would press, and judges by the route on top, the texts shown and what
 * `window.phone` has recorded. Faults come from `sandbox.bend`, which has to be set before the
 * press whose request it should catch. Since presses in quick succession are dropped, tests retry
 * with `pressFor` or move the app's time ahead before the next press.
 */
import type { Page } from '@playwright/test'
import { demoLogin, memberLogin } from '../sandbox'
import { encode } from '../src/animations/generator/png'
import {
  back,
  button,
  expect,
  expectRoute,
  heading,
  hosted,
  openTab,
  passParentCheck,
  requestCount,
  show,
  tapTwice,
  test,
} from './app'
import { pressFor } from './practise'

/**
 * Shifts the page's `performance.now` by five seconds, so that code comparing its readings
 * believes the time has passed. Timers aren't hurried. Calls add up, as a second one wraps the
 * function that is already shifted, and a newly loaded document starts without the shift.
 */
const skipAhead = (page: Page) =>
  page.evaluate(() => {
    // Taken before the replacement, or the new function would call itself without end. Bound,
    // because browsers refuse `now` without its `performance` object.
    const now = performance.now.bind(performance)
    performance.now = () => now() + 5000
  })

/**
 * Needs the login page on top with a single checkbox, since a click on a locator that matches
 * several elements fails. It returns after the press, not after the login, so callers wait for
 * something that the login brings.
 */
async function logInAsDemo(page: Page) {
  await page.getByPlaceholder('请输入手机号').fill(demoLogin.phone)
  await page.getByPlaceholder('请输入验证码').fill(demoLogin.code)
  await page.getByRole('checkbox').click()
  // Several buttons may match this name; the last in the document is the one that submits the
  // form.
  await button(page, '登录').last().click()
}

/**
 * Chooses a picture from the album that is made in memory. It is 120 wide and 80 high, so that
 * cropping to a square leaves a size that can be told from the original: 80 by 80.
 */
async function pickWidePhoto(page: Page) {
  // Four numbers for each of the 9600 pixels, all of one opaque orange.
  const pixels = Array.from({ length: 120 * 80 }).flatMap(() => [255, 120, 0, 255])
  const buffer = encode(pixels, { w: 120, h: 80, svg: '', colours: 2 })
  await button(page, '换头像').click()
  // The wait begins before the press that opens the chooser, as an event that fires earlier would
  // be missed.
  const chooser = page.waitForEvent('filechooser')
  await button(page, '从相册选择').click()
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer })
}

test('each entry of the user tab leads to its screen', async ({ page, enter }) => {
  test.slow()
  await enter()
  await openTab(page, '我的')
  for (const [name, route] of [
    ['GO', 'payCenter'],
    ['帮忙助力', 'vipHelpActivity'],
    ['我的课程', 'myAdvanceClass'],
    ['我的订单', 'starOrder'],
    ['优惠券', 'couponList'],
    ['账号绑定', 'accountbind'],
    ['问题反馈', 'webContent'],
    ['添加客服', 'feedBack'],
    ['关于我们', 'information'],
  ] as const) {
    // The entries follow each other quickly, so a plain click could be dropped. `pressFor` presses
    // again until the route has changed.
    await pressFor(page, name, route)
    // Closes what the entry opened, so that the next one is pressed from the tab again.
    await page.evaluate(() => window.phone.closeScreens())
    await expectRoute(page, 'index')
  }

  await button(page, '关注公众号').click()
  // This entry opens no route but a mini program of WeChat, so the last call recorded by the phone
  // is compared. It is polled because the call may follow the click with a delay.
  await expect
    .poll(() => page.evaluate(() => window.phone.weChat.calls.at(-1)))
    .toMatchObject(['openMiniProgram', { path: 'pages/officialAccount/officialAccount', miniProgramType: 0 }])
  await button(page, '版本更新').click()
  await expect(page.getByText('已经是最新版')).toBeVisible()
})

test('during App Store review, a visitor’s user tab asks for a parent or a login', async ({ page, open, sandbox }) => {
  // Installed before the app opens, so that its timers and clocks run on the controlled time from
  // the start.
  await page.clock.install()
  sandbox.bend({ path: 'vip/ios/verify', body: { flag: true } })
  await open('os=ios')
  await button(page, '同意').click()
  await expectRoute(page, 'login')
  await show(page, 'index', { loginOut: true })
  await openTab(page, '我的')
  await expect(page.getByText('登录即可保存学习成果!')).toBeVisible()
  await expect(button(page, /退出登录|优惠券|版本更新/)).toHaveCount(0)

  // Closing the parent check must leave the visitor on the tab, without opening the entry's
  // screen.
  for (const name of ['GO', '帮忙助力', '问题反馈']) {
    await button(page, name).click()
    await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
    await expectRoute(page, 'index')
  }
  // Goes past the time in which a further press is dropped, without waiting for it in real time.
  await page.clock.fastForward(5000)
  await button(page, '添加客服').click()
  await passParentCheck(page)
  await expectRoute(page, 'feedBack')
  await back(page)
  await page.clock.fastForward(5000)
  await button(page, '账号绑定').click()
  await expectRoute(page, 'login')
})

test('a photo is cropped, uploaded and worn with a frame, also after a restart', async ({
  page,
  enter,
  open,
  sandbox,
}) => {
  test.slow()
  await enter('', memberLogin)
  await openTab(page, '我的')
  await pressFor(page, '更换头像', 'changeAvatar')

  // Three picks meet three outcomes. The upload of the first is refused, the second is uploaded
  // but the answer to the change of avatar is lost, and the third goes through. `times: 1` lets
  // each fault hit one request.
  sandbox.bend({ path: '/ask/avatar', status: 500, times: 1 })
  await pickWidePhoto(page)
  await expect(page.getByText('上传失败')).toBeVisible()
  sandbox.bend({ path: 'user/change_user_avatar', lost: true, times: 1 })
  await pickWidePhoto(page)
  await expect(page.getByText('没有收到结果')).toBeVisible()
  // The change did reach the account although its answer was lost, so the sheet's button already
  // shows the uploaded picture.
  await expect(button(page, '换头像').locator('img[src*="-avatar-"][src$=".jpg"]')).toBeVisible()
  await pickWidePhoto(page)
  await expect(page.getByText('更换成功')).toBeVisible()
  await page.getByRole('radio', { name: '头像2' }).click()
  // The first digit can't be 0, so a frame with no days left would fail here.
  await expect(page.getByText(/^有效期：[1-9]\d*天$/)).toBeVisible()
  await button(page, '保存设置').click()
  await expect(page.getByRole('radio', { name: '头像2' })).toContainText('使用中')

  await back(page)
  const avatar = button(page, '更换头像')
  await expect(avatar.locator('img[src*="avatar-frame-vip-red"]')).toBeVisible()
  // Right after the change the picture may come from local data, as a blob or a data URL, rather
  // than from the server.
  await expect(avatar.locator('img[src^="blob:"], img[src^="data:image/jpeg"]')).toBeVisible()

  sandbox.bend({ path: 'py/course/coopen_banner', body: {} })
  await open()
  await openTab(page, '我的')
  const stored = avatar.locator('img[src*="-avatar-"][src$=".jpg"]')
  // After the restart the picture is loaded from its stored address. Its natural size is 0 by 0
  // until then, hence the poll. The 120 by 80 photo must have become 80 by 80.
  await expect
    .poll(() => stored.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]))
    .toEqual([80, 80])
  await expect(page.getByText('点我换头像')).toHaveCount(0)
})

test('a refused permission keeps the sheet open, and a locked frame leads to the pay centre', async ({
  page,
  enter,
}) => {
  await enter('systemVersion=12')
  await show(page, 'changeAvatar')
  await page.evaluate(() => {
    window.phone.permissions.storage = 'denied'
  })
  await button(page, '换头像').click()
  await tapTwice(page, '拍照')
  // Two taps lead to one question for the permission. That the sheet is still open shows in the
  // next step, which presses its cancel button.
  expect(await page.evaluate(() => window.phone.askedPermissions)).toEqual(['storage'])
  await button(page, '取消').click()

  await page.getByRole('radio', { name: '头像3' }).click()
  await expect(page.getByText('未激活', { exact: true }).filter({ visible: true })).toBeVisible()
  // The locked frame was chosen just before. It has to survive the visits to the pay centre and
  // the code page, because it is saved below without being chosen again.
  await pressFor(page, '前往获得', 'payCenter')

  // The frame stays chosen while the list is reloaded.
  await show(page, 'redeemCode')
  await page.getByPlaceholder('输入兑换码').fill('TAVRIN365')
  await button(page, '提交').click()
  await expect(page.getByText('兑换成功')).toBeVisible()
  // Once from the code page to the pay centre, and once more to the avatar page.
  await back(page)
  await back(page)
  await button(page, '保存设置').click()
  await expect(page.getByRole('radio', { name: '头像3' })).toContainText('使用中')
})

test('notices are counted, read and followed', async ({ page, enter, sandbox }) => {
  await enter()
  // Fails each load of the list until `unbend`, so the page must offer a refresh instead of an
  // empty list.
  sandbox.bend({ path: 'inform_center/all', status: 500 })
  await show(page, 'noticeCenter')
  await expect(button(page, '刷新')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  const dots = page.getByRole('img', { name: '未读' })
  const title = heading(page, '通知中心').locator('..')
  await expect(dots).toHaveCount(3)
  await expect(button(page, /题库更新完成/)).toContainText('已过期')
  await page.evaluate(() => window.phone.pushArrives())
  // Three unread notices plus the push that has just arrived make 4, without a reload of the list.
  await expect(title).toHaveText('通知中心4')

  await pressFor(page, /你的专属客服来啦/, 'noticeFeedBack')
  await expect(button(page, '点击添加专属客服')).toBeVisible()
  await back(page)
  await expect(dots).toHaveCount(2)
  // Reading one notice lowers both counts: the dots from 3 to 2, the title from 4 to 3.
  await expect(title).toHaveText('通知中心3')

  await pressFor(page, /Pindo邀你来挑战/, 'noticeDetail')
  await pressFor(page, '参与挑战', 'index')
  await expect(page.locator('iframe[title*="/game/"]')).toBeInViewport()
  await show(page, 'noticeCenter')
  // The list has been opened anew. Three unread notices less the two read leave 1; the one added
  // by the push is no longer in the count.
  await expect(title).toHaveText('通知中心1')
  await pressFor(page, /做任务，赚星光/, 'taskCenter')
})

for (const isOnline of [true, false]) {
  test(`a log-out whose request ${isOnline ? 'succeeds' : 'fails'} leaves nothing of the account`, async ({
    page,
    enter,
    sandbox,
  }) => {
    // Gathers the tokens of requests sent after the log-out was answered, to compare them with the
    // token that it ended.
    const tokens: (string | undefined)[] = []
    await enter('', memberLogin)
    await openTab(page, '我的')
    await expect(button(page, '延长资格')).toBeVisible()
    // Past the quiet window of the login page that the start opened.
    await skipAhead(page)
    // Slow, so that the requests of the tabs that are still mounting have left before it is answered.
    sandbox.bend({ path: 'auth/logout', delay: 2000, status: isOnline ? undefined : 500 })
    // The listener is attached when the answer arrives and not before, since earlier requests
    // rightly carry the old token. The wait itself must start before the press.
    const logOut = page.waitForResponse('**/auth/logout').then((response) => {
      page.on('request', (request) => tokens.push(request.headers()['z-r-token']))
      return response.request()
    })
    await button(page, '退出登录').click()
    const endedToken = (await logOut).headers()['z-r-token']
    await expectRoute(page, 'login')
    // An empty alias shows that the phone is no longer registered for pushes to the account.
    expect(await page.evaluate(() => window.phone.pushAlias)).toBe('')

    // A different account without a membership logs in on the same page, so a nickname or a
    // membership kept from the former one would show.
    await logInAsDemo(page)
    await openTab(page, '我的')
    await expect(button(page, '小狐狸，非会员，修改昵称')).toBeVisible()
    await expect(button(page, '激活资格')).toBeVisible()
    await expect(page.getByText('小海豚', { exact: true })).toHaveCount(0)
    expect(tokens).not.toContain(endedToken)
  })
}

test('a redeemed code shows as a membership, also after a lost response', async ({ page, enter, sandbox }) => {
  await enter()
  await openTab(page, '我的')
  await show(page, 'redeemCode')
  await button(page, '提交').click()
  await expect(page.getByRole('alert')).toHaveText('兑换码无效，请检查后再试')
  await page.getByPlaceholder('输入兑换码').fill('TAVRIN30')
  sandbox.bend({ path: 'vip/redeem_code', lost: true, times: 1 })
  await button(page, '提交').click()
  await expect(page.getByText('没有收到结果')).toBeVisible()
  await expect(page.getByRole('alert')).toHaveCount(0)
  await back(page)
  // Either number passes, as time runs on between the redeeming and the display.
  await expect(page.getByText(/^实物兑换资格：(29|30)天 到期$/)).toBeVisible()
  expect(requestCount(sandbox, 'POST vip/redeem_code')).toBe(2)
})

test('a switch of environment ends in a new login, after which the app works', async ({ page, enter }) => {
  await enter()
  await show(page, 'envConfig')
  await expect(page.getByRole('switch', { name: '正式环境' })).toBeChecked()
  await page.getByRole('switch', { name: '预发布环境' }).click()
  await expect(page.getByRole('switch', { name: '正式环境' })).not.toBeChecked()
  // The login page ignores being opened again within its quiet window, which the start of the app
  // has begun.
  await skipAhead(page)
  // The server doesn't know the new client key, and refuses the home's next request.
  await back(page)
  await expectRoute(page, 'login')
  await logInAsDemo(page)
  await expect(heading(page, '热门同步视频')).toBeVisible()
})

test('on an iPhone the help pages work, and contacting us is for parents', async ({ page, enter }) => {
  await page.clock.install()
  await enter('os=ios')
  await show(page, 'contactUs')
  await button(page, '添加客服').last().click()
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  await expectRoute(page, 'contactUs')
  // Past the throttle of `navigate`.
  await page.clock.fastForward(1000)

  await button(page, '添加客服').last().click()
  await passParentCheck(page)
  await expectRoute(page, 'feedBack')
  await button(page, '点击复制微信号').click()
  expect(await page.evaluate(() => window.phone.clipboard)).toBe('tavrin-service')

  await show(page, 'information')
  await page.clock.fastForward(1000)
  await page.getByTestId('test-page-target').dblclick()
  // The double click makes two clicks and must not leave the page; the single click after it makes
  // the third, which opens the test page.
  await expectRoute(page, 'information')
  await page.getByTestId('test-page-target').click()
  await expectRoute(page, 'webContentPro')

  await show(page, 'userGuide')
  await button(page, '学习攻略').click()
  await button(page, '已学习').dblclick()
  await expect(heading(page, 'Tavrin使用攻略')).toHaveCount(0)
  await pressFor(page, '入门练习', 'webContent')
  await expect(hosted(page, '/practise/new/').getByRole('button').first()).toBeVisible()
})
