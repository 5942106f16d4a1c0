/*
 * Plays the assist pass and the star pass against a sandboxed server, from earning progress to
 * claiming prizes. The tests reach screens by tapping or with `show`, and check both what the page
 * states and how many requests it sent. `sandbox.bend` replaces or loses chosen responses until
 * `unbend`, or until its `times` are used up. Server state carries over between the screens of a
 * test, so later balances depend on the claims made before them.
 */
import type { Page, Route } from '@playwright/test'
import { memberLogin } from '../sandbox'
import { FRIEND_CODE } from '../sandbox/families/assistPass'
import {
  back,
  button,
  expect,
  expectRoute,
  heading,
  openTab,
  passParentCheck,
  requestCount,
  show,
  tab,
  tapBackdrop,
  tapTwice,
  test,
  text,
} from './app'
import { handIn } from './practise'

/**
 * The match is exact because `等级1` would otherwise also find `等级14` and `等级15`.
 */
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true })
const inDialog = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })
/**
 * Matches any text within the row, not just the task's name, so a status such as `已领取` can select
 * rows too.
 */
const task = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
const codeField = (page: Page) => page.getByPlaceholder('请输入好友的助力码')

const ASSIST_SEASON = 'starlight_mall/assist_active_info'
const STAR_SEASON = 'starlight_mall/star_active_info'

test('a friend’s code opens the first tier, whose stars are claimed once', async ({ page, enter, sandbox }) => {
  await enter()
  await openTab(page, '赚奖品')
  await expect(text(page, '星光值:120')).toBeVisible()
  await button(page, '赚星光').click()
  await button(page, '助力赚星光').click()
  await expect(text(page, '累计助力次数：0次')).toBeVisible()
  await button(page, '帮忙助力').click()
  await expect(text(page, '您本月还可助力:1次')).toBeVisible()
  // An unknown code reaches the server but must not use up the month's one assist, which the
  // friend's code needs next.
  await codeField(page).fill('Z1')
  await button(page, '确认').click()
  await expect(text(page, '没有找到这个助力码')).toBeVisible()
  await codeField(page).fill(FRIEND_CODE)
  await button(page, '确认').click()
  await expect(text(page, '累计助力次数：1次')).toBeVisible()

  // The request count below shows that the second tap sends no second claim.
  await tapTwice(page, '一键领取')
  await expect(inDialog(page, '星光值×100')).toBeVisible()
  await tapBackdrop(page)
  await expect(group(page, '助力1次').getByRole('button', { name: '已领取' })).toHaveCount(1)
  await expect(button(page, '一键领取')).toHaveCount(0)
  expect(requestCount(sandbox, 'POST starlight_mall/assist_award_receive')).toBe(1)

  await button(page, '帮忙助力').click()
  await codeField(page).fill(FRIEND_CODE)
  await button(page, '确认').click()
  await expect(text(page, '您本月的助力次数已达上限')).toBeVisible()
  // Three confirmations make two requests: the unknown code and the friend's first use. The third
  // is answered on the page, because the month's assist is already spent.
  expect(requestCount(sandbox, 'PUT starlight_mall/goods_exchange_rights')).toBe(2)
  await tapBackdrop(page)

  await button(page, '邀请助力').click()
  await expect(text(page, 'Z10001')).toBeVisible()
  await button(page, '分享截图').click()
  // Keeps only the names of the calls, as their arguments don't matter here.
  const shared = () => page.evaluate(() => window.phone.weChat.calls.map(([name]) => name))
  // Polled with a longer limit, because the image is shared some time after the tap and not as
  // part of it.
  await expect.poll(shared, { timeout: 30_000 }).toContain('_shareImageToWx')
  await tapBackdrop(page)
  await back(page)
  // The 120 stars of the start plus the 100 of the tier, counted once despite the double tap.
  await expect(text(page, '星光值:220')).toBeVisible()
})

test('the pass opens its members’ prizes to who comes back with the year’s card', async ({ page, enter }) => {
  await enter()
  await show(page, 'vipHelpActivity')
  await expect(button(page, /去激活/)).toBeVisible()
  await show(page, 'redeemCode')
  await page.getByPlaceholder('输入兑换码').fill('TAVRIN365')
  await button(page, '提交').click()
  await expect(page.getByText('兑换成功')).toBeVisible()
  await back(page)
  // Waiting for the count first gives the next check its meaning: a page that hasn't loaded would
  // lack the button as well.
  await expect(text(page, '累计助力次数：0次')).toBeVisible()
  await expect(button(page, /去激活/)).toHaveCount(0)
})

