/*
 * Drives the app in a desktop window, where it runs inside an iframe directly under the body and
 * is worked by mouse, wheel and keyboard. The tests reach through that frame for what the child
 * sees, while the viewport, the history and window.phone belong to the outer page. Four of the
 * tests begin with logIn, which types the sandbox's demo account; the picker test opens the
 * gallery address instead and needs no login. Mouse positions are those of the outer window, but
 * the hand-made pointer events use the frame's own coordinates.
 */
import type { Page } from '@playwright/test'
import { demoLogin } from '../sandbox'
import { expect, expectRoute, isTablet, show, test } from './app'
import { questionsAsked } from './practise'

// A width of 1440 puts the middle of the window at 720, the x at which the tests below press and
// drag.
test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false })
test.beforeEach(() => test.skip(isTablet(), 'The window is the same in both projects.'))

const frame = (page: Page) => page.locator('body > iframe')
const app = (page: Page) => frame(page).contentFrame()

/** By the keyboard, as at a desk. */
async function logIn(page: Page) {
  await page.goto('/')
  await app(page).getByRole('button', { name: '同意', exact: true }).click()
  await app(page).getByRole('checkbox').click()
  await app(page).getByPlaceholder('请输入手机号').click()
  // The click before has put the focus in the phone field. Spreading the strings gives one press
  // per character, Tab moves on to the code and Enter submits it.
  for (const key of [...demoLogin.phone, 'Tab', ...demoLogin.code, 'Enter']) await page.keyboard.press(key)
  await expect(app(page).getByRole('tab').first()).toBeVisible()
}

/** How far the home is scrolled. */
const scrolled = (page: Page) =>
  app(page)
    .locator('div')
    .evaluateAll((views) => Math.max(...views.map((view) => view.scrollTop)))

/** How the phone lies in the window. */
async function placeOfPhone(page: Page) {
  // A frame without a box counts as all zeros, which comes out as neither whole nor upright.
  const { x = 0, y = 0, width = 0, height = 0 } = (await frame(page).boundingBox()) ?? {}
  const window = page.viewportSize() ?? { width: 0, height: 0 }
  // Compares twice the centres, so the tolerance of 2 is one real pixel. A frame 400 wide at x =
  // 520 gives 2 * 520 + 400 - 1440 = 0.
  const isCentred = Math.hypot(2 * x + width - window.width, 2 * y + height - window.height) < 2
  // A centred frame that starts inside the window also ends inside it, so the right and bottom
  // edges need no check of their own.
  return { isWhole: isCentred && x >= 0 && y >= 0, isUpright: height > width }
}

test('in a wide window a child logs in and practises on a phone in its middle', async ({ page, sandbox: _ }) => {
  await logIn(page)
  expect(await placeOfPhone(page)).toEqual({ isWhole: true, isUpright: true })

  // Started before the practice opens and awaited only at the loop, so that the questions can be
  // caught while the page loads.
  const asked = questionsAsked(page)
  await show(page, 'webContent', {
    zsd: '三位数的加减混合',
    grade: 3,
    updown: 1,
    publisher: 1,
    unitid: 3,
    practisetype: 0,
  })
  const practice = app(page).frameLocator('iframe[title*="/practise/"]')
  const press = (name: string) => practice.getByRole('button', { name, exact: true }).click()
  for (const [index, { answer, choices }] of (await asked).entries()) {
    if (index > 0) await press('下一题')
    // A question with choices is answered by one button that bears the whole answer. Any other
    // answer is typed by character: 125 presses 1, 2 and 5.
    for (const key of choices ? [answer] : answer) await press(key)
    await press('确定')
  }
  await press('看看成绩')
  await expectRoute(page, 'unitPractiseReport')

  await page.setViewportSize({ width: 1000, height: 480 })
  await expect.poll(() => placeOfPhone(page)).toEqual({ isWhole: true, isUpright: true })
  await page.evaluate(() => window.phone.rotate())
  await expect.poll(() => placeOfPhone(page)).toEqual({ isWhole: true, isUpright: false })
})

test('the mouse drags the home, and presses nothing on its way', async ({ page, sandbox: _ }) => {
  await logIn(page)
  // Repeated until it takes effect. A drag of 400 pixels upwards has to scroll the home by more
  // than 300.
  await expect(async () => {
    await page.mouse.move(720, 700)
    await page.mouse.down()
    await page.mouse.move(720, 300, { steps: 10 })
    await page.mouse.up()
    expect(await scrolled(page)).toBeGreaterThan(300)
  }).toPass()
  // If the release had counted as a press on an entry under the mouse, another screen would be
  // open now.
  await expectRoute(page, 'index')
})

test('a list that is thrown with the mouse glides on from where it was', async ({ page, sandbox: _ }) => {
  await logIn(page)
  await page.mouse.move(720, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 600)
    expect(await scrolled(page)).toBeGreaterThan(500)
  }).toPass()
  const before = await scrolled(page)
  // At once, since a busy machine would make a real mouse pause before its release.
  await app(page)
    .getByRole('tablist')
    .first()
    .evaluate(({ ownerDocument }) => {
      // The point is looked up in the frame's own document, so 180 and 400 count from the corner
      // of the phone's page, not of the window.
      const target = ownerDocument.elementFromPoint(180, 400)
      const send = (type: string, clientY: number) =>
        target?.dispatchEvent(
          new PointerEvent(type, { bubbles: true, pointerType: 'mouse', button: 0, clientX: 180, clientY }),
        )
      send('pointerdown', 400)
      for (const y of [380, 360, 330, 300]) send('pointermove', y)
      send('pointerup', 300)
    })
  // The pointer itself travels only from 400 to 300, so a gain of more than 110 has to include a
  // glide after the release.
  await expect.poll(() => scrolled(page)).toBeGreaterThan(before + 110)
})

test('the browser’s back button presses the phone’s back key', async ({ page, sandbox: _ }) => {
  await logIn(page)
  await app(page).getByRole('button', { name: /签到/ }).click()
  await expect(app(page).getByRole('dialog')).toBeVisible()
  // The step back is taken in the outer page's history. With a dialog open it closes the dialog;
  // further down, without one, it leaves the screen.
  await page.evaluate(() => history.back())
  await expect(app(page).getByRole('dialog')).toHaveCount(0)
  await show(page, 'contactUs')
  await page.evaluate(() => history.back())
  await expectRoute(page, 'index')
})

test('a picker wheel still snaps to its rows after mouse drags', async ({ page, sandbox: _ }) => {
  await page.goto('/?gallery')
  await app(page).getByRole('button', { name: '日期选择' }).click()
  const wheel = app(page).getByRole('dialog').locator('[style*="scroll-snap-type"]')
  // Hovering waits until the wheel has stopped moving, so the box measured next is its final
  // place.
  await wheel.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await wheel.boundingBox()) ?? {}
  for (const distance of [-60, 30]) {
    await page.mouse.move(x + width / 2, y + height / 2)
    await page.mouse.down()
    await page.mouse.move(x + width / 2, y + height / 2 + distance, { steps: 3 })
    await page.mouse.up()
  }
  // The locator is evaluated anew here, so the wheel must still carry an inline scroll-snap-type,
  // and its computed value must be back at mandatory.
  await expect(wheel).toHaveCSS('scroll-snap-type', 'y mandatory')
})
