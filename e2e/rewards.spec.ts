/*
 * Tests how stars are earned and spent: tasks, sign-in, clock-in, the shop and its orders. The new
 * account starts with 120 stars and the member with 5000, and most checks follow that balance
 * through the steps of a test. Requests are counted, held back or stripped of their responses to
 * show that a reward is paid, or a price charged, once. Where a test holds a request, it first
 * awaits the state in between and then lets the request go.
 */
import type { Page } from '@playwright/test'
import { memberLogin } from '../sandbox'
import { DAY } from '../sandbox/accountState'
import {
  back,
  button,
  expect,
  expectRoute,
  heading,
  openTab,
  requestCount,
  show,
  tapBackdrop,
  tapTwice,
  test,
  text,
  topRoute,
} from './app'
import { handInAll, pressFor } from './practise'

/**
 * The group's name must match in full, so that `1枚金币` doesn't also find `10枚金币`. Without `name`
 * any button of the group matches, which suits groups with a single one, as an action on several
 * matches fails.
 */
const inGroup = (page: Page, group: string, name?: string) =>
  page.getByRole('group', { name: group, exact: true }).getByRole('button', { name })
/**
 * Finds the row by a text within it, whatever the button says at the moment. The button's label
 * can thus be checked as it changes from claimable to done.
 */
const taskButton = (page: Page, task: string) =>
  page.getByRole('listitem').filter({ hasText: task }).getByRole('button')

/** Waits for a toast from before the press on, since it may be gone when the press returns. */
const pressForToast = (page: Page, words: string | RegExp, press: () => Promise<unknown>) =>
  Promise.all([page.getByText(words).waitFor(), press()])

test('a finished practice completes its task, whose stars are claimed once', async ({ page, enter, sandbox }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(text(page, '星光值:120')).toBeVisible()
  await button(page, '赚星光').click()
  await button(page, '专属任务').click()
  await handInAll(page, () => taskButton(page, '完成新手练习').click())
  // Waits until the progress has been sent, so that the task can be complete when its list is
  // opened.
  await expect.poll(() => requestCount(sandbox, 'PUT task/progress/id/template')).toBe(2)
  // Started before the press, which causes the request. The balance is read from the response
  // because the practice pays stars of its own.
  const balance = page.waitForResponse('**/user/star/values*')
  await pressFor(page, '前往领取任务奖励', 'index')
  const { stars } = await (await balance).json()
  await expect(text(page, `星光值:${stars}`)).toBeVisible()

  await button(page, '赚星光').click()
  await button(page, '专属任务').click()
  await expect(taskButton(page, '完成新手练习')).toHaveText('领奖励')
  await tapTwice(page, '领奖励')
  // Two taps add the 100 stars once; the request count below confirms it.
  await expect(text(page, `星光值:${stars + 100}`)).toBeVisible()
  await expect(taskButton(page, '完成新手练习')).toHaveText('已完成')
  expect(requestCount(sandbox, 'GET task/reward/new')).toBe(1)
})

test('the first tab shows when the open group’s last task goes', async ({ page, enter, sandbox }) => {
  // Three groups with one task each, so finishing a task can empty its group.
  const tasking_list = [1, 2, 4].map((type) => ({
    id: type,
    type,
    type_name: `组${type}`,
    name: `任务${type}`,
    weight: 1,
  }))
  // Replaces the whole list: `unbend` drops the earlier answers first, as they would otherwise
  // remain beside the new ones.
  const listWith = (status: number) => {
    sandbox.unbend()
    sandbox.bend({ path: 'task/reward/new', body: {} })
    sandbox.bend({ path: 'task/all', body: { tasking_list: tasking_list.map((task) => ({ ...task, status })) } })
  }
  listWith(100)
  await enter()
  await show(page, 'starLightCenter')
  await button(page, '赚星光').click()
  await button(page, '组4').click()
  // The list changes just before the claim is passed on, so the reload that follows the claim
  // finds each task with the new status.
  await page.route('**/task/reward/new*', (route) => {
    listWith(255)
    return route.continue()
  })
  await taskButton(page, '任务4').click()
  // Group 4 was open and has lost its task. That the task of group 1 is visible shows that the
  // first tab has taken over.
  await expect(taskButton(page, '任务1')).toHaveText('已完成')
})