test('a practice raises the level, whose prizes and wish are claimed', async ({ page, enter, sandbox }) => {
  // Triples the timeout, since this test goes through a whole practice and several claims.
  test.slow()
  await enter('', memberLogin)
  await openTab(page, '赚奖品')
  await button(page, '赚星光').click()
  await button(page, '限时赚星光').click()
  await expect(group(page, '等级14')).toContainText('60/100')
  await button(page, '心愿单').click()
  // A wish may be chosen ahead of its level, but it can't be claimed at level 14. The refusal
  // leaves the choice open, so it can still be confirmed.
  await button(page, '彩虹风筝×1').click()
  await button(page, '确认领取').click()
  await expect(text(page, '您未达到领取等级，请升级后领取!')).toBeVisible()
  await button(page, '我选好了').click()
  await expect(button(page, '心愿单：彩虹风筝')).toBeVisible()

  await tab(page, '活动任务').click()
  await task(page, '完成1次练习').getByRole('button', { name: '前往完成' }).click()
  await expectRoute(page, 'unitListNew')
  const practice = { zsd: '三位数的加减混合', grade: 3, updown: 1, publisher: 1, unitid: 3, practisetype: 0 }
  // `handIn` receives the opening of the practice as a callback, so it controls when the screen
  // appears. `void` drops the result of `show`.
  await handIn(page, async () => void (await show(page, 'webContent', practice)))
  // The page must have reported the practice before the pass is opened, or the pass could still
  // show the old progress.
  await expect.poll(() => requestCount(sandbox, 'PUT activities/activity/task/progress/template_id')).toBe(1)
  await show(page, 'starsHelpActivity')

  await expect(task(page, '完成3次练习')).toContainText('1/3')
  // Begun before the claim and awaited after it, because the response may arrive while the checks
  // below are still running.
  const balance = page.waitForResponse('**/user/star/values*')
  // The claim takes effect, although its response is lost.
  sandbox.bend({ path: 'task/reward/new', lost: true, times: 1 })
  // Two taps on a claim whose response is lost must still make one request. The page reports that
  // no result came, yet shows the new state.
  await tapTwice(page, '领取')
  await expect(page.getByText('没有收到结果')).toBeVisible()
  // Level 14 stood at 60/100. Another 50 points make 110, which fills that level and leaves 10 for
  // level 15.
  await expect(group(page, '等级15')).toContainText('10/100')
  await expect(task(page, '完成1次练习')).toContainText('已领取')
  expect(requestCount(sandbox, 'GET task/reward/new')).toBe(1)
  // Read before the level prizes are claimed, so the final balance must be this value plus their
  // 930 stars.
  const { stars } = await (await balance).json()

  await tab(page, '活动奖励').click()
  await button(page, '全部领取').click()
  await expect(inDialog(page, '星光值×930')).toBeVisible()
  await tapBackdrop(page)
  await expect(group(page, 'LV15').getByRole('button', { name: '已领取' })).toHaveCount(3)
  // A second claim of everything finds nothing left at this level and says so, instead of showing
  // the prizes again.
  await button(page, '全部领取').click()
  await expect(text(page, '升级后可领取奖励')).toBeVisible()

  // Nothing dismisses a claim that is under way.
  const claims: Route[] = []
  // The handler only collects the route, so the request hangs until `continue` is called. That
  // holds the claim open long enough to look at the disabled button.
  await page.route('**/star_award_receive', (route) => claims.push(route))
  await button(page, '心愿单：彩虹风筝').click()
  await button(page, '确认领取').click()
  await tapTwice(page, '确认兑换')
  await expect(button(page, '取消')).toBeDisabled()
  await expect.poll(() => claims.length).toBe(1)
  // Lets the held request go on to the server unchanged.
  await claims[0]?.continue()
  // One that is refused for its time is sent again.
  await page.unroute('**/star_award_receive')
  await expect(heading(page, '彩虹风筝')).toBeVisible()
  await button(page, '前往<我的订单>').click()
  await expect(page.getByRole('listitem').filter({ hasText: '彩虹风筝' })).toBeVisible()
  await back(page)
  // Once the wish is claimed, its button states the prize and no longer leads to a choice.
  await button(page, '心愿单：彩虹风筝').click()
  await expect(text(page, '您已经领取了大奖-彩虹风筝')).toBeVisible()
  await show(page, 'exchangeBox')
  await expect(text(page, `我的星光值：${stars + 930}`)).toBeVisible()
})

