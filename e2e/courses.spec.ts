import type { Locator, Page } from '@playwright/test'
import { memberLogin } from '../sandbox/people'
import {
  back,
  button,
  eventsOf,
  expect,
  expectRoute,
  heading,
  hosted,
  openTab,
  passParentCheck,
  passThrottle,
  requestCount,
  show,
  tab,
  test,
  topRoute,
} from './app'
import { handInAll } from './practise'
import { expectPlaying, leaveLesson, seekVideo, videoTime } from './video'

const guide = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })
const frameButton = (page: Page, path: string, name: string) => hosted(page, path).last().getByRole('button', { name })
const selectedLesson = (page: Page, name: string) => page.getByRole('tab', { name, selected: true })

test.beforeEach(({ page }) => page.clock.install())

/** Presses once the time is over in which `navigate` drops a second call, and expects the route. */
async function go(page: Page, control: Locator, route: string) {
  await passThrottle(page)
  await control.click()
  await expectRoute(page, route)
}

/** Runs the app's clock on, through the order polls, until the check holds. */
const advanceUntil = (page: Page, check: () => Promise<boolean>) =>
  expect.poll(() => page.clock.runFor(500).then(check), { intervals: [100], timeout: 20_000 }).toBe(true)

async function leave(page: Page, route: string) {
  await passThrottle(page)
  await button(page, '返回').last().click()
  await expectRoute(page, route)
}

async function leavePlayer(page: Page, route: string) {
  await leaveLesson(page)
  await expectRoute(page, route)
}

/**
 * Plays to the end. The watch counter counts progress events, so the app's clock runs while the video stands still,
 * clear of its question. `beforeEnd` waits for what the watching has set off.
 */
async function watchThrough(page: Page, beforeEnd?: () => Promise<unknown>) {
  const setRate = (playbackRate: number) =>
    page.locator('video').evaluate((video, rate) => void Object.assign(video, rate), { playbackRate })
  await expectPlaying(page)
  await setRate(0)
  await seekVideo(page, 1)
  await page.waitForFunction(() => (document.querySelector('video')?.readyState ?? 0) > 2)
  await page.clock.runFor(58_000)
  await beforeEnd?.()
  await seekVideo(page, -0.3)
  await setRate(1)
}

async function swipeLeft(page: Page, from: Locator) {
  await from.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await from.boundingBox()) ?? {}
  await page.mouse.down()
  await page.mouse.move(x + width / 2 - 120, y + height / 2, { steps: 6 })
  await page.mouse.up()
}

/** From the root tabs: the courses stand in the study centre and in my courses. */
async function expectOwned(page: Page, ...names: string[]) {
  await openTab(page, '学习中心')
  for (const name of names) await expect(button(page, new RegExp(`${name} 有效期至`))).toBeVisible()
  await show(page, 'myAdvanceClass')
  for (const name of names) await expect(button(page, new RegExp(`${name} \\d个课程专题 共\\d+次课$`))).toBeVisible()
}

