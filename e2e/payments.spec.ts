/*
 * Buys memberships and courses in each way the app offers, and checks what the buyer then owns. A
 * typical test opens the pay page, picks a package and a way to pay, presses the button with the
 * price, and runs the app's clock on until the success route is on top. Membership is then read
 * from the VIP centre, and the sandbox's request log shows how many orders were placed. Payments
 * by another person go through a second browser page, after which the first one has to learn of
 * them. Late, cancelled and interrupted payments are simulated by bending the sandbox or the fake
 * phone.
 */
import type { Page } from '@playwright/test'
import {
  back,
  button,
  expect,
  expectRoute,
  heading,
  hosted,
  isTablet,
  passParentCheck,
  requestCount,
  show,
  test,
  topRoute,
} from './app'

const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name })
/**
 * The price is part of the button's name, so finding the button also checks the price.
 */
const payButton = (page: Page, yuan: number) => button(page, `支付${yuan}元解锁更多课程`)
const toast = (page: Page, text: string) => page.getByRole('alert').getByText(text, { exact: true })
/**
 * A recorded event holds its name second and its properties third. Only the properties are
 * returned, oldest first.
 */
const eventsNamed = (page: Page, name: string) =>
  page.evaluate((asked) => window.phone.events.filter(([, event]) => event === asked).map((call) => call[2]), name)

/** Runs the app's clock on, through the order polls, until `read` gives the expected value. */
const advanceUntil = (page: Page, read: () => Promise<unknown>, expected: unknown) =>
  expect.poll(() => page.clock.runFor(500).then(read), { intervals: [100], timeout: 20_000 }).toBe(expected)
/**
 * The route is read again after every 500 ms of app time, so a wait that is long for the app stays
 * short for the test.
 */
const advanceTo = (page: Page, route: string) => advanceUntil(page, () => topRoute(page), route)

/** Opens a route, and waits out the time in which `navigate` drops a second call. */
async function openScreen(page: Page, route: string, params = {}) {
  await show(page, route, params)
  await page.clock.runFor(600)
}

/**
 * Goes to the pay page by way of the VIP centre, and expects the year card's undiscounted 168 yuan
 * to be selected.
 */
async function openPayPage(page: Page) {
  await openScreen(page, 'membership')
  await button(page, '立即开通').click()
  await expect(payButton(page, 168)).toBeVisible()
  // The page was opened by a press and not by `openScreen`, so the time for dropped calls has to
  // be waited out here.
  await page.clock.runFor(600)
}

/** The VIP centre shows the store's member flag, on which every lock depends. */
async function expectMembership(page: Page, days: number) {
  await show(page, 'membership')
  await expect(heading(page, '已解锁会员特权')).toBeVisible()
  // The tests move the clock on, so a day may have been begun since the purchase: for 365 days,
  // both 364 and 365 pass. The anchors keep other numbers from matching in part.
  await expect(page.getByText(new RegExp(`^还有(${days - 1}|${days})天到期$`))).toBeVisible()
}

/** Opens an address as a parent or a friend does, on another phone. */
async function onAnotherPhone(page: Page, address: string, act?: (other: Page) => Promise<void>) {
  const other = await page.context().newPage()
  await other.goto(address)
  await act?.(other)
  await expect(other.getByText('支付成功，谢谢你！')).toBeVisible()
  await other.close()
}

// The clock is installed before any test opens the app, so that the app's timers are created on
// it. Installed later, `runFor` would not move timers that already exist.
test.beforeEach(({ page }) => page.clock.install())

test('a coupon lowers the price, and WeChat Pay opens the membership', async ({ page, enter }) => {
  await enter()
  await openPayPage(page)
  // The coupon takes 20 yuan off: 168 becomes 148.
  await button(page, /2 张可用/).click()
  await radio(page, /年卡立减券/).click()
  await expect(heading(page, '我的优惠券')).toBeHidden()

  // The chosen coupon has to outlast the press on back, as the button still has to say 148.
  await back(page)
  await button(page, '去优惠购买').click()
  await payButton(page, 148).click()
  await advanceTo(page, 'paySuccess')
  await expect(page.getByText('会员账号：138****0000')).toBeVisible()
  // The event gives the price in hundredths of a yuan, so 148 becomes 14800. The array has to
  // match in length too, so a second success event would fail here.
  expect(await eventsNamed(page, 'pay_success')).toMatchObject([{ price: 14800, goods_name: 'Tavrin会员年卡-7-42' }])
  await expectMembership(page, 365)

  await openScreen(page, 'couponList')
  await expect(page.getByText('新学期八折券')).toBeVisible()
  // The coupon that was spent is gone, while the other one has just been found in the same list.
  await expect(page.getByText('年卡立减券')).toHaveCount(0)
})

