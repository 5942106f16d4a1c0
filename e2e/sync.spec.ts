/*
 * Drives the sync class, the older video plan, the part pages, the outlines and the gallery in a
 * browser, against a sandbox that plays the server. Each test logs in first, goes to a screen by
 * its route name and presses its buttons, handing in practices with a chosen number of wrong
 * answers. Results are read from the screens and from the number of requests the sandbox got. A
 * response has to be bent before the step that asks for it, and a bend without `times` holds until
 * `unbend`.
 */
import type { Page } from '@playwright/test'
import { memberLogin } from '../sandbox'
import { syncId } from '../sandbox/content/syncPlan'
import { back, button, expect, expectRoute, heading, requestCount, show, stopClockIn, tab, test } from './app'
import { handInAll, pressFor } from './practise'
import { expectPlaying, seekVideo, videoTime } from './video'

/** Of the book that the demo accounts work in. */
const partId = (unit: number, number: number) => syncId(1, 5, unit, number)

/**
 * Drops matches that are not visible, since a screen lying under the current one can stay in the
 * document with the same words. The expected counts of zero and one depend on this.
 */
const text = (page: Page, words: string | RegExp) => page.getByText(words).filter({ visible: true })

/**
 * The press goes in as a callback, so `handInAll` covers the opening of the practice too. `wrong`
 * is how many questions to answer wrongly, and the resolved list has one entry per question.
 */
const practise = (page: Page, name: string | RegExp, wrong = 0) =>
  handInAll(page, () => pressFor(page, name, 'webContentVideo'), wrong)

/**
 * Checks the route before the press, so that the press cannot land on a screen that comes before
 * the report.
 */
async function leaveReport(page: Page, report: string, route: string) {
  await expectRoute(page, report)
  await pressFor(page, '返回', route)
}

/** A dialog's button closes it, so it gets one press only, once `navigate` takes calls again. */
async function pressInDialog(page: Page, name: string) {
  // Reads the page's own clock, not the test's: the wait ends once more than 500 ms have passed in
  // the page since this moment.
  const since = await page.evaluate(() => performance.now())
  await page.waitForFunction((start) => performance.now() - start > 500, since)
  await button(page, name).click()
}

/**
 * Answers as a unit whose capability test is finished, with a score of 80 and level A. Tests that
 * bend with it find the sets unlocked and need no capability test of their own.
 */
const RATED = {
  path: 'aiedu/v2/study/unit/summary',
  body: { data: { last_tests: { id: 1, is_finished: true }, score: { prediction: 80 }, level: 'A' } },
}

test('the capability test unlocks the sets, whose medals become stars, up to the next part', async ({
  page,
  enter,
  sandbox,
}) => {
  // Triples the time limit, as five practices are handed in one after another.
  test.slow()
  await enter()
  await show(page, 'syncClass')
  await practise(page, '完成能力检测后解锁', 2)
  await expect(heading(page, '获得奖励')).toBeVisible()
  await page.mouse.click(5, 100)
  await button(page, '返回上一级').click()
  // The report that slides out shows the number too.
  await expect(text(page, /^82$/)).toHaveCount(1)
  await expect(text(page, /^A$/).first()).toBeVisible()
  await button(page, '领取').click()
  await expect(text(page, '做题后可获得奖章！')).toBeVisible()

  await practise(page, /开始提高/, 1)
  await leaveReport(page, 'syncPractiseReport', 'syncClass')
  await expect(text(page, '今天+1.8分')).toBeVisible()
  await expect(page.getByRole('radio', { name: /我的错题\s*每组1题/ })).toBeVisible()
  // No radio is pressed here: the class moves the selection on by itself after a finished set.
  // With the practice above, the loop makes four sets, which the completion text below it needs.
  for (const set of ['易错题', '难题', '我的错题']) {
    await expect(page.getByRole('radio', { checked: true })).toContainText(set)
    await practise(page, /继续提高/)
    await leaveReport(page, 'syncPractiseReport', 'syncClass')
  }

  await expect(text(page, '本节练习已全部完成！')).toBeVisible()
  // Earlier steps may have posted to the same path, so the check compares with this count and not
  // with a fixed number.
  const claims = requestCount(sandbox, 'POST aiedu/reward')
  // Holds the response back for 300 ms, so that the second click of the double click lands while
  // the first exchange is still open. One more request must result, not two.
  sandbox.bend({ path: 'aiedu/reward', delay: 300 })
  await button(page, '领取').dblclick()
  // The pattern wants two digits without a leading zero, so an amount such as 0 or 5 does not
  // pass.
  await expect(page.getByRole('dialog')).toContainText(/获得奖励\s*[1-9]\d/)
  expect(requestCount(sandbox, 'POST aiedu/reward')).toBe(claims + 1)
  await button(page, '关闭').click()
  await expect(text(page, /^x[1-9]/)).toHaveCount(0)

  await button(page, '下一节').click()
  await expect(button(page, '混合运算-乘减混合运算')).toBeVisible()
  await expect(button(page, /开始提高/)).toBeVisible()
})

