/*
 * Runs practices and tests of many kinds to their end and checks the report each one leads to,
 * with its score, stars, answer sheet and way back. A test opens a practice from a list or
 * directly by its parameters, hands it in with a set number of mistakes, and often uses the first
 * returned question to compare the right answer shown in the review. The sandbox can delay, fail
 * or replace a response, and its request counts show what was sent once and what was repeated.
 * Star totals build on a balance of 120, which has to be loaded before the practice ends.
 */
import type { Page } from '@playwright/test'
import { memberLogin, type Sandbox } from '../sandbox'
import { syncId } from '../sandbox/content/syncPlan'
import { back, button, expect, expectRoute, heading, hosted, requestCount, show, test } from './app'
import { handInAll, pressFor } from './practise'

const PART = syncId(1, 5, 1, 1)
const UNIT = syncId(1, 5, 1)

/**
 * Checking the route after each step back keeps the next press from landing on a screen that is
 * still leaving.
 */
async function backTo(page: Page, route: string) {
  await back(page)
  await expectRoute(page, route)
}

/** Opens the first question from the report on top, sees the wrong answer beside the right one, and comes back. */
async function reviewFirst(page: Page, host: string, report: string, answer?: string) {
  await pressFor(page, /^第1题/, host)
  // Without a first question the text would end in `undefined` and the check would fail. Callers
  // hand in at least one mistake, and the first question has to be among them, as the next check
  // refuses the mark of a right answer.
  await expect(hosted(page).getByRole('status')).toContainText(`正确答案：${answer}`)
  await expect(hosted(page).getByRole('status')).not.toHaveClass(/right/)
  await backTo(page, report)
}

/** The star balance must be loaded before the practice ends, or the response would include its stars. */
const balanceLoaded = (sandbox: Sandbox) =>
  expect.poll(() => requestCount(sandbox, 'GET user/star/values')).toBeGreaterThan(0)

/**
 * Opens the practice by its parameters and not by a button, so a test can reach a kind without
 * going through its list.
 */
const finish = (page: Page, params: object, wrong: number) =>
  handInAll(page, () => show(page, 'webContentVideo', params), wrong)

test('a thinking-advance exercise ends on its report, and its card shows the stars', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // An empty body carries no progress, and the page has to offer the refresh button for it as for
  // a failed load.
  sandbox.bend({ path: 'ai/semester_knowledge_progress', body: {} })
  await show(page, 'extendExercise')
  await expect(button(page, '刷新')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  await expect(button(page, /未解锁/)).toHaveCount(7)
  const [first] = await handInAll(page, () => pressFor(page, '巧添小括号，立即挑战', 'webContent'), 1)
  await expectRoute(page, 'unitPractiseReport')
  await reviewFirst(page, 'webContent', 'unitPractiseReport', first?.answer)
  await backTo(page, 'extendExercise')
  await expect(page.getByRole('img', { name: '4颗星' })).toBeVisible()
  // A finished exercise offers a choice first, from which the report opens again without a new
  // practice.
  await button(page, '巧添小括号，继续挑战').click()
  await button(page, '查看报告').click()
  await expectRoute(page, 'unitPractiseReport')
})

test('a mock test ends on its report and answer sheet, and the list shows the result', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  await balanceLoaded(sandbox)
  sandbox.bend({ path: 'unit/semester/test/stat', status: 500, times: 1 })
  await show(page, 'mockTest')
  await button(page, '刷新').click()
  // Three mistakes in ten questions give the 70% in the list and 7 stars, which take the balance
  // from 120 to 127.
  const [first] = await handInAll(page, () => pressFor(page, '第二单元，立即测试', 'webContent'), 3)
  await expect(page.getByText('+7星光')).toBeVisible()
  await expect(button(page, /星光值\s*127/)).toBeVisible()
  await expect(heading(page, '劣势知识点')).toBeVisible()

  await pressFor(page, '查看答题卡', 'questionCardNew')
  await expect(page.getByText('第二单元测试')).toBeVisible()
  await reviewFirst(page, 'webContent', 'questionCardNew', first?.answer)
  await backTo(page, 'unitTestReport')
  await backTo(page, 'mockTest')
  await expect(page.getByText('正确率 70%')).toBeVisible()

  await button(page, '第二单元，再次测试').click()
  await button(page, '查看报告').click()
  await expect(page.getByText('70.0%')).toBeVisible()
  // Opening the report again must not add the stars a second time, which would make 134.
  await expect(button(page, /星光值\s*127/)).toBeVisible()
  await backTo(page, 'mockTest')
  await pressFor(page, '第三单元，未解锁', 'payCenter')
})

