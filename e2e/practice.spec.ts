/*
 * Answers practices and tests in their hosted frames, and checks how the app around them copes
 * with trouble. `openPractice` or a listener for the questions supplies the tasks with their
 * answers, the helpers press the page's keys, and the result shows in the frame or in the route's
 * title. Several tests disturb the run on purpose: tokens expire, requests hang or fail, the page
 * moves, or its address changes. The last test loads the sandbox from a second origin to see what
 * the app hands to a page that isn't its own.
 */
import type { Page } from '@playwright/test'
import { IN_PRACTICE } from '../sandbox/content/questions'
import { back, button, expect, hosted, show, test } from './app'
import { answer, openPractice, press, questionsAsked } from './practise'

test('a child answers a practice through and comes to its report', async ({ page, enter, sandbox }) => {
  await enter()
  const questions = await openPractice(page, '凑十法')
  expect(questions).toHaveLength(IN_PRACTICE)
  for (const [index, question] of questions.entries()) {
    if (index > 0) await press(page, '下一题')
    // The first question is answered with 1 on purpose, which relies on its real answer being
    // another number. The rest are answered correctly.
    await answer(page, index === 0 ? { ...question, answer: '1' } : question)
    const solution = expect(hosted(page).getByRole('status'))
    // The solution is shown only after a wrong answer, so the expectation is negated for every
    // question but the first.
    await (index === 0 ? solution : solution.not).toContainText(`答案是 ${question.answer}`)
  }
  await press(page, '看看成绩')
  await expect(page).toHaveTitle('unitPractiseReport')
  expect(sandbox.requests().filter((one) => one === 'POST /ask/result')).toHaveLength(1)
  const stays = await page.evaluate(() =>
    window.phone.events.filter(([, name]) => String(name).startsWith('停留_巩固')),
  )
  // The first item of an event is the call that recorded it. The stay has to be opened and closed
  // once, in this order.
  expect(stays.map(([call]) => call)).toEqual(['startTrack', 'endTrack'])
  await back(page)
  await expect(page).toHaveTitle('index')
})

test('a practice goes on where it was when the token expires in the middle', async ({ page, enter, sandbox }) => {
  await enter()
  for (const [index, question] of (await openPractice(page, '新手引导')).entries()) {
    if (index > 0) await press(page, '下一题')
    // The token expires after the second question has appeared, so the next answer is sent with
    // one that is no longer valid.
    if (index === 1) sandbox.expireTokens()
    await answer(page, question)
    await expect(hosted(page).getByText(`${index + 1}/8`)).toBeVisible()
  }
  // It expires again just before the result is handed in, as that request has to survive it too.
  sandbox.expireTokens()
  await press(page, '看看成绩')
  await expect(page).toHaveTitle('unitPractiseReport')
  const asked = sandbox.requests().filter((one) => one === 'POST /ask/questions')
  // A second request for questions would mean that the practice had started over.
  expect(asked).toHaveLength(1)
})

// The numbers are milliseconds between taps. The second case taps at 330, 660 and 990, all within
// a second, and no single gap is as long as the 500 of the first.
for (const [how, pauses] of [
  ['a rest', [500]],
  ['three more taps within a second', [330, 330, 330]],
] as const) {
  test(`who taps on while an answer is marked sees the solution, and the next question after ${how}`, async ({
    page,
    enter,
  }) => {
    await page.clock.install()
    await enter()
    const [first] = await openPractice(page, '新手引导')
    // This is a placeholder until the promise below puts its own resolver here, which happens at
    // once, before the route can use it.
    let mark = () => {}
    const isMarked = new Promise<void>((done) => {
      mark = done
    })
    // The marking request is held back until the test calls `mark`, which leaves time to tap while
    // the answer is pending.
    await page.route('**/ask/mark', (route) => isMarked.then(() => route.continue()))
    if (first) await answer(page, first)
    const next = hosted(page).locator('#next')
    // The taps go to fixed coordinates, like a finger. A locator would first wait until the button
    // is ready, and so never tap too early.
    const { x = 0, y = 0, width = 0, height = 0 } = (await next.boundingBox()) ?? {}
    const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
    // However slow this machine is, the finger doesn't rest.
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 10_000))
    await tap()
    mark()
    await expect(next).toHaveText('下一题')
    // No app time has passed since the earlier tap, so this one must not skip the solution: the
    // page stays at 1/8.
    await tap()
    await expect(hosted(page).getByText('1/8')).toBeVisible()
    for (const pause of pauses) {
      await page.clock.runFor(pause)
      await tap()
    }
    await expect(hosted(page).getByText('2/8')).toBeVisible()
  })
}

