/*
 * Tests what surrounds the screens: launch and consent, login and log-out, starts without a
 * server, banners, pushes, updates and quick taps. `open` starts the app, with options for the
 * device, while `enter` also brings a user to the home and leaves a stored login that later starts
 * use. `window.phone` records the calls made to the device and passes events to the app. Tests
 * that depend on time install a clock, then move it themselves.
 */
import type { Locator, Page } from '@playwright/test'
import { back, button, expect, isTablet, openTab, show, stopClockIn, tab, tapTwice, test } from './app'

/** Names of the analytics calls since launch. */
const told = (page: Page) =>
  page.evaluate(() => window.phone.events.map(([call, name]) => (typeof name === 'string' ? `${call} ${name}` : call)))
const comesIn = ['sensorsInit', 'sensorsAppInstall $AppInstall', 'sensorsTrack APP_COMEIN']
/**
 * A first launch differs from later ones by the privacy event, which comes right after the
 * initialisation. The tests compare the order as well as the names.
 */
const comesInFirst = ['sensorsInit', 'track 触发_隐私政策', 'sensorsAppInstall $AppInstall', 'sensorsTrack APP_COMEIN']

test('a first launch does nothing before consent, then opens the login', async ({ page, open, sandbox }) => {
  await open()
  // Quitting without answering shows the consent dialog again.
  await open()
  await expect.poll(() => page.evaluate(() => window.phone.isSplashUp)).toBe(false)
  await page.getByText('《隐私政策》、').click()
  await expect(page.getByRole('dialog', { name: '隐私政策' })).toBeVisible()
  // Back closes the policy alone. The consent dialog beneath must remain, and the app must not
  // exit.
  await back(page)
  await expect(page.getByRole('dialog', { name: '协议与政策' })).toBeVisible()
  expect(await page.evaluate(() => window.phone.hasExited)).toBe(false)
  // Checked after the policy was opened and closed, so reading it counts as no consent either.
  expect(await told(page)).toEqual([])
  expect(sandbox.requests()).toEqual([])

  // A double click must not run the start twice, which could disturb the exact order of the first
  // four events.
  await button(page, '同意').dblclick()
  await expect(page).toHaveTitle('login')
  // Waits for the login's own event, so the earlier ones are in before they are compared.
  await expect.poll(() => told(page)).toContain('sensorsTrack login_ENTER')
  expect((await told(page)).slice(0, 4)).toEqual(comesInFirst)
})

test('an unsupported Android version can only exit', async ({ page, open, sandbox }) => {
  await open('systemVersion=5.1.1')
  await button(page, '同意').click()
  await expect(page.getByRole('alertdialog')).toContainText('您的系统版本：安卓5.1.1')
  // The whole list is compared, not just its beginning: consent sends the opening events, but no
  // login event may follow.
  await expect.poll(() => told(page)).toEqual(comesInFirst)
  await button(page, '退出App').click()
  expect(await page.evaluate(() => window.phone.hasExited)).toBe(true)
  expect(sandbox.requests()).toEqual([])
})

test('the maker’s tablet comes up with a login of its own', async ({ page, open }) => {
  await open('brand=DOVRL')
  await button(page, '同意').click()
  // The brand alone doesn't decide: on a phone layout the same brand gets the ordinary login.
  await expect(page).toHaveTitle(isTablet() ? 'deviceLogin' : 'login')
  await expect.poll(() => told(page)).toContain('sensorsTrack login_ENTER')
  expect((await told(page)).slice(0, 4)).toEqual(comesInFirst)
})