test('a sign-in day pays once, and its second claim offers the membership', async ({ page, enter, sandbox }) => {
  await enter()
  await button(page, /签到/).click()
  await expect(inGroup(page, '第4天')).toHaveText('未激活')
  const day = (number: number) => page.getByRole('group', { name: `第${number}天` })
  // An image that failed to load has a natural width of 0.
  await expect(day(1).locator('img')).not.toHaveJSProperty('naturalWidth', 0)
  // Equal tops mean that days 1 and 3 stand in one row.
  expect((await day(3).boundingBox())?.y).toBe((await day(1).boundingBox())?.y)
  await tapTwice(page, '领取')
  await expect(text(page, '获得：星光值×30')).toBeVisible()
  // After the first claim the day's button offers a second one, which is for members. This account
  // isn't one, so it is led to the pay centre.
  await inGroup(page, '第3天', 'vip再次领取').click()
  await button(page, '开通会员').click()
  await expectRoute(page, 'payCenter')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  expect(requestCount(sandbox, 'POST clocking/receive_sign_info_reward')).toBe(1)
  await show(page, 'exchangeBox')
  // 120 and the 30 of the sign-in. The second claim has added nothing.
  await expect(text(page, '我的星光值：150')).toBeVisible()
})

test('the newcomer’s gift is chosen, confirmed and ordered', async ({ page, enter }) => {
  await enter('', memberLogin)
  await button(page, /签到/).click()
  await pressForToast(page, '您未选择任何礼品', () => button(page, '任选一种领取').click())
  await button(page, '三角尺').click()
  await button(page, '确认领取').click()
  await button(page, '确认兑换').click()
  await expect(heading(page, '三角尺')).toBeVisible()
  await button(page, '前往<我的订单>').click()
  await expect(page.getByRole('listitem')).toContainText(['三角尺'])
})

test('the star tab gives a free good, sells a virtual and a physical one, and leads to the code', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter('', memberLogin)
  await openTab(page, '赚奖品')
  await inGroup(page, '10星光').click()
  await expect(inGroup(page, '10星光')).toHaveText('已领取')
  // The balance runs from 5000 to 5010 with the free good, to 4930 after the coins for 80, and to
  // 3430 after the kite for 1500. The racing car in between is refused and costs nothing.
  await expect(text(page, '星光值:5010')).toBeVisible()

  await inGroup(page, '10枚金币').click()
  await button(page, '确认兑换').click()
  await expect(text(page, '星光值:4930')).toBeVisible()
  await inGroup(page, '遥控赛车').click()
  await pressForToast(page, '星光值不足', () => button(page, '确认兑换').click())
  await button(page, '取消').click()

  await inGroup(page, '彩虹风筝').click()
  await tapTwice(page, '确认兑换')
  await expect(text(page, '星光值:3430')).toBeVisible()
  // The double tap on the confirmation has ordered one kite.
  expect(requestCount(sandbox, 'POST starlight_mall/goods/14')).toBe(1)
  await button(page, '前往<我的订单>').click()
  // The expected texts must appear in this order, so the latest order comes first. Other items in
  // the list don't matter.
  await expect(page.getByRole('listitem')).toContainText(['彩虹风筝', '10枚金币'])
  await button(page, '查看兑奖码').click()
  await button(page, '复制').click()
  expect(await page.evaluate(() => window.phone.clipboard)).toBe('TV10002002')
  await expect(text(page, '兑换码复制成功')).toBeVisible()
  // Without a clipboard the copy fails, and the app must say so instead of reporting success.
  await page.evaluate(() => {
    window.phone.clipboard = undefined
  })
  await button(page, '复制').click()
  await expect(text(page, '调用剪切板失败')).toBeVisible()
})

test('the category strip follows the scroll, also after a tap on it', async ({ page, enter }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(heading(page, '限时福利')).toBeVisible()
  await button(page, '棋牌').click()
  // A heading without a box gives NaN, which is less than no number, so the poll goes on.
  const listTop = async () => (await heading(page, '棋牌').boundingBox())?.y ?? Number.NaN
  // The heading has arrived when its top is less than 52 pixels below the top of the strip's
  // button. The button's place is read once, before the polling.
  await expect.poll(listTop).toBeLessThan(((await button(page, '棋牌').boundingBox())?.y ?? 0) + 52)
  await expect(button(page, '棋牌')).toHaveAttribute('aria-current', 'true')
  // Scrolled by script, not by a tap on the strip, so the mark must follow the scroll position
  // itself.
  await heading(page, '限时福利').evaluate((element) => element.scrollIntoView())
  await expect(button(page, '福利')).toHaveAttribute('aria-current', 'true')
})

