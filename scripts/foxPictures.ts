import { readFileSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { withEmoji } from '../sandbox/emoji'
import { findChromium } from './chromium'

/**
 * Renders the drawings in `scripts/pictures`, which place the mascot's emoji on a background. They ship as bitmaps,
 * since SVG decoders on phones can't be relied on to draw embedded images.
 */
const ASSETS = 'src/pages/assets'
const pictures: [drawing: string, file: string, scale: number][] = [
  ['app-icon', `${ASSETS}/app-icon.png`, 1],
  ['app-icon', `${ASSETS}/app-icon.webp`, 0.375],
  ['avatar-0803', `${ASSETS}/device-login/avatar-0803.webp`, 2],
  ['game-active-icon2', `${ASSETS}/game-active-icon2.webp`, 2],
  ['game-inactive-icon2', `${ASSETS}/game-inactive-icon2.webp`, 2],
  ['launch_screen', `${ASSETS}/launch_screen.webp`, 1.5],
  ['launch_screen_ipad', `${ASSETS}/launch_screen_ipad.webp`, 1],
  // What the phones' systems show before the app draws: Android a small picture, in a circle.
  ['launch_screen', `${ASSETS}/launch_screen.png`, 1.5],
  ['launch_screen_ipad', `${ASSETS}/launch_screen_ipad.png`, 1],
  ['launch_icon', `${ASSETS}/launch_icon.png`, 2],
  ['loading-gif', `${ASSETS}/game/loading-gif.webp`, 1.5],
  ['loading-ip', `${ASSETS}/game/loading-ip.webp`, 2],
  ['teacher', 'src/components/improve-info/assets/teacher.webp', 2],
]

async function draw() {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage()
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setDefaultBackgroundColorOverride', { color: { r: 0, g: 0, b: 0, a: 0 } })
  for (const [drawing, file, scale] of pictures) {
    await page.setContent(withEmoji(readFileSync(`scripts/pictures/${drawing}.svg`, 'utf8')))
    const box = await page.locator('svg').boundingBox()
    if (!box) throw new Error(`${drawing}.svg draws nothing`)
    const { data } = await devTools.send('Page.captureScreenshot', {
      format: file.endsWith('.png') ? 'png' : 'webp',
      quality: 90,
      clip: { ...box, scale },
      captureBeyondViewport: true,
    })
    writeFileSync(file, data, 'base64')
  }
  await browser.close()
}

draw()