test('a start loads the screens that it shows, and no others', async ({ page, open, enter }) => {
  /** Detect the tabs and login chunks by analytics event names that only they contain. */
  const loaded = () =>
    page.evaluate(async () => {
      // Resource entries belong to the current document, so each start is judged by its own
      // scripts.
      const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'))
      const code = await Promise.all(scripts.map(async ({ name }) => (await fetch(name)).text()))
      return ['app_tab_CLICK', 'login_ENTER'].filter((event) => code.join().includes(event))
    })
  await enter()
  // Started again because `enter` may have loaded the login on its way in. This start has a stored
  // login and needs only the tabs.
  await open()
  expect(await loaded()).toEqual(['app_tab_CLICK'])
  // Clears the stored login together with the consent, which is why the dialog has to be answered
  // again.
  await page.evaluate(() => localStorage.clear())
  await open()
  await button(page, '同意').click()
  await expect(page).toHaveTitle('login')
  expect(await loaded()).toEqual(['login_ENTER'])
})

test('a start without a server says so, and goes on to the home by itself or at a tap', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  // Each of these is tried twice: with the server still away, when the refresh button must stay,
  // and with it back, when the home must open.
  const returns: [string, () => Promise<unknown>][] = [
    ['the network comes back', () => page.evaluate(() => dispatchEvent(new Event('online')))],
    ['the app comes back', () => page.evaluate(() => window.phone.foreground())],
    ['a tap', () => button(page, '刷新').click()],
  ]
  await enter()
  await page.clock.install()
  for (const [name, comeBack] of returns) {
    await test.step(name, async () => {
      sandbox.bend({ away: true })
      await open()
      await expect(page.getByText('网络开小差了')).toBeVisible()
      await comeBack()
      await expect(button(page, '刷新')).toBeVisible()
      sandbox.unbend()
      await comeBack()
      await expect(page).toHaveTitle('index')
    })
  }
  await test.step('time passes', async () => {
    sandbox.bend({ away: true })
    await open()
    await expect(button(page, '刷新')).toBeVisible()
    sandbox.unbend()
    // Moves the clock on in steps of five seconds until a retry succeeds. The short wait in each
    // round gives the real response time to arrive between steps.
    await expect(async () => {
      await page.clock.runFor(5000)
      await expect(page).toHaveTitle('index', { timeout: 1000 })
    }).toPass()
  })
  expect((await told(page)).slice(0, 3)).toEqual(comesIn)
})

test('a start without a server leaves a way to the login, and the stored one for the next start', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  await enter()
  // A response that can't be read refuses nobody.
  sandbox.bend({ path: 'home/basic_data', body: null })
  await open()
  await button(page, '去登录').click()
  await expect(page).toHaveTitle('login')
  await expect.poll(() => told(page)).toContain('sensorsTrack login_ENTER')
  sandbox.unbend()
  await open()
  await expect(page).toHaveTitle('index')
})

test('a user at the login is let in by the stored one as soon as the server confirms it', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  await enter()
  sandbox.bend({ away: true })
  // With this option the login opens the carrier's one-tap dialog, which must close by itself when
  // the stored login is confirmed.
  await open('carrier')
  await button(page, '去登录').click()
  await expect(page.getByRole('dialog', { name: '一键登录' })).toBeVisible()
  sandbox.unbend()
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await expect(page).toHaveTitle('index')
  await expect(page.getByRole('dialog', { name: '一键登录' })).toHaveCount(0)
})

test('a stored login that the server refuses takes nothing from a user who is logging in', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  await enter()
  await page.clock.install()
  sandbox.bend({ away: true })
  await open('carrier')
  await button(page, '去登录').click()
  await button(page, '其他登录方式').click()
  // Past the carrier's page closing.
  await page.clock.runFor(1000)
  const code = page.getByPlaceholder('请输入验证码')
  await code.fill('2468')
  sandbox.unbend()
  // A definite refusal, unlike a server that is away, so the stored token has to go.
  sandbox.bend({ path: 'home/basic_data', status: 403, code: 40301 })
  await page.evaluate(() => dispatchEvent(new Event('online')))
  // The removed token marks the moment when the refusal has been handled. Without this wait, the
  // checks below could pass before it had any effect.
  await expect.poll(() => page.evaluate(() => 'secure/token' in localStorage)).toBe(false)
  // Leaves time for a carrier dialog to come up again, which would cover the form being filled in.
  await page.clock.runFor(1000)
  await expect(page.getByRole('dialog', { name: '一键登录' })).toHaveCount(0)
  await expect(code).toHaveValue('2468')
})