test('claimed tasks whose list fails to reload are offered until the server says that they are claimed', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // Gives both tasks the same status. It drops all earlier overrides first, so calling it also
  // ends a failing list or a replaced claim.
  const answerTasks = (status: number) => {
    const tasking_list = [1, 2].map((id) => ({ id, description: `任务${id}`, times: 1, complete_times: 1, status }))
    sandbox.unbend()
    sandbox.bend({ path: 'task/all', body: { tasking_list } })
  }
  answerTasks(100)
  await show(page, 'starsHelpActivity')
  await tab(page, '活动任务').click()
  await expect(task(page, '任务1')).toBeVisible()
  // Set only once the list is on screen: the claim will succeed, but the reload after it fails, so
  // the page keeps its old list.
  sandbox.unbend()
  sandbox.bend({ path: 'task/all', status: 400 })
  sandbox.bend({ path: 'task/reward/new', body: {} })

  await button(page, '全部领取').click()
  await expect(page.getByText('领取成功')).toBeVisible()
  // The reload that follows has failed by then.
  await expect(button(page, '全部领取')).toBeEnabled()
  answerTasks(255)
  // The stale list still offers the claim. This tap must pick up the server's new list, find both
  // tasks claimed and correct the rows.
  await button(page, '全部领取').click()
  await expect(page.getByText('没有可以领取的奖励')).toBeVisible()
  await expect(task(page, '已领取')).toHaveCount(2)
})

test('an assist and a claim whose responses are lost count once, and coins reach the courses', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter('', memberLogin)
  await show(page, 'vipHelpActivity', { openHelp: true })
  await expect(text(page, '您本月还可助力:1次')).toBeVisible()
  await codeField(page).fill(FRIEND_CODE)
  // The server carries out the assist, but the page never gets the answer. `times: 1` leaves later
  // requests alone.
  sandbox.bend({ path: 'starlight_mall/goods_exchange_rights', method: 'PUT', lost: true, times: 1 })
  await button(page, '确认').click()
  // The count falls from 1 to 0 without a response to the assist, so the page can't be relying on
  // that response for it.
  await expect(text(page, '您本月还可助力:0次')).toBeVisible()
  await button(page, '确认').click()
  await expect(text(page, '您本月的助力次数已达上限')).toBeVisible()
  // The second confirmation is refused on the page; sending it would have made this 2.
  expect(requestCount(sandbox, 'PUT starlight_mall/goods_exchange_rights')).toBe(1)
  await tapBackdrop(page)
  await expect(text(page, '累计助力次数：3次')).toBeVisible()

  // The same loss for the claim: the tier has to end up as received, with nothing left to claim.
  sandbox.bend({ path: 'starlight_mall/assist_award_receive', lost: true, times: 1 })
  await button(page, '一键领取').click()
  await expect(group(page, '助力3次').getByRole('button', { name: '已领取' })).toHaveCount(3)
  await expect(button(page, '一键领取')).toHaveCount(0)
  await show(page, 'advanceClass2', { course_pack_id: 301 })
  await expect(page.getByText('我的Tavrin币：230')).toBeVisible()
})