test('another set warns of the one in progress, and a part that fails to load can be retried', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // Unlocks the sets without a capability test. The bend is still in force when the class is shown
  // again below.
  sandbox.bend(RATED)
  await show(page, 'syncClass')
  await practise(page, /开始提高/, 4)
  await leaveReport(page, 'syncPractiseReport', 'syncClass')
  await expect(button(page, /可提分:5\.0分/)).toBeVisible()

  await page.getByRole('radio', { name: /难题/ }).click()
  await button(page, /继续提高/).click()
  await expect(text(page, '您还有进行中的【常考】练习')).toBeVisible()
  await pressInDialog(page, '重新练习')
  // `%3D` is an encoded equals sign, as the parameters of the practice travel encoded inside the
  // frame's address. More than one frame can be in the document, hence `last`.
  await expect(page.locator('iframe').last()).toHaveAttribute('src', /do_type%3D1103/)
  await show(page, 'syncClass')

  await expect(button(page, /继续提高/)).toBeVisible()
  // Only the first load of the new part fails, so the refresh press further down gets the normal
  // content.
  sandbox.bend({ path: 'aiedu/v2/study/partcontent', status: 500, times: 1 })
  // The wait starts before the presses, or a quick response would be missed. Once the failure is
  // in, the button of the old part must be gone and not stand under the new part's name.
  const failure = page.waitForResponse((response) => response.status() === 500)
  await button(page, /^混合运算-/).click()
  await button(page, '2.乘减混合运算').click()
  await failure
  await expect(button(page, /继续提高/)).toHaveCount(0)
  await button(page, '刷新').click()
  await expect(button(page, /开始提高/)).toBeVisible()
})

test('the position follows the choosers, survives a failed refetch, and a first failure can be retried', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // Without `times` the failure lasts until `unbend`, so a repeat by the app itself cannot bring
  // up the units early.
  sandbox.bend({ path: 'aiedu/v2/study/semesterunits', status: 500 })
  await show(page, 'syncClass')
  await expect(button(page, '刷新')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  await expect(heading(page, '第一单元:混合运算')).toBeVisible()

  // An open chooser stays with its own page, and a response without a tree is no empty book.
  await button(page, '第一单元:混合运算').click()
  await expect(heading(page, '选择单元')).toBeVisible()
  sandbox.bend({ path: 'aiedu/v2/study/semesterunits', body: {}, times: 1 })
  await show(page, 'partChoose')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await button(page, '刷新').click()
  await button(page, /第三单元/).click()
  // From here the units cannot be fetched again, so the heading of the third unit has to come from
  // what is already loaded.
  sandbox.bend({ path: 'aiedu/v2/study/semesterunits', status: 500 })
  await button(page, '确认').click()
  await button(page, '关闭').click()
  await expect(heading(page, '第三单元:加与减')).toBeVisible()
  await expect(button(page, '开始能力检测')).toBeVisible()

  // The heading has to follow the choice even though the summary of the new unit fails, with the
  // refresh button offered beside it.
  sandbox.bend({ path: 'aiedu/v2/study/unit/summary', status: 500 })
  await button(page, '第三单元:加与减').click()
  await button(page, /第二单元/).click()
  await expect(heading(page, '第二单元:观察物体')).toBeVisible()
  await expect(button(page, '刷新')).toBeVisible()
  sandbox.unbend()
  await button(page, '刷新').click()
  await pressFor(page, '开始能力检测', 'webContentVideo')
  // Part number 0 addresses the unit as a whole: the capability test of the second unit runs under
  // `partId(2, 0)`.
  await expect(page.locator('iframe').last()).toHaveAttribute('src', new RegExp(`name_id%3D${partId(2, 0)}`))
})