test('a log-out asks for nothing that the open screens had loaded', async ({ page, open, enter, sandbox }) => {
  await enter()
  await open(isTablet() ? 'brand=DOVRL' : '')
  await openTab(page, '我的')
  await button(page, '退出登录').click()
  await expect(page).toHaveTitle(isTablet() ? 'deviceLogin' : 'login')
  // Keeps the requests from the log-out on, as the screens' earlier loads are legitimate.
  const asked = () => sandbox.requests().slice(sandbox.requests().indexOf('POST auth/logout'))
  // The temporary login follows the log-out, so by then any screen that reloads its data would
  // have had its chance to ask.
  await expect.poll(asked).toContain('POST auth/login/temporary')
  expect(asked().filter((one) => one.startsWith('GET'))).toEqual([])
})

test('a later start shows its banner, which leads into a game', async ({ page, open, enter, sandbox, baseURL }) => {
  await enter()
  const banner = { title: '和跳跳比一比', image_url: `${baseURL}/app/openScreen.png`, page_url: 'opengame-rabbit' }
  sandbox.bend({ path: 'py/course/coopen_banner', body: banner })
  await open('notch')
  await button(page, banner.title).click()
  await expect(tab(page, '数学游戏')).toHaveAttribute('aria-selected', 'true')
  await expect(page.frameLocator('iframe[title*="/game/"]').locator('#sum')).toContainText('?')
  // The race has the whole screen.
  await expect(tab(page, '数学游戏').locator('img').first()).not.toBeInViewport()
  // The banner must be gone once it has led into the game, not waiting behind it.
  await expect(button(page, banner.title)).toHaveCount(0)

  const events = await told(page)
  expect(events.slice(0, 3)).toEqual(comesIn)
  // One event for showing the banner and one for the tap, with no repeats.
  expect(events.filter((event) => event.includes('活动'))).toEqual(['track 触发_活动开屏页', 'track 活动_点击入口'])
})

test('pushes lead to tabs, screens and pages, also the one that opened the app', async ({ page, open, enter }) => {
  await page.clock.install()
  await enter()
  // This push is part of the launch itself, while those in the loop reach an app that is already
  // running.
  await open('push=USERPAGE')
  await expect(tab(page, '我的')).toHaveAttribute('aria-selected', 'true')
  for (const [target, title] of [
    ['taskcenter', 'taskCenter'],
    ['http://localhost/notice', 'webContentForNotice'],
    ['home', 'index'],
  ] as const) {
    // Navigation is throttled to one screen per 500 ms.
    await page.clock.runFor(1000)
    // Inside the callback `page` is the target text and hides the Playwright page of the same
    // name.
    await page.evaluate((page) => window.phone.push({ page }), target)
    await expect(page).toHaveTitle(title)
  }
  await expect(tab(page, '首页')).toHaveAttribute('aria-selected', 'true')
})

test('a tab has a dot while something waits there; back leaves the app at the second press', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  await page.clock.install()
  // An account without any bindings gives the tab something to point out. The override stays for
  // the whole test.
  sandbox.bend({ path: 'user/account', body: {} })
  await enter()
  const dot = tab(page, '我的').getByRole('img', { name: '有新内容' })
  await expect(dot).toBeVisible()
  await page.evaluate(() => window.phone.open('accountbind'))
  await expect(page).toHaveTitle('accountbind')
  await back(page)
  await expect(page).toHaveTitle('index')

  await back(page)
  await expect(page.getByText('再按一次退出！')).toBeVisible()
  // The first press only warns; the second one, made while the warning holds, exits.
  expect(await page.evaluate(() => window.phone.hasExited)).toBe(false)
  await back(page)
  expect(await page.evaluate(() => window.phone.hasExited)).toBe(true)

  await open()
  // The tab has to be there first, or the missing dot would prove nothing. The account is still
  // empty, so it's the earlier visit that keeps the dot away, even after a new start.
  await expect(tab(page, '我的')).toBeVisible()
  await expect(dot).toHaveCount(0)
})