test('a new user is guided through the trial course and signs up', async ({ page, open, sandbox }) => {
  test.slow()
  await open()
  await button(page, '同意').click()
  await page.getByRole('checkbox').click()
  await button(page, '微信登录').click()
  for (const name of ['学生', '三年级', '人教版']) await page.getByRole('radio', { name, exact: true }).click()
  await page.getByRole('checkbox').first().click()
  await button(page, '我选好了').click()
  await button(page, /^开启学习之旅/).click()

  await go(page, page.getByRole('dialog').getByRole('button', { name: /五天数学思维体验课/ }), 'advanceClass')
  await go(page, guide(page, '点击播放'), 'newVideoBox')
  await expectPlaying(page)
  await expect(page.locator('video')).toHaveCount(1)
  await leavePlayer(page, 'advanceClass')
  await handInAll(page, () => go(page, guide(page, '去练习'), 'webContentVideo'), 1)
  await expectRoute(page, 'videoPractiseReport')
  await leave(page, 'advanceClass')
  await go(page, guide(page, '立即报名'), 'courseAdvView')
  expect(requestCount(sandbox, 'POST py/course/feedback/video')).toBe(1)

  await frameButton(page, 'course/trial', '立即报名').click()
  await frameButton(page, 'course/trial', '确认付款').click()
  await advanceUntil(page, () => hosted(page, 'course/trial').getByText('报名成功').isVisible())
  await go(page, frameButton(page, 'course/trial', '去上课'), 'advanceClass')
  await leave(page, 'index')
  await show(page, 'advanceClass', { course_id: 101, hasGuide: true })
  await expect(page.getByText(/^你的学号：\d+$/)).toBeVisible()
  await expect(button(page, /跳过|^立即报名$/)).toHaveCount(0)

  // Tomorrow's lesson waits for its day.
  await tab(page, '课程目录').click()
  await button(page, /未解锁.*画图解应用题/).click()
  await expect(selectedLesson(page, '画图解应用题')).toBeVisible()
  await button(page, /^\d+\.\d+开课$/)
    .last()
    .click()
  expect(await topRoute(page)).toBe('advanceClass')
  await back(page)
  await expectOwned(page, '五天数学思维体验课')
})

test('a skipped guide stays ended, and a closed lesson leads to the sign-up page', async ({ page, enter }) => {
  await enter()
  await show(page, 'advanceClass', { hasGuide: true })
  await expect(guide(page, '点击播放')).toBeVisible()
  await guide(page, '跳过').click()
  await tab(page, '年、月、日').click()
  await go(page, button(page, '去解锁').last(), 'courseAdvView')
  await show(page, 'advanceClass', { course_id: 101, hasGuide: true })
  await expect(button(page, '立即报名').last()).toBeVisible()
  await page.clock.runFor(1500)
  await expect(button(page, '跳过')).toHaveCount(0)

  await swipeLeft(page, heading(page, '算式里的小魔术').first())
  await expect(tab(page, '课程目录')).toHaveAttribute('aria-selected', 'true')
})

test('a pressed title brings its list into view', async ({ page, enter }) => {
  await enter()
  for (const [route, params, title, lastLesson] of [
    ['advanceClass', {}, '课程目录', /间隔问题/],
    ['advanceClass2', { course_pack_id: 301 }, '视频目录', /画图解应用题/],
  ] as const) {
    await show(page, route, params)
    await tab(page, title).click()
    await expect(page.getByText(lastLesson).last()).toBeInViewport()
    await back(page)
  }
})

test('a member unlocks one topic course with coins and another with money', async ({ page, enter, sandbox }) => {
  test.slow()
  await enter('', memberLogin)
  await openTab(page, '学习中心')
  await go(page, button(page, /巧算大本营.*前往学习/), 'advanceClass2')
  await passThrottle(page)
  await button(page, /消耗120Tavrin币解锁/).click()
  await expect(hosted(page, 'specialSuccess').getByText('巧算大本营')).toBeVisible()
  await frameButton(page, 'specialSuccess', '去上课').click()
  await expect(button(page, '进入课堂')).toBeVisible()
  await expect(button(page, /解锁本专题/)).toHaveCount(0)
  await back(page)

  await go(page, button(page, /图形变变变.*前往学习/), 'advanceClass2')
  await button(page, /我的Tavrin币：80/).click()
  await expect(page.getByText('Tavrin币不足！')).toBeVisible()
  await go(page, button(page, '解锁本专题￥29'), 'courseAdvView')
  await frameButton(page, 'specialPay', '确认付款').click()
  await advanceUntil(page, () => frameButton(page, 'specialPay', '去上课').isVisible())
  await frameButton(page, 'specialPay', '去上课').click()
  await expect(button(page, '去练习')).toBeVisible()
  expect(requestCount(sandbox, 'POST wx_pay/app_currency_to_buy')).toBe(1)

  await back(page)
  await openTab(page, '首页')
  await expectOwned(page, '巧算大本营', '图形变变变')
})

