import type { Page } from '@playwright/test'

declare global {
  interface Window {
    /** The browser's own `requestAnimationFrame`, also while a clock is installed. */
    browserFrame?: typeof requestAnimationFrame
  }
}

const keepBrowserFrame = () => {
  window.browserFrame = window.requestAnimationFrame.bind(window)
}

/**
 * Playwright presses an element once two of the browser's frames show it in the same place. Its clock makes the app draw
 * on timers instead, which miss frames: a moving element seems to stand still, and the press begins on it and ends beside
 * it. So while the clock runs, the app draws in each of the browser's frames. While it is paused, only the clock draws.
 */
function drawInBrowserFrames() {
  const { requestAnimationFrame: byClock, cancelAnimationFrame: cancelByClock, browserFrame } = window
  const waiting = new Set<number>()
  window.cancelAnimationFrame = (id) => {
    waiting.delete(id as number)
    cancelByClock(id)
  }
  window.requestAnimationFrame = (draw) => {
    const requestedAt = performance.now()
    const id = byClock((time) => {
      waiting.delete(id)
      draw(time)
    })
    waiting.add(id)
    const drawUnlessPaused = () => {
      if (!waiting.has(id)) return
      // A jump of the clock pauses it for some frames, and a slide must go on right after them.
      const isPaused = performance.now() === requestedAt
      if (isPaused) return browserFrame?.(drawUnlessPaused)
      cancelAnimationFrame(id)
      draw(performance.now())
    }
    browserFrame?.(drawUnlessPaused)
    return id
  }
}

const MOVING_SCREEN = '[style*=") translateX("]:not([style*="translateX(0px) translateX(0px)"])'
const MOVING_DIALOG = '[role=dialog][style*="pointer-events: auto"]:not([style*="translateY(0px)"])'

const moving = (page: Page) => page.locator(`${MOVING_SCREEN}, ${MOVING_DIALOG}`).filter({ visible: true }).first()

/** Waits until the screens and dialogs have arrived. With a paused clock they never do. */
export async function standstill(page: Page) {
  // What was opened just now begins to move in the next frame.
  await page.evaluate(() => new Promise<unknown>((done) => window.browserFrame?.(done) ?? done(0)))
  await moving(page)
    .waitFor({ state: 'hidden', timeout: 1000 })
    .catch(() => {})
}

/** Makes sure that a press meets its element, also after `page.clock.install()`. */
export async function pressWhatStandsStill(page: Page) {
  // Playwright takes two equal frames for a standstill. A slide begins with some, and a busy machine misses others.
  await page.addLocatorHandler(moving(page), () => standstill(page), { noWaitAfter: true })
  const pauseAt = page.clock.pauseAt.bind(page.clock)
  page.clock.pauseAt = async (time) => {
    // What slides then won't arrive, and each look for it takes time.
    await page.removeLocatorHandler(moving(page))
    await pauseAt(time)
  }
  const install = page.clock.install.bind(page.clock)
  await page.context().addInitScript(keepBrowserFrame)
  page.clock.install = async (options) => {
    await install(options)
    await page.context().addInitScript(drawInBrowserFrames)
    await page.evaluate(drawInBrowserFrames)
  }
}
