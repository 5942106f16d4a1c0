import type { Page } from '@playwright/test'
import { courseVideo } from '../sandbox/content/lessons'
import { memberLogin } from '../sandbox/people'
import { back, button, expect, expectRoute, heading, hosted, requestCount, show, tab, test } from './app'
import {
  dragSeekBar,
  expectPlaying,
  leaveLesson,
  pressControl,
  seekVideo,
  videoState,
  videoTime,
  withControls,
} from './video'

/** A player turns the picture, and its screen turns it back, a moment after the route has changed. */
const expectOrientation = (page: Page, orientation: 'PORTRAIT' | 'LANDSCAPE') =>
  expect.poll(() => page.evaluate(() => window.phone.orientation), { timeout: 3000 }).toBe(orientation)

/** Collects the bodies of the requests to a path. One refused for its time is sent again, and counts once. */
function sentTo(page: Page, path: string) {
  const bodies: Record<string, unknown>[] = []
  page.on('response', (response) => {
    if (response.url().endsWith(path) && response.ok()) bodies.push(response.request().postDataJSON())
  })
  return bodies
}

async function openSyncVideo(page: Page, name: RegExp) {
  await show(page, 'smallClass')
  await expect(async () => {
    if (await button(page, name).isVisible()) await button(page, name).click({ timeout: 2000 })
    expect(await page.evaluate(() => window.phone.topRoute())).toBe('videoContent')
  }).toPass()
  await expectPlaying(page)
}

/** 65 s long, with chapters at 25 and 50 s and questions at 18 and 53 s. */
const lesson = (page: Page, more = {}) => ({
  ...courseVideo('301-1', '凑成整十整百', new URL(page.url()).origin),
  videonumber: '301-1',
  course_id: 301,
  class_id: 3010,
  course_pack_type: '专题课',
  ...more,
})

test('a sync video plays, changes speed, seeks and ends, and earns its stars once', async ({
  page,
  enter,
  sandbox,
}) => {
  await page.clock.install()
  await enter()
  const records = sentTo(page, 'home/video_play')
  await openSyncVideo(page, /乘加混合运算/)
  await expectOrientation(page, 'LANDSCAPE')

  await pressControl(page, '原速')
  await page.getByRole('radio', { name: '0.8x' }).click()
  await expect.poll(async () => (await videoState(page)).playbackRate).toBe(0.8)
  await dragSeekBar(page, 0.5)
  await expect.poll(() => videoTime(page)).toBeGreaterThan(30)

  await page.clock.runFor(53_000)
  sandbox.setAhead(53_000)
  await seekVideo(page, -0.3)
  await expect(page.getByText('+5星光')).toBeVisible()
  await button(page, '做练习').click()
  await expectRoute(page, 'webContent')
  await expectOrientation(page, 'PORTRAIT')
  await expect(page.locator('video')).toHaveCount(0)
  expect(requestCount(sandbox, 'PUT user/video/completion')).toBe(1)
  await expect.poll(() => records).toEqual([{ vnum: '1-3-1-1-1-1', times: expect.any(Number) }])

  await show(page, 'smallClass')
  await expect(button(page, /上次观看.*乘加混合运算/)).toBeVisible()
  await show(page, 'unitListNew')
  await expect(button(page, /星光值/).last()).toHaveText('星光值125')
})

test('while the bars are hidden, a tap where the seek bar lies shows them and moves nothing', async ({
  page,
  enter,
}) => {
  await enter()
  await openSyncVideo(page, /三位数的加减混合/)
  await page.locator('video').evaluate((video) => void Object.assign(video, { playbackRate: 0 }))
  const stoodAt = await videoTime(page)
  const timer = page.getByRole('timer')
  await withControls(page, () => expect(timer).toBeVisible({ timeout: 1000 }))
  const slider = await page.getByRole('slider').boundingBox()
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 }
  await page.touchscreen.tap(width / 2, height / 2)
  await expect(timer).toBeHidden()
  // The picture is turned: the bar runs down the screen's left side.
  await page.touchscreen.tap((slider?.x ?? 0) + (slider?.width ?? 0) / 2, height * 0.8)
  await expect(timer).toBeVisible()
  expect(await videoTime(page)).toBe(stoodAt)
  await expect(page.getByText('本视频为TavrinVIP专享内容')).toBeHidden()
})