test('the exchange centre offers the membership when stars are short, and sells one', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  await show(page, 'exchangeBox')
  await expect(text(page, '实物兑换资格：未解锁')).toBeVisible()
  await expect(text(page, '我的星光值：120')).toBeVisible()
  await inGroup(page, '抱抱小熊').click()
  await expect(page.getByText('星光值不足，升级为高级会员')).toBeVisible()
  // Going back closes the offer of membership but not the screen. The exchange dialog beneath it
  // is still there to be cancelled.
  await back(page)
  await expectRoute(page, 'exchangeBox')
  await button(page, '取消').click()

  await inGroup(page, '1天会员').click()
  await tapTwice(page, '确认兑换')
  await expect(heading(page, '恭喜你，兑换成功')).toBeVisible()
  await page.evaluate(() => {
    // Makes the phone report that WeChat is missing, so the button has to explain this instead of
    // opening it.
    window.phone.weChat.isInstalled = false
  })
  await button(page, '一键添加客服').click()
  await expect(page.getByRole('dialog').getByText('未检测到微信客户端')).toBeVisible()
  await button(page, '关闭').click()
  // 120 less the 100 for one day of membership, charged once despite the double tap.
  await expect(text(page, '我的星光值：20')).toBeVisible()
  await expect(button(page, '延长资格')).toBeVisible()
  expect(requestCount(sandbox, 'POST starlight_mall/goods/1')).toBe(1)
})

test('an exchange whose response is lost shows the prize and the new balance, and costs once', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter('', memberLogin)
  await openTab(page, '赚奖品')
  // The order is carried out but its response never arrives. The app has to find out by itself
  // that the kite was bought.
  sandbox.bend({ path: 'starlight_mall/goods/14', lost: true, times: 1 })
  await inGroup(page, '彩虹风筝').click()
  await button(page, '确认兑换').click()
  await expect(heading(page, '彩虹风筝')).toBeVisible()
  // 5000 less 1500 for one kite; a second order would leave 2000.
  await expect(text(page, '星光值:3500')).toBeVisible()
  await expect(page.getByText(/稍后重试|断开/)).toHaveCount(0)
  await show(page, 'starOrder')
  await expect(page.getByRole('listitem')).toContainText(['彩虹风筝'])
})

test('two free goods can be taken at once', async ({ page, enter, sandbox }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(button(page, '免费')).toHaveCount(2)
  // Keeps the first claim under way while the second tile is tapped.
  sandbox.bend({ path: 'starlight_mall/goods/', delay: 500 })
  // Both clicks happen within one script, before a response can change either tile. The tiles are
  // collected beforehand, so a changed label can't remove one from the loop.
  await button(page, '免费').evaluateAll((tiles: HTMLElement[]) => {
    for (const tile of tiles) tile.click()
  })
  await expect(button(page, '已领取')).toHaveCount(2)
})

test('nothing dismisses an exchange that is under way', async ({ page, enter }) => {
  await enter('', memberLogin)
  await openTab(page, '赚奖品')
  // Filled in by the route when it holds the request; calling it then lets the exchange go on.
  let respond = () => {}
  await page.route('**/starlight_mall/goods/14*', async (route) => {
    await new Promise<void>((resolve) => {
      respond = resolve
    })
    await route.continue()
  })
  await inGroup(page, '彩虹风筝').click()
  await button(page, '确认兑换').click()
  // Shows that the exchange is under way. The tap beside the dialog and the step back come after
  // this, or they would be allowed to close it.
  await expect(button(page, '取消')).toBeDisabled()
  await tapBackdrop(page)
  await back(page)
  await expect(button(page, '确认兑换')).toBeVisible()
  respond()
  await expect(heading(page, '彩虹风筝')).toBeVisible()
  await expect(button(page, '确认兑换')).toHaveCount(0)
  await expect(text(page, '星光值:3500')).toBeVisible()
})