test('a key counts that is pressed while its page moves', async ({ page, enter }) => {
  await enter()
  await openPractice(page, '三位数的连加')
  await press(page, '7')
  // The pointer still rests on the key from the press before, so this begins a second press of 7.
  await page.mouse.down()
  await page
    .locator('iframe')
    .last()
    .evaluate((frame) => {
      // Moving the frame between press and release makes the finger lift at another point of the
      // page than it touched.
      frame.style.translate = '20px'
    })
  await page.mouse.up()
  await expect(hosted(page).locator('.typed')).toHaveText('77')
})

test('back asks before it throws answers away', async ({ page, enter }) => {
  await enter()
  const [first] = await openPractice(page, '凑十法')
  if (first) await answer(page, first)
  await expect(hosted(page).getByRole('status')).toBeVisible()
  await back(page)
  // Choosing to go on must not use up the question: the next press on back has to ask again.
  await press(page, '继续做题')
  await back(page)
  await press(page, '离开')
  await expect(page).toHaveTitle('index')
})

// Each platform has its own way of changing the address and of going back. Both changes add an
// entry to the history, which "back" might merely undo instead of asking.
for (const { os, change, leave } of [
  { os: 'android', change: `history.pushState(null, '', '?step=2')`, leave: back },
  { os: 'ios', change: `location.hash = 'step2'`, leave: (page: Page) => press(page, '返回') },
]) {
  test(`on ${os} a practice that changes its own address still decides about "back"`, async ({ page, enter }) => {
    await enter(`os=${os}`)
    const [first] = await openPractice(page, '凑十法')
    if (first) await answer(page, first)
    // The change is given as a string, so it is evaluated as an expression inside the practice's
    // own frame.
    await page.frame({ url: /practise/ })?.evaluate(change)
    await leave(page)
    await press(page, '继续做题')
    // The practice is still at its first question, so neither the change nor the press has
    // reloaded or closed it.
    await expect(hosted(page).getByText('1/6')).toBeVisible()
    // The app's own arrow would cover the page's.
    await expect(button(page, '返回')).toHaveCount(0)
  })
}

test('a page that failed to load can be retried', async ({ page, enter }) => {
  await enter()
  // Aborting fails the request at once, so the error shows without waiting for a time limit.
  await page.route('**/practise/new/**', (route) => route.abort())
  await show(page, 'webContent', { zsd: '凑十法', grade: 1, updown: 1 })
  await expect(page.getByText('网络开小差了')).toBeVisible()
  await button(page, '刷新').click()
  await expect(page.getByText('网络开小差了')).toBeVisible()
  await page.unroute('**/practise/new/**')
  await button(page, '刷新').click()
  await expect(hosted(page).getByText('1/6')).toBeVisible()
  const reports = await page.evaluate(() => window.phone.crashReports.map(({ extras }) => extras.errMsg))
  // The first load and the failed retry each leave one report. The retry that succeeds adds none.
  expect(reports).toHaveLength(2)
  expect(reports.join()).not.toContain('token')
})

test('a test of the newer bank survives token expiry, and its report replaces all routes above the root', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter()
  // The listener starts before the page opens, and its promise is awaited once the questions have
  // arrived.
  const asked = questionsAsked(page)
  await show(page, 'webContentVideo', { do_type: 1101, name_id: 'part7', testing_poing: 'true' })
  await expect(hosted(page).getByText('1/6')).toBeVisible()
  await expect(page.getByRole('progressbar', { name: '加载中' })).toBeHidden()
  const [first] = await asked
  sandbox.expireTokens()
  if (first) await answer(page, first)
  await expect(hosted(page).getByRole('status')).toBeVisible()
  const frame = page.frames().find((one) => one.url().includes('/v2/'))
  // The call is made from inside the frame, as the hosted page itself would ask the app for
  // another route.
  await frame?.evaluate(() => window.redirect('syncPractiseReport', { do_type: 1101, isTestingPoint: 'true' }))
  await expect(page).toHaveTitle('syncPractiseReport')
  // A testing point's result gives way to the sync class, which then lies right on the root.
  await back(page)
  await expect(page).toHaveTitle('syncClass')
  await back(page)
  await expect(page).toHaveTitle('index')
})