test('a non-member is cut at 30 s, by playing and by dragging', async ({ page, enter }) => {
  await enter('os=ios')
  const offer = page.getByText('本视频为TavrinVIP专享内容')
  await openSyncVideo(page, /三位数的加减混合/)
  await seekVideo(page, 29)
  await expect(offer).toBeVisible()
  await expectPlaying(page, false)
  await button(page, '返回').click()
  await expectRoute(page, 'smallClass')
  await expectOrientation(page, 'PORTRAIT')

  await openSyncVideo(page, /三位数的加减混合/)
  await expectOrientation(page, 'LANDSCAPE')
  await dragSeekBar(page, 1)
  await expect(offer).toBeVisible()
  await expect(heading(page, '恭喜！完成视频学习')).toBeHidden()
  await button(page, '升级更多权益').click()
  await expectRoute(page, 'payCenter')
  await expectOrientation(page, 'PORTRAIT')
})

test('the tabs of the video list scroll it and follow it', async ({ page, enter }) => {
  await enter()
  await show(page, 'smallClass')
  await tab(page, '第八单元').click()
  await expect(heading(page, '认识小数')).toBeInViewport()
  await expect(async () => {
    await heading(page, '认识小数').evaluate((element) => element.scrollIntoView())
    await heading(page, '加与减').evaluate((element) => element.scrollIntoView())
    await expect(tab(page, '第三单元')).toHaveAttribute('aria-selected', 'true', { timeout: 1000 })
  }).toPass()
})

test('a course lesson stops at its question, goes on and reports', async ({ page, enter }) => {
  await enter()
  const reports = sentTo(page, 'py/course/feedback/video')
  const answers = sentTo(page, 'aiedu/question/next')
  await show(page, 'newVideoBox', lesson(page))
  await expectPlaying(page)
  await pressControl(page, '练一练')

  await expect(page.getByText('请选择')).toBeVisible({ timeout: 15_000 })
  await expectPlaying(page, false)
  await back(page)
  await expect(page.getByText('答题途中不可返回哦～')).toBeVisible()
  await button(page, 'B').click()
  await expectPlaying(page)
  await expect
    .poll(() => answers)
    .toMatchObject([{ do_type: 2001, name_id: '301-1', timuindex: 1, answer_result: 0, param1: '3010' }])

  await dragSeekBar(page, 0.45)
  await expect.poll(() => videoTime(page)).toBeLessThan(50)
  await leaveLesson(page)
  await expectRoute(page, 'index')
  expect(await page.evaluate(() => [window.phone.orientation, window.phone.isViewFull])).toEqual(['PORTRAIT', false])
  await expect
    .poll(() => reports)
    .toMatchObject([{ course_id: 301, class_id: 3010, name_id: '301-1', operations: [{ event: 10 }, { event: 20 }] }])
})

test('watch time that is handed over counts towards the rank points, which show at the end', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  const rank = (rank_name: string, points: number, rank_max_points: number) => ({ rank_name, points, rank_max_points })
  const data = { old: rank('奋斗学酥', 90, 100), new: rank('优秀学民', 110, 300), add_points: 20, is_upgrade: true }
  sandbox.bend({ path: 'py/course/rank/reward', body: { data } })
  await show(page, 'newVideoBox', lesson(page))
  await expectPlaying(page)
  await pressControl(page, '学一学')
  await leaveLesson(page)
  await expect(page.locator('video')).toHaveCount(0)

  await show(page, 'newVideoBox', lesson(page, { isToFull: true, validTime: 52 }))
  await expect.poll(() => videoTime(page)).toBeGreaterThanOrEqual(25)
  await expect.poll(() => requestCount(sandbox, 'POST py/course/rank/reward')).toBe(1)
  await seekVideo(page, -0.3)
  await expect(page.getByText('110/300')).toBeVisible()
  await button(page, '继续').click()
  await button(page, '返回').click()
  await expectRoute(page, 'index')
})

test('a trial lesson ends at a later chapter, reports once, and only a topic course can be unlocked', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  for (const [course_pack_type, buttons] of [
    ['专题课', 2],
    ['正式课', 0],
  ] as const) {
    const suitInfo = { single_price: 19.9, coinNum: 2 }
    await show(page, 'newVideoBox', lesson(page, { isTry: true, course_pack_type, suitInfo }))
    await expectPlaying(page)
    await pressControl(page, '练一练')
    await expect(page.getByText(/^试看结束/)).toBeVisible()
    await expect(button(page, /解锁本专题￥19.9|消耗2Tavrin币解锁/)).toHaveCount(buttons)
    expect(await videoState(page)).toMatchObject({ paused: true, currentTime: expect.closeTo(30, 0) })
    await back(page)
    await expect(page.locator('video')).toHaveCount(0)
  }
  await expect.poll(() => requestCount(sandbox, 'POST py/course/feedback/video')).toBe(2)
})