test('an app that is never restarted has each day’s free goods, tasks and clock-in', async ({
  page,
  enter,
  sandbox,
}) => {
  test.slow()
  await enter()
  await page.clock.install()
  // Moves the server and the app to the next day while the app is in the background. `setAhead`
  // counts from the real time, whereas `fastForward` adds to the app's clock, so calls must pass
  // 1, then 2.
  const awaitTomorrow = async (day: number) => {
    await page.evaluate(() => window.phone.background())
    sandbox.setAhead(day * DAY)
    await page.clock.fastForward(DAY)
    await page.evaluate(() => window.phone.foreground())
  }
  await openTab(page, '赚奖品')
  await inGroup(page, '10星光').click()
  await expect(inGroup(page, '10星光')).toHaveText('已领取')
  await button(page, '赚星光').click()
  await taskButton(page, '逛逛星光中心').click()
  await expect(taskButton(page, '逛逛星光中心')).toHaveText('已完成')
  await awaitTomorrow(1)
  // The new day has reset the task, and being on the screen counts as that day's visit, so it can
  // be claimed again.
  await expect(taskButton(page, '逛逛星光中心')).toHaveText('领奖励')
  await button(page, '星光商城').click()
  await expect(inGroup(page, '10星光')).toHaveText('免费')

  await show(page, 'starCenter')
  await button(page, '立即签到').click()
  await button(page, '开心收下').click()
  await expect(button(page, '已签到')).toBeVisible()
  await awaitTomorrow(2)
  await expect(button(page, '立即签到')).toBeVisible()
})

test('membership and coins from the star tab count everywhere at once', async ({ page, enter }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(button(page, '实物兑换资格:未激活>>')).toBeVisible()
  await inGroup(page, '1枚金币').click()
  await expect(inGroup(page, '1枚金币')).toHaveText('已领取')
  await inGroup(page, '1天会员').click()
  await button(page, '确认兑换').click()
  // The tab shows the new membership without being opened again.
  await expect(button(page, '实物兑换资格:已激活')).toBeVisible()
  await show(page, 'advanceClass2', { course_pack_id: 301 })
  await expect(page.getByText('我的Tavrin币：1')).toBeVisible()
})

test('after a lost response each claim shows as granted, and is sent once', async ({ page, enter, sandbox }) => {
  test.slow()
  await enter('', memberLogin)
  // Loses one response on this path. Later requests are answered, which lets the app look up what
  // became of the claim.
  const lose = (path: string) => sandbox.bend({ path, lost: true, times: 1 })
  const isChecking = '没有收到结果'

  await button(page, /签到/).click()
  lose('clocking/receive_sign_info_reward')
  await pressForToast(page, isChecking, () => inGroup(page, '第6天', '领取').click())
  // The label has moved on to the member's second claim, so the first is known to be granted.
  await expect(inGroup(page, '第6天')).toHaveText('vip再次领取')
  await tapBackdrop(page)

  await openTab(page, '赚奖品')
  await expect(text(page, '星光值:5060')).toBeVisible()
  await show(page, 'taskCenter')
  lose('task/vip/reward')
  await pressForToast(page, isChecking, () => taskButton(page, '逛逛星光中心').click())
  await expect(taskButton(page, '逛逛星光中心')).toHaveText('已完成')

  await show(page, 'starCenter')
  lose('clocking/vip/remediation')
  await button(page, '补').click()
  // It is found out at once, which hides the toast.
  await button(page, '确定').click()
  await expect(button(page, '补')).toHaveCount(0)
  // Each row has the path to lose, the button to press and the label that proves the grant. The
  // order matters, as the first label is the button of the second row.
  for (const [path, name, next] of [
    ['clocking/vip/in', '立即签到', '领取奖励'],
    ['clocking/vip/reward', '领取奖励', '已领取奖励'],
  ] as const) {
    lose(path)
    await button(page, name).click()
    await expect(button(page, next)).toBeVisible()
  }
  await expect(taskButton(page, '每日打卡')).toHaveText('领奖励')
  // 60 for the sign-in, 10 for the task, -50 and 20 for the made-up day, 20 for the clock-in and 200 for the week.
  await expect(button(page, /星光值\s*5260/)).toBeVisible()
})

test('the visit counts on the list that it opens, and the clock-in leads to its entry', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // The list opens well before the visit has been recorded, so it must update once the delayed
  // answer is in.
  sandbox.bend({ path: 'task/progress/id/template', delay: 1200 })
  await show(page, 'starLightCenter')
  await button(page, '赚星光').click()
  await expect(taskButton(page, '逛逛星光中心')).toHaveText('领奖励')
  await taskButton(page, '每日打卡').click()
  await expectRoute(page, 'index')
})

/** Responses that several screens share answer for five seconds. */
const passSharing = (page: Page) => page.clock.fastForward(6000)

