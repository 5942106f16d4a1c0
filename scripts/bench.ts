// `npm run bench` measures everything, `npm run bench starts frames` only those. `--built` reuses the last build.
// SLOWER, ROUNDS and ROUTES in the environment shorten a run.
import { readFileSync, writeFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { heading, print } from './bench/figures'
import { frames } from './bench/frames'
import { heap, screens } from './bench/screens'
import { resting, starts } from './bench/starts'
import { logIn, newTablet, SLOWER, type Stage } from './bench/tablet'
import { findChromium } from './chromium'
import { buildWebApp, run } from './run'
import { startServer, WEB_APP } from './server'

/** Builds a standalone page next to the app, with the same bundler. It loads its own script and none of the app's. */
function buildPage(name: string, entry: string) {
  const page = readFileSync(`${WEB_APP}/index.html`, 'utf8')
    .replace(/<script .*?<\/script>/gs, '')
    .replace('</body>', `<script src="/${name}.js" defer></script></body>`)
  writeFileSync(`${WEB_APP}/${name}.html`, page)
  const files = `--entry-file scripts/bench/${entry} --bundle-output ${WEB_APP}/${name}.js`
  return run(`expo export:embed --platform web --dev false --minify true ${files}`)
}

async function build() {
  const steps = [() => buildWebApp(WEB_APP), () => buildPage('bare', 'bare.tsx'), () => buildPage('costs', 'costs.ts')]
  for (const step of steps) {
    const { ok, output } = await step()
    if (!ok) throw new Error(output)
  }
}

async function requests({ browser, origin }: Stage) {
  const { page, close } = await newTablet(browser)
  await page.goto(`${origin}/costs.html`)
  heading('Requests', 'fetch')
  print('a signature', 'ms', await page.evaluate(() => window.costs.sign()))
  const signed = await page.evaluate(() => window.costs.signedRequest())
  print('a signed request, there and back', 'ms', signed, await page.evaluate(() => window.costs.plainRequest()))
  await close()
}

async function bench() {
  const asked = process.argv.slice(2)
  const all = Object.entries({ starts, resting, screens, frames, requests, heap })
  const chosen = all.filter(([name]) => asked.includes(name))
  if (!asked.includes('--built')) await build()

  const { sandbox, origin, stop } = await startServer()
  const stage = { browser: await chromium.launch({ executablePath: findChromium() }), sandbox, origin }
  const member = await logIn(stage)
  console.log(`On a processor slowed down ${SLOWER} times:`)
  for (const [, measure] of chosen.length > 0 ? chosen : all) await measure(stage, member)
  await stage.browser.close()
  stop()
}

bench()
