/*
 * Follows a child through the home: where its entries lead, in which order its sections stand, and
 * when its data is loaded again. The tests bend the sandbox's answers to stage failures or special
 * content, and read its request list to see what the app has asked for. Where the server's time
 * matters, passBoth moves it together with the page's clock, and the wait from watchRequests comes
 * before the jump so that no request is caught under way. The clock is installed before the app
 * starts in these tests.
 */
import type { Locator, Page } from '@playwright/test'
import type { Sandbox } from '../sandbox'
import { back, button, expect, expectRoute, openTab, requestCount, show, tab, tapBackdrop, test, text } from './app'

/** Lets time pass on the phone and on the server, which refuses a signature of another time. Needs an installed clock. */
function passBoth(page: Page, sandbox: Sandbox) {
  let ahead = 0
  return async (ms: number) => {
    ahead += ms
    // The server moves first, so that requests sent by timers during the jump already find it at
    // the new time. It takes the sum of all steps, not the latest one.
    sandbox.setAhead(ahead)
    await page.clock.fastForward(ms)
  }
}

/**
 * Follows the page's requests, and returns a function that waits until none has been under way for a second. One that is
 * under way when the clock jumps times out: it is sent again, or ends the login if that was being renewed.
 */
function watchRequests(page: Page) {
  // Holds the request objects themselves, which keeps two requests to the same address apart.
  const underWay = new Set<object>()
  // This is the clock of the test process, which the page's installed clock does not touch, so the
  // quiet second is a real one.
  let lastChange = Date.now()
  const end = (request: object) => {
    underWay.delete(request)
    lastChange = Date.now()
  }
  // A start need not set lastChange: as long as the set is not empty, the wait goes on anyway.
  page.on('request', (request) => underWay.add(request))
  page.on('requestfinished', end)
  page.on('requestfailed', end)
  // An empty set alone is not enough, since one answer may lead to the next request a moment
  // later.
  return () => expect.poll(() => underWay.size === 0 && Date.now() - lastChange > 1000).toBe(true)
}

test('every entry leads where it says', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  for (const [entry, route] of [
    ['今天学什么', 'courseAdvView'],
    ['课后检测', 'unitListNew'],
    ['做任务，攒星星', 'taskCenter'],
    ['亲子数学周', 'courseAdvView'],
    ['VIP', 'payCenter'],
    ['通知', 'noticeCenter'],
  ] as const) {
    await button(page, entry).click()
    await expect(page).toHaveTitle(route)
    await back(page)
    await expect(page).toHaveTitle('index')
    // Navigation is throttled to one screen per 500 ms.
    await page.clock.fastForward(1000)
  }
  // These entries switch to a tab instead of opening a screen, so the way back is the home tab and
  // not the back key.
  for (const [entry, name] of [
    ['每日任务', '赚奖品'],
    ['数学游戏', '数学游戏'],
    ['我的', '我的'],
  ] as const) {
    await button(page, entry).click()
    await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true')
    await page.clock.fastForward(1000)
    await openTab(page, '首页')
  }
})

test('the sections come in their order, and the tab’s icon leads back to the top', async ({ page, enter, sandbox }) => {
  // Only code 1 has the higher weight, though it stands fourth in the answer: its section has to
  // come first on the screen. Code 2 occurs eight times, which is the number of game buttons
  // expected below.
  const modules = [2, 99, 2, 1, 2, 2, 2, 2, 2, 2].map((code) => ({ code, name: '', weight: code === 1 ? 2 : 1 }))
  sandbox.bend({ path: 'py/course/home/modules', body: { modules } })
  await enter()
  const first = button(page, '今天学什么').first()
  const topOf = async (entry: Locator) => (await entry.boundingBox())?.y ?? 0
  expect(await topOf(button(page, '做任务，攒星星'))).toBeLessThan(await topOf(first))

  // The sections below the first screen are mounted later.
  await expect(button(page, '数学游戏')).toHaveCount(8)
  await button(page, '数学游戏').last().scrollIntoViewIfNeeded()
  await expect(first).not.toBeInViewport()
  await openTab(page, '首页')
  // A ratio of 1 asks for the whole entry to be in view, not just its edge.
  await expect(first).toBeInViewport({ ratio: 1 })
})