test('what hasn’t loaded isn’t stated, and can be loaded again', async ({ page, enter, sandbox }) => {
  await page.clock.install()
  sandbox.bend({ path: 'user/star/values', status: 400 })
  await enter()
  // Without a balance, the server decides.
  await show(page, 'exchangeBox')
  await inGroup(page, '抱抱小熊').click()
  await pressForToast(page, '星光值不足', () => button(page, '确认兑换').click())
  expect(requestCount(sandbox, 'POST starlight_mall/goods/10')).toBe(1)
  await back(page)

  // Added to the failing balance, so that from here on neither the stars nor the shop can be
  // loaded.
  sandbox.bend({ path: 'starlight_mall/', status: 400 })
  // Otherwise the answers loaded before the fault could still be shown.
  await passSharing(page)
  await show(page, 'starLightCenter')
  await expect(button(page, '刷新')).toBeVisible()
  await button(page, '赚星光').click()
  await expect(text(page, '星光通行证')).toBeVisible()
  // Neither state of the membership may be claimed while it is unknown.
  await expect(page.getByText(/全部奖励|未激活/).filter({ visible: true })).toHaveCount(0)
  sandbox.unbend()
  await button(page, '星光商城').click()
  await button(page, '刷新').click()
  await expect(text(page, '星光值:120')).toBeVisible()
  await expect(button(page, '实物兑换资格:未激活>>')).toBeVisible()
  await button(page, '赚星光').click()
  await expect(text(page, '星光通行证')).toHaveCount(0)

  sandbox.bend({ path: 'starlight_mall/', status: 400 })
  await show(page, 'starOrder')
  await expect(button(page, '刷新')).toBeVisible()
  // A failed load must not pass for an empty list of orders.
  await expect(text(page, '您还没有订单哦～')).toHaveCount(0)
  sandbox.unbend()
  await button(page, '刷新').click()
  await expect(text(page, '您还没有订单哦～')).toBeVisible()
})

test('the orders page shows a code only with rights, which it loads itself', async ({ page, enter, sandbox }) => {
  await page.clock.install()
  await enter()
  const order_list = [{ id: 1, title: '风筝', state: 0, exchangeCode: 'TV1' }]
  sandbox.bend({ path: 'starlight_mall/goods_person_order', body: { order_list } })
  sandbox.bend({ path: 'starlight_mall/goods_exchange_rights', body: { seconds: 3600 } })
  // The caller passes no rights, so the code stays hidden although the server would grant an hour
  // of them. Opened below without this parameter, the page loads the rights and shows the code.
  await show(page, 'starOrder', { exchangeCounts: 0 })
  await button(page, '查看兑奖码').click()
  await expect(page.getByRole('dialog').getByText('未激活')).toBeVisible()
  await tapBackdrop(page)
  await back(page)
  await expect(heading(page, '我的订单')).toHaveCount(0)
  await show(page, 'starOrder')
  await button(page, '查看兑奖码').click()
  await expect(text(page, 'TV1')).toBeVisible()
  await button(page, '关闭').click()
  await back(page)

  // Holds the requests for the rights until they are released, so that the dialog can be seen in
  // its undecided state.
  const loads: (() => Promise<void>)[] = []
  await page.route('**/goods_exchange_rights*', (route) => loads.push(() => route.continue()))
  // A shared answer from before would make the page skip the request that is to be held.
  await passSharing(page)
  await openTab(page, '我的')
  await expect(text(page, '实物兑换资格：')).toBeVisible()
  await button(page, '我的订单').click()
  await button(page, '查看兑奖码').click()
  await expect(page.getByRole('dialog').getByRole('progressbar')).toBeVisible()
  for (const load of loads) await load()
  await expect(text(page, 'TV1')).toBeVisible()
})

test('the invitation is shared as a poster and as a text', async ({ page, enter }) => {
  await enter()
  await openTab(page, '赚奖品')
  await button(page, /^实物兑换资格:/).click()
  await button(page, '邀请助力').click()
  // The first recorded call of this name as text, or `[]` before there is one, which lets the poll
  // go on.
  const shared = (call: string) =>
    page.evaluate((name) => JSON.stringify(window.phone.weChat.calls.find(([one]) => one === name) ?? []), call)
  await button(page, '分享链接').click()
  await expect.poll(() => shared('_shareTextToWx')).toMatch(/助力小狐狸.*pkgname=com\.zornelapp.*好友助力码：Z10001/)
  await button(page, '分享截图').click()
  // A longer limit, as the poster has to be turned into a picture first.
  await expect.poll(() => shared('_shareImageToWx'), { timeout: 30_000 }).toContain('data:image/png')
})