test('a renewal package is signed with Alipay and leaves the list', async ({ page, enter }) => {
  await enter()
  // The permission is refused before the purchase, as the success page then has to offer the
  // button that turns notifications on.
  await page.evaluate(() => Object.assign(window.phone, { notifications: 'denied' }))
  await openPayPage(page)
  await radio(page, /连续包月/).click()
  // Given an array, `toHaveText` wants exactly these elements. One entry therefore also proves
  // that WeChat and the two ways of letting others pay are gone.
  await expect(radio(page, /支付$|代付$/)).toHaveText(['支付宝支付'])
  await payButton(page, 19).click()
  await advanceTo(page, 'paySuccess')
  await button(page, '去开启').click()
  await expectMembership(page, 30)

  await openScreen(page, 'paypage')
  // The year card is awaited first, so that the missing renewal package isn't just a list that
  // hasn't loaded.
  await expect(radio(page, /年卡/)).toBeVisible()
  await expect(radio(page, /连续包月/)).toHaveCount(0)
})

test('a payment that the server confirms late is not sold again', async ({ page, enter, sandbox }) => {
  await enter()
  await openPayPage(page)
  // The order can be placed and paid, but the question whether it was paid gets no answer.
  sandbox.bend({ path: 'wx_pay/order', away: true })
  await payButton(page, 168).click()
  // The button has to be seen disabled first. Otherwise the wait for an enabled one could end at
  // once, before the press had any effect.
  await expect(payButton(page, 168)).toBeDisabled()
  await advanceUntil(page, () => payButton(page, 168).isEnabled(), true)
  // The second press must only look up the order already placed. It shows the message, and the
  // count below stays at one order for two presses.
  await payButton(page, 168).click()
  await expect(toast(page, '正在查询支付结果，请稍后')).toBeVisible()
  sandbox.unbend()
  await advanceTo(page, 'paySuccess')
  expect(requestCount(sandbox, 'POST wx_pay/preorder')).toBe(1)
  await expectMembership(page, 365)
})

test('the hosted pay centre stops selling once a late payment is confirmed', async ({ page, enter, sandbox }) => {
  await enter()
  await openScreen(page, 'payCenter')
  const shop = hosted(page, 'payCenter')
  const buy = shop.getByRole('button', { name: '立即开通' })
  sandbox.bend({ path: 'wx_pay/order', away: true })
  await buy.click()
  await expect(toast(page, '正在查询支付结果，请稍后')).toBeVisible()
  // This covers most of the page's wait in one go. In steps of 500 ms it would take 40 rounds of
  // polling.
  await page.clock.runFor(20_000)
  await advanceUntil(page, () => shop.getByText('还没有收到支付结果').isVisible(), true)
  // From here on the lookup answers again, and the page has to find the payment without another
  // press.
  sandbox.unbend()
  await advanceUntil(page, () => shop.getByText('开通成功').isVisible(), true)
  await expect(buy).toHaveCount(0)
  expect(requestCount(sandbox, 'POST wx_pay/preorder')).toBe(1)
})