test('whichever request of the sync class fails, a tap repeats it', async ({ page, enter, sandbox }) => {
  test.slow()
  // The clock is installed before the app loads, or timers started by then would run on the real
  // one and could not be stopped later.
  await page.clock.install()
  await enter()
  // Each round fails one request by name, so the refresh button has to repeat precisely that one.
  for (const path of ['v2/study/semesterunits', 'config', 'v2/study/unit/summary', 'v2/study/partcontent', 'medals']) {
    sandbox.bend({ path: `aiedu/${path}`, status: 500 })
    // Keeps the sets unlocked while another request fails. In the round of the summary both bends
    // name the same path, and the refresh button is still expected.
    sandbox.bend(RATED)
    await show(page, 'syncClass')
    await expect(button(page, '刷新')).toBeVisible()
    // While the clock stands, the app repeats nothing by itself.
    await stopClockIn(page, 1000)
    // Lifts all bends together, so the rating has to be bent again right after.
    sandbox.unbend()
    sandbox.bend(RATED)
    const request = `GET aiedu/${path}`
    // Counted after the failure and while the clock stands, so that a rise comes from the press
    // and not from a timed repeat.
    const before = requestCount(sandbox, request)
    await button(page, '刷新').click()
    await expect.poll(() => requestCount(sandbox, request)).toBeGreaterThan(before)
    await page.clock.resume()
    await expect(button(page, /开始提高/)).toBeVisible()
    await expect(button(page, '领取')).toBeVisible()
    // Going back leaves the class, so that the next round opens it anew under its own failure.
    sandbox.unbend()
    await back(page)
  }
})

test('medals whose exchange got no response are not exchanged again', async ({ page, enter, sandbox }) => {
  await enter()
  sandbox.bend(RATED)
  const medals = [{ id: 1, type: 'A', num: 3 }]
  // Gives medals worth 30 stars to the first request only. Later loads get the sandbox's own
  // medals, so `x30` goes away once they are fetched again after the lost exchange.
  sandbox.bend({ path: 'aiedu/medals', body: { data: { total_star_value: 30, medals } }, times: 1 })
  sandbox.bend({ path: 'aiedu/reward', lost: true })
  await show(page, 'syncClass')
  await button(page, '领取').click()
  await expect(text(page, 'x30')).toHaveCount(0)
  await button(page, '领取').click()
  await expect(text(page, '做题后可获得奖章！')).toBeVisible()
  // The exchange whose response was lost is the one request counted here; the second press must
  // not have sent another.
  expect(requestCount(sandbox, 'POST aiedu/reward')).toBe(1)
})

test('the ability test refuses a unit that has its rating', async ({ page, enter }) => {
  await enter()
  // The index counts from zero, so 1 opens the second unit.
  await show(page, 'abilityTest', { index: 1, star_num: 20 })
  await expect(heading(page, '第二单元能力检测')).toBeVisible()
  await expect(text(page, '选择题')).toBeVisible()
  await practise(page, '开始检测')
  await expect(heading(page, '获得奖励')).toBeVisible()
  await page.mouse.click(5, 100)
  await button(page, '返回上一级').click()
  await expect(heading(page, '第二单元:观察物体')).toBeVisible()

  // Starts on the first unit to reach the second through the chooser, where it now carries an S
  // after a test without mistakes. Choosing it has to bring the notice.
  await show(page, 'abilityTest', { index: 0, star_num: 20 })
  await button(page, /切换单元/).click()
  await button(page, /^第二单元 S/).click()
  await expect(text(page, '您已经完成了本单元能力预测！')).toBeVisible()
  await button(page, /^第三单元/).click()
  await expect(heading(page, '第三单元能力检测')).toBeVisible()
  // The class page below follows the unit chosen here, so going back shows the third unit and not
  // the second.
  await back(page)
  await expect(heading(page, '第三单元:加与减')).toBeVisible()
})