// Apart: the arrow takes a second press within half a second for a double tap.
for (const route of ['videoContent', 'newVideoBox']) {
  test(`a video that loads for ever in ${route} can be left without a back key`, async ({ page, enter }) => {
    await enter('os=ios')
    await page.route('**/*.mp4', () => {})
    const video = lesson(page)
    await show(page, route, { ...video, videourl: video.url })
    // The turn would carry the arrow away from under a press.
    await expectOrientation(page, 'LANDSCAPE')
    await button(page, '返回').click()
    await expectRoute(page, 'index')
    await expectOrientation(page, 'PORTRAIT')
  })
}

test('no notch and no soft key covers the controls of a full-screen video', async ({ page, enter }) => {
  // 44 pixels at the upright phone's top, and 34 at its bottom: they turn with it.
  await enter('notch')
  const end = (page.viewportSize()?.height ?? 0) - 34
  for (const [route, params] of [
    ['videoContent', { videourl: lesson(page).url }],
    ['newVideoBox', lesson(page)],
  ] as const) {
    await show(page, route, params)
    await withControls(page, async () => {
      const [arrow, speed] = [await button(page, '返回').boundingBox(), await button(page, '原速').boundingBox()]
      expect(arrow?.y).toBeGreaterThanOrEqual(44)
      expect((speed?.y ?? end) + (speed?.height ?? 0)).toBeLessThanOrEqual(end)
    })
    await page.evaluate(() => window.phone.closeScreens())
  }
})

test('a video that fails to load can be tried again, or left', async ({ page, enter }) => {
  await enter('os=ios')
  await page.route('**/*.mp4', (route) => route.abort())
  await show(page, 'videoContent', { videourl: lesson(page).url })
  await expect(page.getByText('视频加载失败')).toBeVisible()
  await expectOrientation(page, 'LANDSCAPE')
  await button(page, '返回').click()
  await expectRoute(page, 'index')
  await expectOrientation(page, 'PORTRAIT')

  await show(page, 'newVideoBox', lesson(page))
  await expect(page.getByText('视频加载失败')).toBeVisible()
  await page.unrouteAll()
  await button(page, '重试').click()
  await expectPlaying(page)
})

test("full screen goes on with the embedded player's position and watch time", async ({ page, enter, sandbox }) => {
  await page.clock.install()
  await enter()
  const reports = sentTo(page, 'py/course/feedback/video')
  await show(page, 'advanceClass2', { course_pack_id: 304, currentVideoId: '304-2' })
  await expectPlaying(page)
  // The watch counter counts progress events, so the app's clock runs while the video stands clear of its questions.
  await page.locator('video').evaluate((video) => void Object.assign(video, { playbackRate: 0, currentTime: 27 }))
  await expect(async () => {
    await page.clock.runFor(400)
    await withControls(page, () => expect(page.getByRole('timer')).toContainText('00:27/', { timeout: 1000 }))
  }).toPass()
  await page.clock.runFor(30_000)
  sandbox.setAhead(30_000)

  await pressControl(page, '全屏')
  await expectRoute(page, 'newVideoBox')
  await expect(page.locator('video')).toHaveCount(1)
  await expect.poll(() => videoTime(page)).toBeGreaterThanOrEqual(27)
  await expectPlaying(page)
  await leaveLesson(page)
  await expect(button(page, '进入课堂')).toBeVisible()
  await expect(page.locator('video')).toHaveCount(0)
  await expect.poll(() => reports).toMatchObject([{ course_id: 304, name_id: '304-2' }])
  expect(reports[0]?.play_duration).toBeGreaterThan(29)
})

test('a trial that plays inline goes on once the course is unlocked', async ({ page, enter }) => {
  await enter('', memberLogin)
  await show(page, 'advanceClass2', { course_pack_id: 301, currentVideoId: '301-1' })
  await expectPlaying(page)
  await pressControl(page, '练一练')
  await expect(page.getByText(/^试看结束/)).toBeVisible()
  await button(page, /消耗120Tavrin币解锁/)
    .first()
    .click()
  await hosted(page, 'specialSuccess').getByRole('button', { name: '去上课' }).click()
  await expectPlaying(page)
  expect(await videoTime(page)).toBeGreaterThanOrEqual(30)

  await tab(page, '2.混合运算').click()
  await expect(button(page, '进入课堂')).toBeVisible()
  await expect(page.locator('video')).toHaveCount(0)
})