test('a cancelled, failed or closed order grants nothing', async ({ page, enter }) => {
  await enter()
  await openPayPage(page)
  // Each entry names the fake payment app, the way its next payment ends and the message the
  // failure event has to carry.
  const attempts = [
    ['weChat', 'cancelled', '您已取消支付'],
    ['weChat', 'closed', '支付失败，请重试!'],
    ['alipay', 'failed', '支付遇到问题'],
  ] as const
  for (const [index, [app, nextPay, fail_msg]] of attempts.entries()) {
    // The ending is set on the fake phone before the press, since it applies to the next payment.
    await page.evaluate(([name, ending]) => Object.assign(window.phone[name], { nextPay: ending }), [
      app,
      nextPay,
    ] as const)
    await radio(page, app === 'weChat' ? '微信支付' : '支付宝支付').click()
    await payButton(page, 168).click()
    // Events pile up over the loop, so the count to wait for is 1, 2 and then 3. Without this
    // wait, `at(-1)` could still be the failure of the previous round.
    await advanceUntil(page, async () => (await eventsNamed(page, 'pay_fail')).length, index + 1)
    expect((await eventsNamed(page, 'pay_fail')).at(-1)).toMatchObject({ fail_msg })
    await page.clock.runFor(3000)
  }
  await expectRoute(page, 'paypage')
  // A reload drops what the app holds in memory, so the missing membership is read afresh.
  await page.reload()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await show(page, 'membership')
  await expect(page.getByText('暂未开通会员')).toBeVisible()
})

test("a parent's QR code pays for the membership", async ({ page, enter, sandbox }) => {
  await enter()
  await openPayPage(page)
  await radio(page, /学期卡/).click()
  await radio(page, '家长代付').click()
  // A double press must still create one order, which the count below confirms.
  await payButton(page, 98).dblclick()
  await expect(page.getByText('购买套餐: 学期卡')).toBeVisible()
  expect(requestCount(sandbox, 'POST wx_pay/native_preorder')).toBe(1)

  await onAnotherPhone(page, sandbox.lastQrOrder())
  // The same order is opened a second time. It still says thanks, but must not add another term:
  // 180 days are expected, not 360.
  await onAnotherPhone(page, sandbox.lastQrOrder())
  await advanceTo(page, 'paySuccess')
  await expectMembership(page, 180)
})

test('a QR code is paid after the child has gone back to the pay page', async ({ page, enter, sandbox }) => {
  await enter()
  await openPayPage(page)
  await button(page, /2 张可用/).click()
  await radio(page, /年卡立减券/).click()
  await radio(page, '家长代付').click()
  await payButton(page, 148).click()
  await expectRoute(page, 'qrCodePayBox')
  // Reaching the QR code is not a failure, so no message may appear.
  await expect(page.getByRole('alert')).toHaveCount(0)
  // The child leaves the screen with the code before anybody has paid, so the pay page has to
  // notice the payment.
  await back(page)
  await expectRoute(page, 'paypage')

  await onAnotherPhone(page, sandbox.lastQrOrder())
  await page.clock.runFor(15_000)
  await advanceTo(page, 'paySuccess')
  await expectMembership(page, 365)
})

test('a friend pays through the shared link, which the open pay page learns', async ({ page, enter }) => {
  await enter()
  await openPayPage(page)
  await radio(page, '请微信好友代付').click()
  await payButton(page, 168).click()
  // The link exists only as an argument to the fake WeChat, so the test waits for the recorded
  // share call. Its first item is the name and its second the options.
  const shared = await page.waitForFunction(() => window.phone.weChat.calls.find(([name]) => name === '_shareUrlToWx'))
  // `Object()` turns a missing argument into an empty object, so that reading the property doesn't
  // throw in the page.
  const webUrl = await shared.evaluate((call) => String(Object(call?.[1]).webUrl))

  // The friend has to press a button before the thanks appear, which is why this visit passes an
  // action.
  await onAnotherPhone(page, webUrl, async (friend) => {
    await expect(heading(friend, '小狐狸想请你帮忙付款')).toBeVisible()
    await button(friend, '帮TA付款').click()
  })
  await page.clock.runFor(15_000)
  await advanceTo(page, 'paySuccess')
  await expectMembership(page, 365)
})

test('an iPhone pays through Apple after the parental check', async ({ page, enter }) => {
  await enter('os=ios')
  await openPayPage(page)
  // One pattern rules out two things on an iPhone: the choice of payment apps and the package that
  // renews itself.
  await expect(radio(page, /支付|连续包月/)).toHaveCount(0)
  await payButton(page, 168).click()
  await passParentCheck(page)
  await expectRoute(page, 'paySuccess')
  await expectMembership(page, 365)
})

