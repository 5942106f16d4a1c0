import type { Page } from '@playwright/test'
import { button, expect } from './app'

const video = (page: Page) => page.locator('video').last()

export const videoState = (page: Page) =>
  video(page).evaluate(({ paused, currentTime, playbackRate }: HTMLVideoElement) => ({
    paused,
    currentTime,
    playbackRate,
  }))

export const videoTime = async (page: Page) => (await videoState(page)).currentTime

export const expectPlaying = (page: Page, isPlaying = true) =>
  expect.poll(async () => (await videoState(page)).paused).toBe(!isPlaying)

/** Moves the newest video behind the player's back, as if it had played that far. Negative: from the end. */
export const seekVideo = (page: Page, seconds: number) =>
  video(page).evaluate((element: HTMLVideoElement, to) => {
    element.currentTime = to < 0 ? element.duration + to : to
  }, seconds)

/** Runs a step that needs the player's bars, which hide by themselves: a tap on the video brings them back. */
export const withControls = (page: Page, step: () => Promise<unknown>) =>
  expect(async () => {
    if (!(await page.getByRole('timer').isVisible()))
      await page.getByRole('button', { name: '视频画面' }).last().click({ timeout: 5000 })
    await step()
  }).toPass()

/**
 * Presses a button of the player's bars exactly once. It is found and pressed in one turn of the page's script: a
 * mouse click that lands but times out would be retried, and by then its effect may have removed the bars.
 */
export const pressControl = (page: Page, name: string) =>
  page.waitForFunction(
    (wanted) => {
      const isUncovered = (element: Element) => {
        const { x, y, width, height } = element.getBoundingClientRect()
        return element.contains(document.elementFromPoint(x + width / 2, y + height / 2))
      }
      const buttons = [...document.querySelectorAll<HTMLElement>('[role="button"]')]
      const named = (label: string) => buttons.filter((one) => (one.ariaLabel ?? one.textContent) === label)
      const control = named(wanted).find(isUncovered)
      if (control) control.click()
      else if (!document.querySelector('[role="timer"]')) named('视频画面').at(-1)?.click()
      return control !== undefined
    },
    name,
    { polling: 100 },
  )

/**
 * Leaves a course lesson by the back key and its exit dialog. A player that is loading or seeking leaves without
 * asking, so the key is pressed in the same turn of the page's script that finds it ready.
 */
export async function leaveLesson(page: Page) {
  await page.waitForFunction(
    () => {
      const element = [...document.querySelectorAll('video')].at(-1)
      const isReady = element && !element.seeking && !document.body.textContent?.includes('努力加载中')
      if (isReady) window.phone.back()
      return isReady
    },
    undefined,
    { polling: 100 },
  )
  await button(page, '学点别的').click()
}

/** Drags the thumb to a fraction of the seek bar, whichever way the picture is turned. */
export const dragSeekBar = (page: Page, fraction: number) =>
  withControls(page, async () => {
    const thumb = page.getByRole('slider')
    await thumb.hover({ timeout: 2000 })
    const bar = await thumb.evaluate((element) => {
      const sized = (node: Element): Element =>
        node.clientWidth > element.clientWidth * 3 || !node.parentElement ? node : sized(node.parentElement)
      return sized(element).getBoundingClientRect()
    })
    const [alongX, alongY] = bar.width > bar.height ? [fraction, 0.5] : [0.5, fraction]
    await page.mouse.down()
    await page.mouse.move(bar.x + bar.width * alongX, bar.y + bar.height * alongY, { steps: 4 })
    await page.mouse.up()
  })