test('the older plan runs from its list through a video and a practice to the next level', async ({ page, enter }) => {
  test.slow()
  await enter()
  await show(page, 'syncLearn')
  await pressFor(page, '开始学习 乘加混合运算', 'syncLearnInfo')
  await expectPlaying(page)
  await button(page, /乘加混合运算例题$/).click()
  await expect(page.locator('video')).toHaveAttribute('src', /-2\.mp4/)
  await expect.poll(() => videoTime(page)).toBeGreaterThan(0)

  await pressFor(page, '全屏', 'videoContent')
  // The full-screen page lies on top of the lesson page, whose own video stays in the document,
  // hence two.
  await expect(page.locator('video')).toHaveCount(2)
  await expect.poll(() => videoTime(page)).toBeGreaterThan(0)
  await seekVideo(page, 40)
  // A time above 41 after a seek to 40 proves that the video plays on and has not merely taken the
  // new position.
  await expect.poll(() => videoTime(page)).toBeGreaterThan(41)
  await back(page)
  await expect(page.locator('video')).toHaveCount(1)
  await expect(page.locator('video')).toHaveAttribute('src', /-2\.mp4/)
  // This video was left near its start, so a time above 40 shows that it took over the position
  // reached in full screen.
  await expect.poll(() => videoTime(page), { timeout: 10_000 }).toBeGreaterThan(40)

  const nextLevel = page.waitForResponse('**/aiedu/study/nextzsd?*')
  await practise(page, /去练习/)
  await leaveReport(page, 'videoPractiseReport', 'syncLearnInfo')
  await expect(button(page, /6\/18道/)).toBeVisible()
  await expectPlaying(page, false)
  // Waits for the body too, as the dialog opened by the next press names the level that this
  // response brings.
  await (await nextLevel).finished()
  await button(page, /6\/18道/).click()
  await expect(page.getByRole('dialog')).toContainText(/本知识点掌握的很棒！.*下一关乘减混合运算/s)
  // The dialog's button starts the next practice directly. One wrong answer among six questions
  // gives 5 of 18, against 6 of 18 for the faultless practice before.
  await handInAll(page, () => pressInDialog(page, '立即挑战'), 1)
  await leaveReport(page, 'videoPractiseReport', 'syncLearnInfo')
  await expect(button(page, /乘减混合运算\s*5\/18道/)).toBeVisible()

  await back(page)
  await expect(button(page, '继续学习 乘减混合运算')).toBeVisible()
  await tab(page, '复习测试').click()
  await expect(tab(page, '复习测试')).toHaveAttribute('aria-selected', 'true')
  await button(page, /切换单元/).click()
  await page.getByRole('menuitem', { name: '第三单元' }).click()
  await expect(heading(page, '加与减')).toBeVisible()
  await button(page, '回到上次学习处').click()
  await expect(button(page, '继续学习 乘减混合运算')).toBeInViewport()
  await expect(button(page, '开始学习 乘加混合运算')).not.toBeInViewport()
})

test('an open next-level offer outlasts a reload of the part that withdraws it', async ({ page, enter, sandbox }) => {
  await enter()
  // Six right answers and one faultless round bring the offer of the next level. This is served
  // once, so the reload below gets the sandbox's own 0 of 18.
  const mastered = { part_id: partId(1, 1), timu_num: 18, timu_oknum: 6, full_right_num: 1 }
  sandbox.bend({ path: 'aiedu/study/partcontent', body: { data: mastered }, times: 1 })
  const nextLevel = page.waitForResponse('**/aiedu/study/nextzsd?*')
  await show(page, 'syncLearnInfo', { part_id: partId(1, 1) })
  await (await nextLevel).finished()
  await button(page, /6\/18道/).click()
  await expect(page.getByRole('dialog')).toBeVisible()

  // Covering the page and coming back makes it load the part again, while the dialog has to stay
  // open with its text.
  await show(page, 'partChoose')
  await back(page)
  await expect(text(page, '0/18道')).toBeVisible()
  await expect(page.getByRole('dialog')).toContainText(/本知识点掌握的很棒！.*下一关乘减混合运算/s)
  await pressInDialog(page, '立即挑战')
  await expect(page.locator('iframe').last()).toHaveAttribute('src', new RegExp(`name_id%3D${partId(1, 2)}`))
})