test('on an iPhone a test can be left while it loads, and retried when its token can’t be renewed', async ({
  page,
  enter,
  sandbox,
}) => {
  await enter('os=ios')
  const params = { do_type: 1101, name_id: 'part7' }
  // A handler that does nothing leaves the request open, so the test page goes on loading until it
  // is left.
  await page.route('**/ask/questions', () => {})
  await show(page, 'webContentVideo', params)
  await button(page, '返回').click()
  await expect(page).toHaveTitle('index')

  await page.unroute('**/ask/questions')
  // The login that would renew the token can't be reached, so an expired token stays expired until
  // the sandbox is restored.
  sandbox.bend({ path: 'auth/login_20210811', away: true })
  sandbox.expireTokens()
  await show(page, 'webContentVideo', params)
  await expect(hosted(page).getByText('网络有点慢')).toBeVisible()
  sandbox.unbend()
  await hosted(page).getByRole('button', { name: '再试一次' }).click()
  await expect(hosted(page).getByText('1/6')).toBeVisible()
})

test('a foreign page gets the bridge functions but no user data', async ({ page, enter, baseURL }) => {
  await enter()
  // The same server under its numeric address counts as another origin, so no second server is
  // needed to act as a stranger.
  const stranger = (baseURL ?? '').replace('localhost', '127.0.0.1')
  await show(page, 'webContentForNotice', { url: `${stranger}/notice` })
  await expect(page.getByRole('heading', { name: '护眼小贴士' })).toBeVisible()
  const frameAt = (origin: string) => page.frames().find((one) => one.url().startsWith(origin))
  const globals = await frameAt(stranger)?.evaluate(() => [window.__isApp__, window.__userId__, window.__phoneNum__])
  // The foreign page sees that it runs in the app and gets an id made of digits, but the phone
  // number stays undefined.
  expect(globals).toEqual([true, expect.stringMatching(/^\d+$/), undefined])
  await back(page)
  await expect(page).toHaveTitle('index')

  await show(page, 'webContentPro', {})
  const ask = () => press(page, 'sendByApp')
  await ask()
  // The app's own page does receive the child's name, which shows that its absence at the
  // stranger's below means something.
  await expect(hosted(page).getByRole('log')).toContainText('小狐狸')
  await page.getByPlaceholder('（链接地址）').fill(`${stranger}/Test`)
  await button(page, '确定').click()
  await expect.poll(() => frameAt(stranger)).toBeTruthy()
  await ask()
  await frameAt(stranger)?.evaluate((own) => {
    // The stranger asks for a page of the app's own origin together with a script to run there.
    // The page may open, but the script must not run.
    window.navigate('courseAdvView', { webUrl: `${own}/Test`, injectedJavaScript: 'window.isStolen = true' })
  }, baseURL)
  await expect(page).toHaveTitle('courseAdvView')
  await expect.poll(() => frameAt(`${baseURL}/Test`)).toBeTruthy()
  // The log shows that the bridge has reached the page. Only then does a missing `isStolen` show
  // that the script was left out and not just late.
  await expect(hosted(page).getByRole('log')).toContainText('__isApp__')
  expect(await frameAt(`${baseURL}/Test`)?.evaluate(() => 'isStolen' in window)).toBe(false)
  expect(await frameAt(stranger)?.evaluate(() => document.body.textContent)).not.toContain('小狐狸')
})

/**
 * These types describe the globals that the tests use inside the pages. The pattern covers names
 * such as `__isApp__`, whose values stay `unknown` until they are checked.
 */
declare global {
  interface Window {
    [name: `__${string}__`]: unknown
    redirect: (name: string, params: object) => void
    navigate: (name: string, params: object) => void
  }
}
