/*
 * Plays three days of one account on a tablet and a phone at the same time, against one sandbox.
 * The devices share the server's state, but each has its own clock and loses its own requests. The
 * sleep helper moves both clocks and the server's by the same amount, so that all agree on the
 * day. What one device pays for, practises or renames is then looked for on the other, mostly
 * through expectSoon, which lets time pass on the device between its looks.
 */
import type { Locator, Page } from '@playwright/test'
import { DAY } from '../sandbox/accountState'
import {
  button,
  enterApp,
  expect,
  expectRoute,
  faultsOf,
  hosted,
  isTablet,
  openTab,
  passThrottle,
  show,
  test,
} from './app'
import { handInAll } from './practise'

const MINUTE = 60_000

/** One request in twenty finds no network: always the same ones, in whichever order they are sent. */
async function loseRequests(page: Page, seed: number) {
  const sent = new Map<string, number>()
  await page.route('**/api/v3/**', (route) => {
    const { pathname } = new URL(route.request().url())
    // Counting by path gives a repeated request a new number and so a new hash: a retry is not
    // bound to fail because the first try did.
    const count = (sent.get(pathname) ?? 0) + 1
    sent.set(pathname, count)
    // Each letter multiplies the sum by 31 and adds its code: seed 0 starts with 7 * 31 + 48 =
    // 265. A final sum divisible by 20 loses the request.
    const hash = [...`${seed} ${pathname} ${count}`].reduce(
      (sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973,
      7,
    )
    return hash % 20 === 0 ? route.abort() : route.continue()
  })
}

/** What is true shows at the look itself, or within half a minute if a request has failed. */
async function expectSoon(page: Page, truth: Locator) {
  // Three looks of up to 2.5 real seconds, each miss followed by a jump of 10 seconds on the
  // device's clock. The last look after the loop is the one that reports a failure.
  for (let waited = 0; waited < 30; waited += 10) {
    // The second handler turns a timeout into false, so that a miss leads to the next round
    // instead of ending the test.
    const isShown = truth.waitFor({ timeout: 2500 }).then(
      () => true,
      () => false,
    )
    if (await isShown) return
    await page.clock.fastForward(10_000)
  }
  await expect(truth).toBeVisible()
}

test('a family with two devices sees what is true for three days, on a line that fails now and then', async ({
  page: tablet,
  browser,
  sandbox,
}) => {
  test.skip(isTablet(), 'It runs once, on a device of each kind')
  test.slow()
  await tablet.setViewportSize({ width: 768, height: 1024 })
  const context = await browser.newContext()
  const phone = await context.newPage()
  const faults = faultsOf(phone)
  const devices = [tablet, phone]
  const onBoth = (act: (device: Page, index: number) => Promise<unknown>) => Promise.all(devices.map(act))
  await onBoth(async (device, index) => {
    await enterApp(device)
    await device.clock.install()
    // Set up after enterApp, so that entering the app loses nothing. The index serves as the seed
    // and lets the two devices lose different requests.
    await loseRequests(device, index)
  })

  let ahead = 0
  /** Nobody uses the devices for so many ms. The apps keep running. */
  async function sleep(ms: number) {
    // The order matters: both apps are in the background before time moves, and the server has
    // moved on before they wake, so what they request on waking is answered for the new time.
    await onBoth((device) => device.evaluate(() => window.phone.background()))
    ahead += ms
    // The sandbox is given the sum of all sleeps so far, not the latest step.
    sandbox.setAhead(ahead)
    await onBoth(async (device) => {
      await device.clock.fastForward(ms)
      await device.evaluate(() => window.phone.foreground())
    })
  }

  const nameLine = (device: Page, name: string, kind: '会员' | '非会员') => button(device, `${name}，${kind}，修改昵称`)
  const openLesson = (device: Page, name: string) => device.getByRole('tab', { name, selected: true })
  const freeStars = (device: Page) => device.getByRole('group', { name: '10星光' }).getByRole('button')

  // The first day. The parent pays on the phone, while the child looks at the locks.
  await openTab(tablet, '我的')
  await expectSoon(tablet, nameLine(tablet, '小狐狸', '非会员'))
  await show(tablet, 'unitList')
  await expectSoon(tablet, button(tablet, '第4单元 乘与除 未解锁'))
  await show(phone, 'redeemCode')
  await phone.getByPlaceholder('输入兑换码').fill('TAVRIN365')
  await button(phone, '提交').click()
  await expect(phone.getByText('兑换成功')).toBeVisible()
  await show(phone, 'advanceClass', { course_id: 101 })
  await passThrottle(phone)
  await button(phone, '立即报名').last().click()
  await hosted(phone, 'course/trial').getByRole('button', { name: '立即报名' }).click()
  await hosted(phone, 'course/trial').getByRole('button', { name: '确认付款' }).click()
  // Each try moves the phone's clock by a second, so that timers the payment waits for can fire.
  // The short timeout keeps the tries quick.
  await expect(async () => {
    await phone.clock.runFor(1000)
    await expect(hosted(phone, 'course/trial').getByText('报名成功')).toBeVisible({ timeout: 100 })
  }).toPass()
  await sleep(2 * MINUTE)
  // Nobody has touched the tablet since it showed this unit as locked, so the news of the payment
  // has to reach the open screen by itself.
  await expectSoon(tablet, button(tablet, '第4单元 乘与除'))
  await show(tablet, 'advanceClass', { course_id: 101 })
  await expectSoon(tablet, openLesson(tablet, '混合运算'))
  await show(phone, 'index')
  await openTab(phone, '赚奖品')
  await freeStars(phone).click()
  await expectSoon(phone, freeStars(phone).getByText('已领取'))

  // The second day: the tablet still shows yesterday's lesson list, the phone yesterday's shop.
  await sleep(DAY)
  await expectSoon(tablet, openLesson(tablet, '画图解应用题'))
  // The stars were marked as claimed the day before; the new day has to offer them again.
  await expectSoon(phone, freeStars(phone).getByText('免费'))
  await handInAll(tablet, () => button(tablet, '去练习').click(), 1)
  await expectRoute(tablet, 'videoPractiseReport')
  await openTab(phone, '我的')
  await button(phone, /修改昵称/).click()
  await phone.getByRole('dialog').getByRole('textbox').fill('小熊')
  await button(phone, '确定').click()
  await expectSoon(phone, nameLine(phone, '小熊', '会员'))
  await sleep(10 * MINUTE)
  await show(tablet, 'index')
  await expectSoon(tablet, nameLine(tablet, '小熊', '会员'))
  await openTab(tablet, '首页')
  await openTab(phone, '首页')
  // Only the tablet has handed in the practice, yet the phone has to count the day as studied too.
  await onBoth((device) => expectSoon(device, button(device, /五天数学思维体验课.*今日已学习/)))

  // The third day.
  await sleep(DAY)
  await openTab(phone, '我的')
  // Accepts 361, 362 or 363 days left, two days after the code was redeemed.
  await expectSoon(phone, phone.getByText(/^36[1-3]天 到期$/))
  await openTab(phone, '首页')
  await onBoth((device) => expectSoon(device, button(device, /五天数学思维体验课.*今日未学习/)))
  // Closed before the list is compared, so that faults up to the closing count as well.
  await context.close()
  expect(faults).toEqual([])
})