test('changing the grade reloads the home', async ({ page, enter, sandbox }) => {
  const loads = () => sandbox.requests().filter((one) => one === 'GET py/course/home/modules').length
  await enter()
  // Waits for the first load, so that the second one counted at the end can be put down to the new
  // grade.
  await expect.poll(loads).toBe(1)
  await button(page, '三年级').click()
  const sheet = page.getByRole('dialog')
  const choose = (name: string) => sheet.getByRole('radio', { name }).click()
  await expect(sheet.getByRole('radio', { name: '三年级' })).toBeChecked()
  await choose('人教版')
  await choose('四年级')
  await choose('下册')
  // Only the first save fails. The sheet has to stay open with its choices, so that pressing the
  // same button again saves them.
  sandbox.bend({ path: 'user/study_info', status: 400, times: 1 })
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('修改年级信息出了点问题，请稍后再试哦！')).toBeVisible()
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(sheet).toHaveCount(0)
  await expect(button(page, '四年级')).toBeVisible()
  await expect.poll(loads).toBe(2)
})

test('a return to the home requests what the child may have changed, and the rest once it is old', async ({
  page,
  enter,
  sandbox,
}) => {
  await page.clock.install()
  const pass = passBoth(page, sandbox)
  const requestsEnded = watchRequests(page)
  await enter()
  // The other tabs wait until the home has requested everything. The last one asks for this.
  await expect.poll(() => requestCount(sandbox, 'GET auth/unsubscribe')).toBeGreaterThan(0)
  const requestsAfter = async (ms: number) => {
    await show(page, 'noticeCenter')
    // The jump in time must not hit a request, so the page has to be quiet first.
    await requestsEnded()
    await pass(ms)
    // Counted after the jump and before the step back, so that the slice holds what follows the
    // return.
    const before = sandbox.requests().length
    await back(page)
    await expectRoute(page, 'index')
    // The race entrance is expected on both returns, and so serves as the sign that the home has
    // begun to ask again.
    const race = 'GET py/course/rank/entrance'
    await expect.poll(() => sandbox.requests().slice(before)).toContain(race)
    return sandbox.requests().slice(before)
  }
  const soon = await requestsAfter(60_000)
  expect(soon).not.toContain('GET home/banners')
  expect(soon.length).toBeLessThan(20)
  // The banners are left alone after one minute and asked for again after six more, so they count
  // as old somewhere in between.
  expect(await requestsAfter(360_000)).toContain('GET home/banners')
})

test('an app left open overnight shows the new day’s home', async ({ page, enter, sandbox }) => {
  const pass = passBoth(page, sandbox)
  /** By how many seconds the trial course's countdown misses the end of the server's day. */
  const countdownFault = async () => {
    const shown = await button(page, /五天数学思维体验课/).innerText()
    // Picks the two digits before each of the signs for hours, minutes and seconds. The lookahead
    // leaves the sign out of the match, so Number gets digits alone.
    const [hours = 0, minutes = 0, seconds = 0] = shown.match(/\d\d(?=\s*[时分秒])/g)?.map(Number) ?? []
    // The server's day ends at midnight in UTC+8. At 15:00 UTC, 54,000 + 28,800 = 82,800 seconds
    // of it have passed and 3,600 are left.
    const left = 86_400 - (((await page.evaluate(() => Date.now())) / 1000 + 8 * 3600) % 86_400)
    return Math.abs(hours * 3600 + minutes * 60 + seconds - left)
  }
  const dot = button(page, /签到/).getByRole('img', { name: '有新内容' })
  const pack = { course_pack_id: 301, course_pack_name: '巧算大本营', course_pack_type: 3, course_pack_status: 2 }

  await page.clock.install()
  const requestsEnded = watchRequests(page)
  // Makes the course count as studied today, whatever the sandbox itself would say.
  sandbox.bend({ path: 'py/course/bought', body: { bought_course_packs: [{ ...pack, is_study_today: true }] } })
  await enter()
  await expect(button(page, /今日已学习/)).toBeVisible()
  await button(page, /签到/).click()
  await button(page, '领取').click()
  await expect(text(page, '获得：星光值×30')).toBeVisible()
  await tapBackdrop(page)
  await tapBackdrop(page)
  await expect(dot).toHaveCount(0)
  await show(page, 'noticeCenter')
  await requestsEnded()
  await pass(60_000)
  await back(page)
  // The countdown has to have caught up with the minute that passed under another screen.
  await expect.poll(countdownFault).toBeLessThan(10)

  // From here on the sandbox answers for itself again, so the next day's course can read as not
  // studied.
  sandbox.unbend()
  await requestsEnded()
  await page.evaluate(() => window.phone.background())
  // One whole day in ms. It passes in the background, so the fresh content has to come with the
  // return to the foreground.
  await pass(86_400_000)
  await page.evaluate(() => window.phone.foreground())
  await expect(button(page, /今日未学习/).first()).toBeVisible()
  await expect(dot).toBeVisible()
  await expect.poll(countdownFault).toBeLessThan(10)
})