test('the eye-rest prompt shows after half an hour, in either orientation', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  const prompt = page.getByRole('alertdialog')
  // Dismissing the prompt starts the next half hour without resetting the total: 30 minutes, then
  // 60, which reads as one hour. The second prompt also opens in the orientation that the first
  // round left behind.
  for (const learned of ['30分钟', '1个小时']) {
    await page.clock.fastForward('30:00')
    await expect(prompt).toContainText(learned)
    // A ratio of 1 asks for the whole button, since a partly cut one would still count as in view
    // by default.
    await expect(button(page, '我知道了')).toBeInViewport({ ratio: 1 })
    await page.evaluate(() => window.phone.rotate())
    await expect(button(page, '我知道了')).toBeInViewport({ ratio: 1 })
    await button(page, '我知道了').click()
    await expect(prompt).toHaveCount(0)
  }
})

test('no title bar lies under the status bar', async ({ page, enter }) => {
  await page.clock.install()
  await enter('notch')
  const arrow = button(page, '返回')
  for (const route of ['accountbind', 'deleteAccount', 'userProto', 'sensorsSetting', 'webContentPro', 'unitListNew']) {
    await page.evaluate((name) => window.phone.open(name), route)
    // Polled because the bar may still be moving in. 44 is the lowest top edge allowed for the
    // arrow, and the message names the route that fails.
    await expect.poll(async () => (await arrow.boundingBox())?.y, { message: route }).toBeGreaterThanOrEqual(44)
    await back(page)
    await expect(arrow).toHaveCount(0)
    // Moves past the navigation throttle, so the next route isn't ignored.
    await page.clock.fastForward(1000)
  }
})

/** Response override for the app store's versions: an optional or a forced update. */
const inStore = (force_updates_version: string) => {
  const newest = { version: '9.0', info: ['更多星星'], force_updates_version, updates_tips_version: '9.0' }
  return { path: '/api/common/info/app_version', body: { info: JSON.stringify({ QQ: newest, dovrel: newest }) } }
}
const updateCalls = (page: Page) => page.evaluate(() => window.phone.update.calls.map(([name]) => name))

test('a hot update is offered when the store has no newer version', async ({ page, enter }) => {
  await page.clock.install()
  await enter('update')
  await expect(button(page, '立刻升级')).toBeVisible()
  await tapTwice(page, '立刻升级')
  await expect(page.getByRole('progressbar', { name: '下载进度' })).toBeVisible()
  // Lets the download's timers run out, after which the restart is offered.
  await page.clock.runFor(2000)
  await button(page, '立即重启').click()
  // The exact list shows that the double tap started a single download.
  expect(await updateCalls(page)).toEqual(['check', 'download', 'switchNow'])
})