test('the star balance shows on a screen that covers the home from the start', async ({ page, enter }) => {
  await enter()
  // The script runs before the app's own scripts at the reload. Its timer opens the report as soon
  // as the home is the top route and stops once the report is on top. The optional chaining covers
  // the time before `phone` exists.
  await page.addInitScript(() => {
    const timer = setInterval(() => {
      if (window.phone?.topRoute() === 'index') window.phone.open('unitTestReport', { reView: true })
      if (window.phone?.topRoute() === 'unitTestReport') clearInterval(timer)
    }, 0)
  })
  await page.reload()
  await expectRoute(page, 'unitTestReport')
  await expect(button(page, /星光值\s*120/)).toBeVisible()
})

test('the final sprint shows its paper untested, then with the result', async ({ page, enter }) => {
  await enter('', memberLogin)
  await show(page, 'finalsprint')
  await expect(page.getByText('待测试')).toHaveCount(2)
  const [first] = await handInAll(page, () => pressFor(page, '立刻测试', 'webContent'), 2)
  await expectRoute(page, 'unitTestReport')
  await backTo(page, 'finalsprint')
  // Two mistakes in ten questions. `exact` keeps longer texts that merely contain 80% from
  // matching.
  await expect(page.getByText('80%', { exact: true })).toBeVisible()
  await expect(page.getByText('待测试')).toHaveCount(0)
  await pressFor(page, '查看答题卡', 'questionCardNew')
  await reviewFirst(page, 'webContent', 'questionCardNew', first?.answer)
  await backTo(page, 'finalsprint')

  await handInAll(page, () => pressFor(page, '期末测试，立即训练', 'webContent'))
  await expectRoute(page, 'unitTestReport')
  await backTo(page, 'finalsprint')
  await expect(button(page, '期末测试，再次训练')).toBeVisible()
})

test('the second report design asks for an opinion and adds its stars once', async ({ page, enter, sandbox }) => {
  await enter()
  await balanceLoaded(sandbox)
  const practice = { zsd: '连乘解决问题', grade: 3, updown: 1, publisher: 1, unitid: 6, practisetype: 0 }
  const [first] = await handInAll(page, () => show(page, 'webContent', practice), 1)
  await button(page, '不喜欢').click()
  await button(page, '吐槽完毕').click()
  await expect(page.getByText('您什么都没有选哦～')).toBeVisible()
  for (const name of ['题太难', '题太简单', '操作麻烦']) await page.getByRole('checkbox', { name }).click()
  // The wait starts before the press that sends the feedback, or the request could be gone by the
  // time it is awaited.
  const sent = page.waitForRequest('**/ai/feedback/practise/report')
  await button(page, '吐槽完毕').click()
  expect((await sent).postDataJSON()).toMatchObject({
    c_type: 2,
    comment: '1,5',
    zsd_name: '连乘解决问题',
    publisher: 1,
  })

  await reviewFirst(page, 'webContent', 'unitPractiseReportAB', first?.answer)
  // The balance is 120 plus 5, read after a question was opened and closed. Adding the stars again
  // at the return would give 130.
  await expect(button(page, /星光值\s*125/)).toBeVisible()
  await button(page, '不喜欢').click()
  // Three boxes were pressed but two stay checked, in line with the two numbers `1,5` in the
  // posted comment. The report has to keep them after it was sent.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2)
})

// Makes one test per row. Two rows share a report, and the `do_type` values in the title keep
// their names apart.
for (const [report, items] of [
  [
    'videoPractiseReport',
    [1001, 2001, 2002].map((do_type) => ({ do_type, name_id: do_type === 1001 ? PART : 'lesson' })),
  ],
  ['syncPractiseReport', [1002, 1003, 1004].map((do_type) => ({ do_type, name_id: PART }))],
  ['syncPractiseReport', [1101, 1102, 1103, 1104].map((do_type) => ({ do_type, name_id: PART }))],
] as const) {
  test(`practices ${items.map(({ do_type }) => do_type)} end on ${report} and its answers`, async ({ page, enter }) => {
    test.slow()
    await enter()
    for (const item of items) {
      const [first] = await finish(page, item, 1)
      await expectRoute(page, report)
      await reviewFirst(page, 'webContentVideo', report, first?.answer)
      // Leaves the report for the index, so that each round starts from the same screen.
      await button(page, '返回').click()
      await expectRoute(page, 'index')
    }
  })
}