test('coins whose purchase got no response open the course, and are not spent again', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter('', memberLogin)
  await show(page, 'advanceClass2', { course_pack_id: 301 })
  await go(page, button(page, '立即试看'), 'newVideoBox')
  await expectPlaying(page)
  await seekVideo(page, 30)
  sandbox.bend({ path: 'wx_pay/app_currency_to_buy', lost: true })
  await button(page, /消耗120Tavrin币解锁/)
    .last()
    .click()
  await expectRoute(page, 'courseAdvView')
  expect(requestCount(sandbox, 'POST wx_pay/app_currency_to_buy')).toBe(1)
})

test('at the end of a trial in full screen, coins lead a non-member through the parental check to the membership', async ({
  page,
  enter,
  sandbox,
}) => {
  sandbox.bend({ path: 'vip/ios/verify', body: { flag: true } })
  await enter('os=ios')
  await show(page, 'advanceClass2', { course_pack_id: 301, 来源: '排位赛' })
  await expect
    .poll(() => eventsOf(page, 'py_ENTER'))
    .toContainEqual(expect.objectContaining({ page_name: '专题课详情页', source: '排位赛' }))
  await go(page, button(page, '立即试看'), 'newVideoBox')
  await expectPlaying(page)
  await seekVideo(page, 30)
  await button(page, /消耗120Tavrin币解锁/)
    .last()
    .click()
  await button(page, '马上前往').click()
  await passThrottle(page)
  await passParentCheck(page)
  await expectRoute(page, 'payCenter')
  expect(await eventsOf(page, 'py_CLICK')).toContainEqual(
    expect.objectContaining({
      btn_name: '培优视频播放页_Tavrin币解锁',
      course_pack_id: '专题课301',
      course_level: 'L1',
    }),
  )
})

test('a trial that has ended in full screen plays on once the course is bought', async ({ page, enter }) => {
  test.slow()
  await enter()
  await show(page, 'advanceClass2', { course_pack_id: 301 })
  await go(page, button(page, '立即试看'), 'newVideoBox')
  await expectPlaying(page)
  await seekVideo(page, 30)
  await go(page, button(page, '解锁本专题￥29').last(), 'courseAdvView')
  await frameButton(page, 'specialPay', '确认付款').click()
  await advanceUntil(page, () => frameButton(page, 'specialPay', '去上课').isVisible())
  await back(page)
  await expectRoute(page, 'newVideoBox')
  await expect(page.getByText(/^试看结束/)).toHaveCount(0)
  await expect.poll(() => videoTime(page)).toBeGreaterThan(31)
})

test('a topic lesson that plays inline earns its rank points once', async ({ page, enter, sandbox }) => {
  test.slow()
  await enter()
  await show(page, 'advanceClass2', { course_pack_id: 304, currentVideoId: '304-2' })
  await expect(selectedLesson(page, '2.认识小数').getByRole('img', { name: '正在播放' })).toBeVisible()
  // The page reloads its catalogue when the points have come.
  await watchThrough(page, () => expect.poll(() => requestCount(sandbox, 'POST py/course/catalogue/formal')).toBe(2))
  await expect(page.getByText('排位积分+10')).toBeVisible()
  await guide(page, '关闭').click()

  // At a second end, too, they can't be closed before they have counted up.
  await button(page, '播放').click()
  await seekVideo(page, -0.3)
  await expect(page.getByRole('dialog').getByRole('button', { name: '关闭', disabled: true })).toBeVisible()
  await guide(page, '关闭').click()

  await tab(page, '3.混合运算').click()
  await expect(page.getByText('完整观看+10排位积分')).toBeVisible()
  await tab(page, '2.认识小数').click()
  await expect(selectedLesson(page, '2.认识小数')).toBeVisible()
  await expect(page.getByText('完整观看+10排位积分')).toHaveCount(0)
})