test('the seventh day: make up the missed one, clock in, take the reward', async ({ page, enter, sandbox }) => {
  await enter('', memberLogin)
  sandbox.bend({ path: 'task/progress/id/template', status: 400 })
  await show(page, 'starCenter')
  /** The button drops taps within three seconds of the last. */
  const pressUntil = (name: string, words: string) =>
    expect(async () => {
      // Presses only while the words aren't there, so a retry doesn't press again after a success.
      if (!(await page.getByText(words).isVisible())) await button(page, name).click({ timeout: 1000 })
      await expect(page.getByText(words)).toBeVisible({ timeout: 1000 })
    }).toPass()

  // With a day missing, the clock-in is refused and asks for the make-up first.
  await pressUntil('立即签到', '请先完成补卡')
  await button(page, '我明白了').click()
  await button(page, '补').click()
  await tapTwice(page, '确定')
  // 5000 less 50 for the make-up plus its reward of 20. The clock-in then adds 20 for 4990, and
  // the full week 200 for 5190.
  await expect(button(page, /星光值\s*4970/)).toBeVisible()
  expect(requestCount(sandbox, 'POST clocking/vip/remediation')).toBe(1)

  await pressUntil('立即签到', '打卡成功，恭喜获得')
  await button(page, '开心收下').click()
  await expect(button(page, /星光值\s*4990/)).toBeVisible()
  await expect(button(page, '领取奖励')).toHaveText('领取奖励')
  await pressUntil('领取奖励', '恭喜您连续七天完成打卡')
  await button(page, '开心收下').click()
  await expect(button(page, /星光值\s*5190/)).toBeVisible()
  await expect(button(page, '已领取奖励')).toBeVisible()
  await expect(text(page, '你已连续签到7天')).toBeVisible()
})

test('an iPhone leaves the star centre by a back arrow', async ({ page, enter }) => {
  await enter('os=ios')
  await show(page, 'starCenter')
  // An iPhone has no back key, so the screen needs a button of its own.
  await button(page, '返回').click()
  await expectRoute(page, 'index')
})

test('a claim that is granted after its screen has closed shows on the star tab', async ({ page, enter }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(text(page, '星光值:120')).toBeVisible()
  await show(page, 'taskCenter')
  const sends: (() => Promise<void>)[] = []
  // Only the first: one that is refused for its time is sent again.
  await page.route('**/task/reward?*', (route) => sends.push(() => route.continue()), { times: 1 })
  await taskButton(page, '逛逛星光中心').click()
  // The claim must be on its way before the screen closes, or there would be nothing left to be
  // granted.
  await expect.poll(() => sends.length).toBe(1)
  const balance = page.waitForResponse('**/user/star/values*')
  await back(page)
  // The tab has now read the balance without the claim. The 125 below can thus only come from the
  // grant that follows.
  await balance
  await sends[0]?.()
  await expect(text(page, '星光值:125')).toBeVisible()
})

test('the task centre pays a member double, and its tasks lead to their screens', async ({ page, enter, sandbox }) => {
  await enter('', memberLogin)
  await openTab(page, '赚奖品')
  await expect(text(page, '星光值:5000')).toBeVisible()
  await show(page, 'taskCenter')
  await taskButton(page, '逛逛星光中心').click()
  await expect(taskButton(page, '逛逛星光中心')).toHaveText('已完成')
  // A member's claim goes to a path of its own. It pays 10 stars for the visit, where the test
  // above without a membership gets 5.
  expect(requestCount(sandbox, 'GET task/vip/reward')).toBe(1)
  await expect(async () => {
    // Presses only while the task centre is on top, since the press may have worked after the last
    // check gave up.
    if ((await topRoute(page)) === 'taskCenter') await taskButton(page, '说说你的想法').click({ timeout: 1000 })
    await expect(page).toHaveTitle('webContentForNotice', { timeout: 2000 })
  }).toPass()
  await back(page)
  // Opening the page has completed the task. It is left unclaimed, so the final balance holds just
  // the 10 stars of the visit.
  await expect(taskButton(page, '说说你的想法')).toHaveText('领奖励')
  await back(page)
  await expect(text(page, '星光值:5010')).toBeVisible()
})