test('an Apple purchase that was cut off is granted at the next start', async ({ page, enter, sandbox }) => {
  await enter('os=ios')
  await openPayPage(page)
  // Only the first verification fails. Apple has been paid by then, but the server hasn't granted
  // anything.
  sandbox.bend({ path: 'apple_pay', status: 500, times: 1 })
  await payButton(page, 168).click()
  await passParentCheck(page)
  await expect(toast(page, '数据校验失败，请联系客服处理')).toBeVisible()
  await expectRoute(page, 'paypage')

  // Starting again has to finish the purchase by itself: nothing is pressed between the reload and
  // the membership.
  await page.reload()
  await expect(page.getByRole('tab').first()).toBeVisible()
  await expectMembership(page, 365)
})

// Each row names the one request that its way of paying has to send exactly once, and the days its
// package grants.
for (const { way, query, choice, days, request } of [
  { way: 'WeChat', query: '', choice: /学期卡/, days: 180, request: 'POST wx_pay/preorder' },
  { way: 'Alipay with renewal', query: '', choice: /连续包月/, days: 30, request: 'POST alipay/pay/sign' },
  { way: 'Apple', query: 'os=ios', choice: /年卡/, days: 365, request: 'POST apple_pay/verify_receipt' },
]) {
  test(`the hosted pay centre sells by ${way}`, async ({ page, enter, sandbox }) => {
    await enter(query)
    await openScreen(page, 'payCenter')
    const shop = hosted(page, 'payCenter')
    // `check()` leaves a radio alone that is already selected, so this also works for a package
    // chosen beforehand.
    await shop.getByRole('radio', { name: choice }).check()
    await shop.getByRole('button', { name: '立即开通' }).click()
    await advanceUntil(page, () => shop.getByText('开通成功').isVisible(), true)
    expect(requestCount(sandbox, request)).toBe(1)
    await expectMembership(page, days)
  })
}

for (const way of ['微信支付', '支付宝支付', '请家长支付']) {
  test(`a course is bought by ${way}`, async ({ page, enter, sandbox }) => {
    await enter()
    await openScreen(page, 'courseAdvView1')
    await hosted(page, 'course/formal').getByRole('button', { name: '立即报名' }).click()
    await expect(page.getByText('应付金额：399元')).toBeVisible()
    await page.clock.runFor(600)
    await radio(page, way).click()
    await button(page, '确定支付').click()
    // Only this way needs a second person. The other two are settled by the fake payment apps on
    // the phone.
    if (way === '请家长支付') {
      await expectRoute(page, 'courseQrcodePay')
      await onAnotherPhone(page, sandbox.lastQrOrder())
    }
    await advanceTo(page, 'coursePaySuccess')
    await expect(page.getByText('你的学号：10001')).toBeVisible()
    await back(page)
    await expectRoute(page, 'index')

    // The landing page sends whoever has the course on to it.
    await page.clock.runFor(600)
    await page.evaluate(() => window.phone.open('courseAdvView1'))
    await expectRoute(page, 'advanceClass1')
  })
}

test('the checkout orders nothing when it was opened without a course', async ({ page, enter, sandbox }) => {
  await enter()
  // No parameters are passed, so the checkout has no course to order.
  await openScreen(page, 'coursePay')
  await button(page, '确定支付').click()
  await expect(toast(page, '下单失败')).toBeVisible()
  await expectRoute(page, 'coursePay')
  // The count is read after the message, when an order would already have been sent.
  expect(requestCount(sandbox, 'POST wx_pay/py_preorder')).toBe(0)
})