test('a formal course is bought from its landing page, watched and practised', async ({ page, enter }) => {
  test.slow()
  await enter()
  await show(page, 'advanceClass1', { course_pack_id: 201 })
  await expect(selectedLesson(page, '今天 试听')).toBeVisible()
  await go(page, button(page, '立即报名').last(), 'courseAdvView1')
  await go(page, frameButton(page, 'course/formal', '立即报名'), 'coursePay')
  await button(page, '确定支付').click()
  await advanceUntil(page, async () => (await topRoute(page)) === 'coursePaySuccess')
  await back(page)
  await expectOwned(page, '三年级数学思维课')

  await go(page, button(page, /三年级数学思维课 4个课程专题/), 'advanceClass1')
  await expect(page.getByText('你的学号：10001')).toBeVisible()
  await go(page, button(page, '点击播放'), 'newVideoBox')
  await watchThrough(page)
  await leave(page, 'advanceClass1')
  await expect(page.getByText('已完成', { exact: true })).toHaveCount(1)
  await handInAll(page, () => go(page, button(page, '去练习'), 'webContentVideo'), 1)
  await expectRoute(page, 'videoPractiseReport')
  await expect(heading(page, '答题情况')).toBeVisible()
  await leave(page, 'advanceClass1')
  await expect(selectedLesson(page, '已学完 今天')).toBeVisible()

  await swipeLeft(page, heading(page, '连加与连减'))
  await expect(heading(page, '乘除法口算')).toBeVisible()
  await expect(button(page, '未解锁')).toHaveCount(2)
  const expectHiddenWhileCovered = async () => {
    await expect(page.getByRole('dialog')).toBeVisible()
    await show(page, 'contactUs')
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await back(page)
  }
  await button(page, '课程大纲').click()
  await expectHiddenWhileCovered()
  await button(page, /间隔问题/).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await button(page, '查看完整介绍').click()
  await expectHiddenWhileCovered()
  await expect(page.getByRole('dialog').getByText(/难不倒你了/)).toBeVisible()
  await button(page, '知道了').click()
})

test('failed loads can be retried, and an expired pack is listed only in my courses', async ({
  page,
  enter,
  sandbox,
}) => {
  const packs = [{ course_pack_id: 201, course_pack_name: '去年的课', course_pack_type: 2, course_pack_status: 4 }]
  sandbox.bend({ path: 'py/course/bought', status: 500 })
  await enter()
  await openTab(page, '学习中心')
  await expect(button(page, /巧算大本营.*前往学习/)).toBeVisible()
  await expect(page.getByText('暂无已报课程')).toHaveCount(0)
  sandbox.unbend()
  sandbox.bend({ path: 'py/course/bought', body: { bought_course_packs: packs } })
  await button(page, '刷新').click()
  await expect(page.getByText('暂无已报课程')).toBeVisible()

  await show(page, 'myAdvanceClass')
  await passThrottle(page)
  await button(page, /已失效.*去年的课/).click()
  await expect(page.getByText('该课包已过有效期')).toBeVisible()
  expect(await topRoute(page)).toBe('myAdvanceClass')

  sandbox.bend({ path: 'py/course/catalogue', status: 500, times: 1 })
  await show(page, 'advanceClass', { course_id: 101, hasGuide: true })
  await button(page, '刷新').click()
  await expect(guide(page, '点击播放')).toBeVisible()
})

test('after a log-out the study centre is empty and offers the login', async ({ page, enter }) => {
  await enter()
  await openTab(page, '学习中心')
  await expect(button(page, /生活里的应用题 有效期至/)).toBeVisible()
  await openTab(page, '我的')
  await page.clock.fastForward(5000)
  await go(page, button(page, '退出登录'), 'login')
  await show(page, 'index')
  await openTab(page, '学习中心')
  await expect(button(page, '去登录')).toBeVisible()
  await expect(button(page, /有效期至|前往学习/)).toHaveCount(0)
})

test('the course plan leads to the trial course and to the home tab', async ({ page, enter }) => {
  await enter()
  await openTab(page, '学习中心')
  await show(page, 'coursePlan')
  await go(page, button(page, /五天数学思维体验课.*立即领取/), 'advanceClass')
  await expect(selectedLesson(page, '混合运算')).toBeVisible()
  await back(page)
  await go(page, button(page, '开启学习之旅'), 'index')
  await expect(tab(page, '首页')).toHaveAttribute('aria-selected', 'true')
})
