import { heading, median, medianOf, print, printSpent, type Spent } from './figures'
import { atHome, HOME_TEXT, type Member, newTablet, rest, type Stage } from './tablet'

const ROUNDS = Number(process.env.ROUNDS ?? 5)

type Start = Spent & { kb: number }

/** What must be on the screen: a text, and the pictures of these buttons. */
type Sight = { text: string; pictures?: string[] }

/** The home's header, its banner and its tiles. */
const firstSight = { text: '三年级', pictures: ['做任务，攒星星', '今天学什么', '课后检测', '每日任务', '数学游戏'] }

/** Measures from the page request to the first painted frame with `sight`, and the script size loaded by then. */
async function start({ browser }: Stage, address: string, sight: Sight, storageState?: Member['storageState']) {
  const { page, cpuTime, close } = await newTablet(browser, { storageState })
  await page.addInitScript(({ text, pictures = [] }) => {
    const isDrawn = () =>
      document.getElementById('root')?.textContent?.includes(text) &&
      // A preloaded picture is painted some time before it calls itself complete. Its width is known by then.
      pictures.every((name) => document.querySelector<HTMLImageElement>(`[aria-label="${name}"] img`)?.naturalWidth)
    const watch = async () => {
      while (!isDrawn()) await new Promise(requestAnimationFrame)
      await new Promise((done) => setTimeout(done))
      const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      const bytes = files.reduce((sum, file) => sum + (file.name.endsWith('.js') ? file.decodedBodySize : 0), 0)
      return { ms: performance.now(), kb: bytes / 1024 }
    }
    if (window === top) Object.assign(window, { started: watch() })
  }, sight)
  const before = await cpuTime()
  await page.goto(address, { waitUntil: 'commit' })
  const figures = await page.evaluate<{ ms: number; kb: number }>('started')
  const cpu = (await cpuTime()) - before
  await close()
  return { ...figures, cpu }
}

export async function starts(stage: Stage, { storageState }: Member) {
  const rounds: Record<'bare' | 'first' | 'sight' | 'home', Start>[] = []
  // Interleaved, so that a load spike on the machine affects all of them alike.
  while (rounds.length < ROUNDS) {
    rounds.push({
      bare: await start(stage, `${stage.origin}/bare.html`, { text: 'Nothing but a navigator' }),
      first: await start(stage, stage.origin, { text: '同意' }),
      sight: await start(stage, stage.origin, firstSight, storageState),
      home: await start(stage, stage.origin, { text: HOME_TEXT }, storageState),
    })
  }
  const all = (page: keyof (typeof rounds)[number]) => rounds.map((round) => round[page])
  const bare = medianOf(all('bare'))
  const size = (page: 'bare' | 'first') => median(all(page).map(({ kb }) => kb))
  heading('Start')
  printSpent('to the first screen (the consent dialog)', medianOf(all('first')), bare)
  printSpent("logged in, to the home's header, banner and tiles", medianOf(all('sight')), bare)
  printSpent('logged in, to the drawn home', medianOf(all('home')), bare)
  print('script loaded for the first screen', 'KB', size('first'), size('bare'))
}

const SECONDS = 20

/** CPU time of the main thread while nobody touches the home. Not throttled, unlike the other figures. */
export async function resting(stage: Stage, member: Member) {
  const { page, cpuTime, close } = await atHome(stage, member, 1)
  // The hidden tabs mount one after the other.
  await rest(page, 10_000)
  const before = await cpuTime()
  await page.waitForTimeout(SECONDS * 1000)
  const spent = (await cpuTime()) - before
  await close()
  heading('The resting home, at full speed', '')
  print('CPU time per second', 'ms', spent / SECONDS)
}