test('postponing the store update downloads the hot update silently', async ({ page, open, enter, sandbox }) => {
  await page.clock.install()
  await enter()
  // Set after entering, so that only the next start meets the store's update.
  sandbox.bend(inStore('1.0'))
  await open('update')
  await button(page, '下次再说').click()
  // Both updates are available, and the store's is offered first. Postponing it starts the
  // download, but the switch must wait until that has finished.
  await expect.poll(() => updateCalls(page)).toEqual(['check', 'download'])
  await page.clock.runFor(2000)
  await expect.poll(() => updateCalls(page)).toEqual(['check', 'download', 'switchLater'])
  // Silent means that neither the download nor the planned switch opens a dialog.
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a forced update opens the store, or the installer on the maker’s tablet', async ({
  page,
  open,
  enter,
  sandbox,
}) => {
  await page.clock.install()
  await enter()
  sandbox.bend(inStore('9.0'))
  await open('brand=DOVRL')
  await expect(button(page, '下次再说')).toHaveCount(0)
  await button(page, '立刻升级').click()
  // Only the tablet downloads an installer, so only there does the clock have to move on before
  // anything is opened.
  if (isTablet()) {
    await expect(page.getByText('检查更新中，请稍后')).toBeVisible()
    await page.clock.runFor(2000)
  }
  // Joins both lists, so one matching entry also proves that the other way wasn't taken as well.
  const taken = () => page.evaluate(() => [...window.phone.files.installed, ...window.phone.opened])
  await expect.poll(taken).toEqual([expect.stringMatching(isTablet() ? /zornelapp\.apk$/ : /pkgname=com\.zornelapp$/)])
  // The prompt survives the tap: a user who returns without updating still can't get past it.
  await expect(button(page, '立刻升级')).toBeVisible()
})

/**
 * Gives a fixed point, so later taps land there even when the element has gone. A box at x 10 with
 * width 40 gives 30; an element without a box gives 0, 0.
 */
async function centreOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  return [x + width / 2, y + height / 2] as const
}

test('the second tap of a double tap does not press what the first one opened', async ({
  page,
  open,
  enter,
  sandbox,
  baseURL,
}) => {
  // With the clock stopped, time passes only in `runFor`: however slow the machine is, the taps are quick.
  const tapQuickly = async (button: Locator) => {
    const centre = await centreOf(button)
    // Raw touches at one point, because a locator's tap would wait for its button and never hit
    // what replaced it.
    for (let taps = 0; taps < 2; taps++) await page.touchscreen.tap(...centre)
    await page.clock.runFor(1000)
  }
  await page.clock.install()
  await enter()
  const banner = { title: '和跳跳比一比', image_url: `${baseURL}/app/openScreen.png` }
  sandbox.bend({ path: 'py/course/coopen_banner', body: banner })
  await open()
  const skip = page.getByRole('button', { name: /^跳过/ })
  await expect(skip).toBeVisible()
  await stopClockIn(page, 500)
  await tapQuickly(skip)
  await expect(skip).toBeHidden()
  await expect(page).toHaveTitle('index')

  // Time has to flow again for the next screen to open and load.
  await page.clock.resume()
  await page.evaluate(() => window.phone.open('unitList'))
  const lock = page.getByRole('button', { name: '第4单元 乘与除 未解锁' })
  await expect(lock).toBeVisible()
  await stopClockIn(page, 5000)
  // The jump draws one frame, so the screen still slides in.
  await page.clock.runFor(1000)
  const close = page.getByRole('button', { name: '暂不解锁' })
  // The second tap lands on whatever the first one opened and must not close it.
  await tapQuickly(lock)
  await expect(close).toBeVisible()
  // Here the second tap lands on what the dialog had covered and must not open it again.
  await tapQuickly(close)
  await expect(close).toBeHidden()
})

test('who taps the back arrow three times a second leaves one screen after the other', async ({ page, enter }) => {
  await page.clock.install()
  await enter()
  for (const route of ['accountbind', 'deleteAccount']) await show(page, route)
  // Both opened screens can have an arrow; the last one belongs to the screen on top.
  const arrow = button(page, '返回').last()
  await expect(arrow).toBeInViewport({ ratio: 1 })
  await stopClockIn(page, 1500)
  // The jump draws one frame, so the screen still slides in.
  await page.clock.runFor(1000)
  const centre = await centreOf(arrow)
  // Two screens lie above the home and four taps follow, so some are spare. They may be ignored,
  // but must not lead away from the home.
  for (let taps = 0; taps < 4; taps++) {
    await page.touchscreen.tap(...centre)
    await page.clock.runFor(333)
    // The clock stands for the page's timers only: a busy machine still needs a moment to draw.
    await page.waitForTimeout(50)
  }
  await expect(page).toHaveTitle('index')
})