test('the promotion page sells the new-user offer once, and then the discount', async ({ page, enter, sandbox }) => {
  await enter()
  // The page first has to find out which offer applies. This makes that request fail, so an error
  // with a retry is expected instead of an offer.
  sandbox.bend({ path: 'activities/penny_status', status: 500 })
  await openScreen(page, 'webContentActivity')
  await expect(page.getByText('网络开小差了')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  await hosted(page, 'activityPenny').getByRole('button', { name: '立即开通' }).click()
  await advanceTo(page, 'paySuccess')
  // Until the account has reloaded, a press to pay only says that it is a member.
  await expectMembership(page, 30)

  await openScreen(page, 'webContentActivity')
  // The same route now hosts another page, because the new-user offer has been used.
  const discount = hosted(page, 'activityPreferential')
  await discount.getByRole('radio', { name: /特惠包月/ }).check()
  await discount.getByRole('button', { name: '立即开通' }).click()
  await expect(toast(page, '您的账号已经是会员，续费请再次支付')).toBeVisible()
  // Who presses at once hasn't read it.
  await page.clock.runFor(2000)
  await discount.getByRole('button', { name: '立即开通' }).click()
  await advanceTo(page, 'paySuccess')
  // The second month is added to the first: 30 and 30 days make 60.
  await expectMembership(page, 60)
})

test('a purchase on the promotion page goes on after the login that it asked for', async ({ page, open }) => {
  test.skip(!isTablet(), "Only the login of the maker's tablets leaves the page open")
  // The address makes the app start as one of the maker's tablets, which log in by device and not
  // by phone number.
  await open('brand=DOVRL')
  await button(page, '同意').click()
  await expectRoute(page, 'deviceLogin')
  // A second call for the login is dropped for 4 seconds.
  await page.clock.runFor(4000)
  await openScreen(page, 'webContentActivity')
  const buy = hosted(page, 'activityPenny').last().getByRole('button', { name: '立即开通' })
  // Without the first login screen below it, to which the next one would go back.
  await buy.evaluate("reset(0, [{ name: 'webContentActivity' }])")
  await page.clock.runFor(1000)
  await buy.click()
  await expectRoute(page, 'deviceLogin')
  await page.getByRole('checkbox').click()
  await button(page, '开始学习').click()
  // The order's first step: a device's account has no binding yet.
  await advanceTo(page, 'accountbind')
})

test("the offer's gifts are claimed once, after its package was bought", async ({ page, enter, sandbox }) => {
  await enter()
  await openScreen(page, 'ActivityPopInfo')
  await button(page, '领取').click()
  // Before the purchase the claim is refused with a message, and the button stays usable for
  // later.
  await expect(toast(page, '您未开通VIP,无领取资格！')).toBeVisible()
  await button(page, '立即开通').click()
  const shop = hosted(page, 'payCenter')
  // The shop has to arrive with the offer's package already selected, so the test buys without
  // choosing.
  await expect(shop.getByRole('radio', { name: /月卡/ })).toBeChecked()
  await shop.getByRole('button', { name: '立即开通' }).click()
  await advanceUntil(page, () => shop.getByText('开通成功').isVisible(), true)

  await openScreen(page, 'ActivityPopInfo')
  await expect(button(page, 'VIP已开通')).toBeVisible()
  // Two quick presses and a third on the button's new label make three attempts, of which only one
  // may reach the server.
  await button(page, '领取').dblclick()
  await button(page, '已领取').click()
  expect(requestCount(sandbox, 'PUT activities/activity/vip_info')).toBe(1)
})

test("a shop's code gives its course, and coins the second time", async ({ page, enter }) => {
  await enter()
  // The dialog has to be open already. It stays open after a refused code, so the next one can be
  // typed straight in.
  const redeem = async (code: string, outcome: string) => {
    await page.getByPlaceholder('请输入16位兑换码').fill(code)
    await button(page, '兑换').click()
    await expect(toast(page, outcome)).toBeVisible()
  }
  await button(page, '兑换码').click()
  // Six characters are refused for their length.
  await redeem('Tavrin', '兑换码必须为16位')
  // This has the right length and differs from the next code only in its capitals, so case has to
  // matter.
  await redeem('tavrinsums000301', '兑换码无效，请检查后再试')
  await redeem('TavrinSums000301', '兑换成功巧算大本营')
  // A code that was accepted closes the dialog, so it is opened again.
  await button(page, '兑换码').click()
  // This is another code for a course the account already owns, so its value is paid out as 30
  // coins.
  await redeem('TavrinGift000301', '重复课程已兑换成30Tavrin币')
  await expect(heading(page, '使用兑换码')).toBeHidden()
})