test('the sync class part page cuts a non-member, counts its sets and fixes mistakes', async ({
  page,
  enter,
  sandbox,
}) => {
  test.slow()
  await enter()
  await show(page, 'syncClassInfo', { part_id: partId(1, 1) })
  await button(page, '开始播放').click()
  await expect.poll(() => videoTime(page)).toBeGreaterThan(0)
  // The seek spares the test from playing the first half minute. For an account without membership
  // the notice has to come up and the video has to stop.
  await seekVideo(page, 29.5)
  await expect(text(page, '本视频为TavrinVIP专享内容')).toBeVisible()
  await expectPlaying(page, false)

  await practise(page, /^考点练习/, 2)
  await leaveReport(page, 'syncPractiseReport', 'syncClassInfo')
  // This counts answered questions and not right ones: two were wrong, and it still says 6 of 6.
  await expect(button(page, /考点练习 有错题 6\/6题/)).toBeVisible()
  expect(requestCount(sandbox, 'POST aiedu/learned/duration')).toBe(1)
  // Correcting asks only for the questions answered wrongly, so two mistakes make a practice of
  // two.
  expect(await practise(page, '订正错题')).toHaveLength(2)
  await leaveReport(page, 'syncPractiseReport', 'syncClassInfo')
  await button(page, /考点练习 已完成/).click()
  await pressInDialog(page, '查看结果')
  await expectRoute(page, 'syncPractiseReport')

  // With loads of the part failing from here on, the page has to keep the completed state it
  // already shows.
  sandbox.bend({ path: 'aiedu/study/partcontent', status: 500 })
  await button(page, '奖章换星光').click()
  await expect(button(page, /考点练习 已完成/)).toBeVisible()
})

test('a part that fails to load can be retried, and is loaded again at a return', async ({ page, enter, sandbox }) => {
  await enter('', memberLogin)
  sandbox.bend({ path: 'aiedu/study/partcontent', status: 500 })
  await show(page, 'syncLearnInfo', { part_id: partId(1, 1) })
  await expect(button(page, '刷新')).toBeVisible()
  await show(page, 'partChoose')
  sandbox.unbend()
  // Confirming leads back to the part page. Its refresh button is not pressed, so the return alone
  // has to load the part.
  await button(page, '确认').click()
  await expect(button(page, /去练习/)).toBeVisible()
})

test("a part's outline opens its practice, and a unit's scrolls to the part it was opened for", async ({
  page,
  enter,
}) => {
  await enter()
  await show(page, 'testingPoints', { part_id: partId(1, 2) })
  await expect(text(page, '理解乘减混合运算')).toBeVisible()
  await practise(page, '考点练习')
  await leaveReport(page, 'syncPractiseReport', 'testingPoints')

  // The tenth entry gets part number 2, the others 50 to 61 without 59. The part that the page is
  // opened for is thus `小节9`, far enough down the list to need scrolling.
  const parts = Array.from({ length: 12 }, (_, index) => ({
    id: partId(3, index === 9 ? 2 : 50 + index),
    name: `小节${index}`,
    testing_points: [{ testing_point: '考点' }],
  }))
  // Answers for the third unit only; the first unit, chosen at the end, still gets the sandbox's
  // outline.
  await page.route('**/aiedu/study/testpoints?*unit_number=3*', (route) =>
    route.fulfill({ json: { data: { name: '加与减', chapters: [{ parts }] } } }),
  )
  // `postData` is null for a request without a body, and the fallback makes the predicate return
  // false for it.
  const task = page.waitForRequest((request) => request.postData()?.includes('"template_id":90') ?? false)
  await show(page, 'newTestingPoints', { part_id: partId(3, 2) })
  await task
  await expect(button(page, '切换单元 第三单元')).toBeVisible()
  await expect(heading(page, '小节9')).toBeInViewport()
  await expect(heading(page, '小节0')).not.toBeInViewport()
  await button(page, /切换单元/).click()
  await button(page, /^第一单元/).click()
  await expect(heading(page, '乘减混合运算')).toBeAttached()
})

test('the gallery shows the older list with its summary and papers', async ({ page, enter, open }) => {
  await enter()
  await show(page, 'syncClassInfo', { part_id: partId(1, 2) })
  await practise(page, /^考点练习/, 1)
  // Waits for the report before the gallery opens, as the older list there has to show the
  // progress from this practice.
  await expectRoute(page, 'syncPractiseReport')

  await open('gallery')
  await button(page, '打开单元列表').click()
  await expect(text(page, '超过79%的孩子')).toBeVisible()
  await expect(button(page, '继续学习 乘减混合运算')).toBeAttached()
  await button(page, '学习进度').click()
  await expect(text(page, /^学习进度$/)).toBeVisible()

  await button(page, /切换单元/).click()
  await button(page, /^第二单元/).click()
  await expect(text(page, '快来开始学习吧')).toBeVisible()
  await button(page, /切换单元/).click()
  await button(page, /期中测验\s*20题/).click()
  await expect(page.locator('iframe').last()).toHaveAttribute('src', /do_type%3D2004/)
})