test('what hasn’t loaded isn’t stated, and the server decides on an assist', async ({ page, enter, sandbox }) => {
  await enter()
  // Fails the reads behind both passes but not the assist itself, so the page has to send a code
  // without knowing whether any assist remains.
  for (const path of [ASSIST_SEASON, STAR_SEASON, 'starlight_mall/remain']) sandbox.bend({ path, status: 400 })
  await show(page, 'vipHelpActivity', { openHelp: true })
  await codeField(page).fill(FRIEND_CODE)
  await button(page, '确认').click()
  await expect(text(page, '助力成功')).toBeVisible()
  // An unknown total is shown as dashes, since 0 would be a statement about the user.
  await expect(text(page, '累计助力次数：--次')).toBeVisible()
  // Whether the user is a member is unknown too, so activation isn't offered.
  await expect(button(page, /去激活/)).toHaveCount(0)

  await show(page, 'starsHelpActivity')
  await expect(heading(page, '星光通行证')).toBeVisible()
  // The last one belongs to the screen on top, as the assist pass beneath may have a refresh
  // button of its own.
  await expect(button(page, '刷新').last()).toBeVisible()
  // None of these texts may stand in for data that failed to load: no prize list, no limit
  // reached, no level zero.
  await expect(page.getByText(/全部奖励|已达上限|LV0/).filter({ visible: true })).toHaveCount(0)
  sandbox.unbend()
  await button(page, '刷新').last().click()
  await expect(group(page, '等级1')).toBeVisible()
  await back(page)
  await expect(heading(page, '星光通行证')).toHaveCount(0)
  // What has failed is requested again at the return.
  await expect(button(page, '一键领取')).toBeVisible()
})

test('the end of a season stops the assist pass’s claim, and closes the star pass', async ({
  page,
  enter,
  sandbox,
}) => {
  // Installed before the app starts, so that its countdowns run on the controlled clock.
  await page.clock.install()
  await enter('', memberLogin)
  const assist_award = [{ id: 1, reward_type: 1, receive_status: 0 }]
  const award_info_list = [{ assist_count: 1, assist_award }]
  // The remaining time is in seconds: 600 here matches the 600,000 milliseconds that are skipped
  // below. One unclaimed prize keeps the claim button on screen until then.
  sandbox.bend({ path: ASSIST_SEASON, body: { season_id: 1, remain_time: 600, award_info_list } })
  // This season is over from the outset, so the star pass can only be confirmed away, which leads
  // to the home.
  sandbox.bend({ path: STAR_SEASON, body: { remain_time: 0 } })

  await show(page, 'starsHelpActivity')
  await button(page, '确认').click()
  await expectRoute(page, 'index')

  await show(page, 'vipHelpActivity')
  await expect(button(page, '一键领取')).toBeVisible()
  await page.clock.fastForward(600_000)
  await expect(text(page, '本轮活动已结束')).toBeVisible()
  await tapBackdrop(page)
  await button(page, '确认').click()
  await expect(text(page, '活动倒计时：剩余0天0小时0分')).toBeVisible()
  // The prize is still unclaimed in the response, so it's the end of the season that removes the
  // button.
  await expect(button(page, '一键领取')).toHaveCount(0)
  // Confirming the end leaves the user on the assist pass, unlike the star pass above.
  await expectRoute(page, 'vipHelpActivity')
})

test('on an iPhone under review, the VIP overview and a membership task ask a parent', async ({
  page,
  enter,
  sandbox,
}) => {
  sandbox.bend({ path: 'vip/ios/verify', body: { flag: true } })
  await enter('os=ios')
  await show(page, 'vipHelpActivity')
  await button(page, /去激活/).click()
  await expect(inDialog(page, '星光值×3500')).toBeVisible()
  await button(page, '立即解锁').click()
  await passParentCheck(page)
  await expectRoute(page, 'payCenter')

  const tasking_list = [
    { id: 1, description: '开通会员', times: 1, complete_times: 0, url: 'membership' },
    { id: 2, description: '过期任务', times: 1, complete_times: 2, end: true, end_timestamp: 1 },
  ]
  await back(page)
  await expectRoute(page, 'vipHelpActivity')
  sandbox.bend({ path: 'task/all', body: { tasking_list } })
  // Counted before the screen opens. If it is 4, the first load makes 5, and only a reload takes
  // it past `asked + 1`.
  const asked = requestCount(sandbox, 'GET task/all')
  await show(page, 'starsHelpActivity')
  await tab(page, '活动任务').click()
  // The task whose time has passed reloads the list.
  await expect.poll(() => requestCount(sandbox, 'GET task/all')).toBeGreaterThan(asked + 1)
  await task(page, '开通会员').getByRole('button').click()
  await passParentCheck(page)
  await expectRoute(page, 'payCenter')
})
