import { heading, median, print } from './figures'
import { HOME_TEXT, type Member, newTablet, type Stage } from './tablet'

const ROUNDS = Number(process.env.ROUNDS ?? 5)

/**
 * Measures the time from the page request to the first painted frame with `text`, and the script size loaded by then.
 */
async function start({ browser }: Stage, address: string, text: string, storageState?: Member['storageState']) {
  const { page, close } = await newTablet(browser, { storageState })
  await page.addInitScript((wanted) => {
    const watch = async () => {
      while (!document.getElementById('root')?.textContent?.includes(wanted)) await new Promise(requestAnimationFrame)
      await new Promise((done) => setTimeout(done))
      const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      const bytes = files.reduce((sum, file) => sum + (file.name.endsWith('.js') ? file.decodedBodySize : 0), 0)
      return { ms: performance.now(), kb: bytes / 1024 }
    }
    if (window === top) Object.assign(window, { started: watch() })
  }, text)
  await page.goto(address, { waitUntil: 'commit' })
  const figures = await page.evaluate<{ ms: number; kb: number }>('started')
  await close()
  return figures
}

export async function starts(stage: Stage, { storageState }: Member) {
  const rounds: Record<'bare' | 'first' | 'home', { ms: number; kb: number }>[] = []
  // Interleaved, so that a load spike on the machine affects all three alike.
  while (rounds.length < ROUNDS) {
    rounds.push({
      bare: await start(stage, `${stage.origin}/bare.html`, 'Nothing but a navigator'),
      first: await start(stage, stage.origin, '同意'),
      home: await start(stage, stage.origin, HOME_TEXT, storageState),
    })
  }
  const of = (page: 'bare' | 'first' | 'home', figure: 'ms' | 'kb') =>
    median(rounds.map((round) => round[page][figure]))
  heading('Start')
  print('to the first screen (the consent dialog)', 'ms', of('first', 'ms'), of('bare', 'ms'))
  print('logged in, to the drawn home', 'ms', of('home', 'ms'), of('bare', 'ms'))
  print('script loaded for the first screen', 'KB', of('first', 'kb'), of('bare', 'kb'))
}