test('a practice posts its last ratings when the next level takes its place', async ({ page, enter }) => {
  await enter()
  await finish(page, { do_type: 1001, name_id: PART }, 1)
  // The second press replaces the first, so 2 is posted and not 4. The explanation gets no rating
  // and goes out as 0.
  await page.getByRole('radio', { name: '题目4星' }).click()
  await page.getByRole('radio', { name: '题目2星' }).click()
  const sent = page.waitForRequest('**/feedback/course/report')
  await button(page, '挑战下一关').click()
  expect((await sent).postDataJSON()).toMatchObject({ question_score: 2, explain_score: 0, param1: '', name_id: PART })
  // Parts of a unit have consecutive ids, so the next level is `PART + 1`.
  await expect(page.locator('iframe').last()).toHaveAttribute('src', new RegExp(String(PART + 1)))
})

test('rank points that come after the animation are still shown', async ({ page, enter, sandbox }) => {
  await enter()
  const rank = (points: number) => ({ points, rank_name: '奋斗学酥', rank_max_points: 100 })
  const data = { old: rank(0), new: rank(20), add_points: 20, is_upgrade: false }
  // The delay of 4.5 seconds brings the points in after the animation, and the longer timeout
  // below leaves room for it.
  sandbox.bend({ path: 'py/course/rank/reward', delay: 4500, body: { data } })
  await finish(page, { do_type: 2002, name_id: 'lesson', course_pack_id: 3, course_pack_type: '专题课' }, 0)
  await expect(page.getByText('排位积分+20')).toBeVisible({ timeout: 15_000 })
  await button(page, '关闭').click()
  await expect(page.getByText('排位积分+20')).toBeHidden()
  expect(requestCount(sandbox, 'POST py/course/rank/reward')).toBe(1)
})

test('a unit test shows its weak points and answer sheet, and can be taken again', async ({ page, enter }) => {
  await enter()
  const [first] = await finish(page, { do_type: 2003, name_id: UNIT }, 3)
  await expect(heading(page, '劣势考点')).toBeVisible()
  await pressFor(page, '查看答题卡', 'newQuestionCard')
  await reviewFirst(page, 'webContentVideo', 'newQuestionCard', first?.answer)
  await backTo(page, 'newUnitTextReport')
  // The second attempt has no mistakes, so 100% can only belong to its own report and not to the
  // first one.
  await handInAll(page, () => button(page, '再测一次').click())
  await expect(page.getByText('100%')).toBeVisible()
  // A single step back reaches the index, so the first report must not remain beneath the second.
  await backTo(page, 'index')
})

test('a sync test shows its reward once it comes, and its result also without one', async ({
  page,
  enter,
  sandbox,
}) => {
  test.slow()
  await enter()
  // Only the first reward request fails. The reward still has to show, so the app must ask again
  // by itself.
  sandbox.bend({ path: 'aiedu/reward', status: 502, times: 1 })
  await finish(page, { do_type: 2103, name_id: UNIT, new_test: true }, 2)
  await expect(heading(page, '获得奖励')).toBeVisible()
  await page.mouse.click(5, 100)
  await expect(heading(page, '混合运算-单元预测')).toBeVisible()

  // Now the reward never arrives, and the score has to appear without it.
  sandbox.bend({ path: 'aiedu/reward', status: 500 })
  for (const [do_type, paper] of [
    [2004, 1],
    [2005, 2],
  ]) {
    await backTo(page, 'index')
    const [first] = await finish(page, { do_type, name_id: syncId(1, 5, 0, paper), new_test: true }, 2)
    await expect(page.getByText('90分')).toBeVisible()
    await reviewFirst(page, 'webContentVideo', 'syncTestReport', first?.answer)
  }
  // The button on the report leads to the class, while going back from there reaches the index.
  await button(page, '返回上一级').click()
  await expectRoute(page, 'syncClass')
  await backTo(page, 'index')
})

test("the day's plan reloads once, whatever day the server names, leads on, and is up to date afterwards", async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // The four responses are used up one by one, and `percent` repeats the day, so the screen tells
  // which one it shows. Days 5 and 6 serve the first visit, 7 and 8 the return, hence the 8% at
  // the end.
  for (const dayid of [5, 6, 7, 8]) {
    const days = [{ dayid, tasks: [{ type: 3, name: '周测', percent: dayid }] }]
    sandbox.bend({ method: 'GET', path: 'ai/plan', times: 1, body: { data: { days } } })
  }
  await show(page, 'wrongTestReport')
  await pressFor(page, '周测', 'mockTest')
  // Two requests are the first load and one reload. As the second response names yet another day,
  // a reload at every change would go on and raise this count.
  expect(requestCount(sandbox, 'GET ai/plan')).toBe(2)
  await back(page)
  await expect(page.getByText('本日任务进度：8%')).toBeVisible()
})