test('a redeemed course is at once among the child’s own', async ({ page, enter }) => {
  await enter()
  const course = button(page, /巧算大本营.*今日未学习/)
  // Some course has to be on the screen first; on a home still loading, the count of zero below
  // would prove nothing.
  await expect(button(page, /今日未学习/).first()).toBeVisible()
  await expect(course).toHaveCount(0)
  await button(page, '兑换码').click()
  await page.getByPlaceholder('请输入16位兑换码').fill('TavrinSums000301')
  await button(page, '兑换').click()
  await expect(course).not.toHaveCount(0)
})

test('after a failed request the home can be loaded again', async ({ page, enter, sandbox }) => {
  // Without a limit on times this fails until unbend, so the app's own retries cannot mend the
  // home early.
  sandbox.bend({ path: 'py/course/home/modules', status: 500 })
  await enter()
  await expect(page.getByText('网络开小差了')).toBeVisible()
  await expect(button(page, 'VIP')).toBeVisible()
  // The app's own next attempt must not take the button away before it is pressed.
  let press = () => {}
  // The promise runs its function at once, so press already settles it by the time it is called
  // below.
  const pressed = new Promise<void>((done) => {
    press = done
  })
  // Holds back each new request for the sections until the press; afterwards the settled promise
  // lets them straight through to the mended server.
  await page.route('**/py/course/home/modules*', (route) => pressed.then(() => route.continue()))
  sandbox.unbend()
  await button(page, '刷新').click()
  press()
  await expect(button(page, '今天学什么')).toBeVisible()
})

test('tiles whose request has failed appear in the place that was kept for them', async ({ page, enter, sandbox }) => {
  await page.clock.install()
  sandbox.bend({ path: 'home/sec_function', status: 500 })
  await enter()
  const trialCourse = button(page, /五天数学思维体验课/)
  // The course comes from another request. Once it is visible, the missing tiles are a failure and
  // not a home that is still loading.
  await expect(trialCourse).toBeVisible()
  await expect(button(page, '今天学什么')).toHaveCount(0)
  await expect(text(page, '网络开小差了')).toBeVisible()
  const place = await trialCourse.boundingBox()
  sandbox.unbend()
  // Each try lets ten seconds pass in the app, so that its next attempt at the failed request can
  // fall due.
  await expect(async () => {
    await page.clock.fastForward(10_000)
    await expect(button(page, '今天学什么')).toBeVisible({ timeout: 1000 })
  }).toPass()
  // With a precision of 0 the course may have moved by less than half a pixel, so the tiles must
  // fill space that was already kept.
  expect((await trialCourse.boundingBox())?.y).toBeCloseTo(place?.y ?? 0, 0)
})

test('a tile says its name until its picture can be loaded', async ({ page, enter }) => {
  const pictures = /\/app\/tile-/
  await page.route(pictures, (route) => route.abort())
  await enter()
  const tile = button(page, '今天学什么')
  // The button is found by its accessible name in both states; its visible text is there only
  // while the picture is not.
  await expect(tile).toHaveText('今天学什么')
  await page.unroute(pictures)
  // The network was not really away, so the event that makes the app try its pictures again is
  // sent by hand.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await expect(tile).toHaveText('')
})

test('a visitor sees only the header, which leads to the login', async ({ page, open, sandbox }) => {
  await page.clock.install()
  await open()
  await button(page, '同意').click()
  await expect(page).toHaveTitle('login')
  await page.evaluate(() => window.phone.open('index', { loginOut: true }))
  await expect(button(page, '一年级')).toBeVisible()
  // Startup has already opened the login, which is throttled to once per four seconds.
  await page.clock.fastForward(5000)
  await button(page, '登录').last().click()
  await expect(page).toHaveTitle('login')
  // The home's sections must not even be requested for a visitor.
  expect(sandbox.requests()).not.toContain('GET py/course/home/modules')
})
