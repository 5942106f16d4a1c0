import { chunk, sumBy } from 'es-toolkit'
import { routeNames } from '../../src/core/navigation/routes'
import { heading, medianOf, print, printSpent, type Spent } from './figures'
import {
  atHome,
  closeScreens,
  type Member,
  newTablet,
  openScreen,
  rest,
  type Stage,
  type Tablet,
  timeScreen,
} from './tablet'

/** Every route but the root, which is always mounted. `ROUTES=unitList,wrongNote` measures only those. */
const routes = routeNames.filter((name) => name !== 'index' && (process.env.ROUTES?.split(',').includes(name) ?? true))

async function emptyScreenTime({ browser, origin }: Stage) {
  const bare = await newTablet(browser)
  await bare.page.goto(`${origin}/bare.html`)
  await rest(bare.page, 1000)
  const times: Spent[] = []
  while (times.length < 7) {
    times.push(await timeScreen(bare, 'empty'))
    await closeScreens(bare.page)
  }
  await bare.close()
  return medianOf(times)
}

/** Times the first opening of each route, which includes loading its code. */
export async function screens(stage: Stage, member: Member) {
  const empty = await emptyScreenTime(stage)
  const app = await atHome(stage, member)
  const times: (Spent & { route: string })[] = []
  for (const route of routes) {
    times.push({ route, ...(await timeScreen(app, route, member.params[route])) })
    await closeScreens(app.page)
  }
  await app.close()

  const drawn = times.filter(({ ms }) => !Number.isNaN(ms)).sort((a, b) => b.ms - a.ms)
  heading('From a tap to the drawn screen', 'empty')
  printSpent(`median of ${drawn.length} routes`, medianOf(drawn), empty)
  for (const { route, ...spent } of drawn.slice(0, 10)) printSpent(route, spent, empty)
  for (const { route, ms } of times) if (Number.isNaN(ms)) console.log(`  ${route} was never drawn`)
}

type Snapshot = { snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }; nodes: number[] }

const MB = 2 ** 20

/**
 * The heap's size in MB, and how much of it is data. The rest is compiled code, which grows as the engine optimises
 * functions that have run often, and would hide a leak.
 */
async function heapSize({ devTools }: Tablet) {
  await devTools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devTools.send('Runtime.getHeapUsage')

  let json = ''
  const collect = (event: { chunk: string }) => {
    json += event.chunk
  }
  devTools.on('HeapProfiler.addHeapSnapshotChunk', collect)
  await devTools.send('HeapProfiler.takeHeapSnapshot')
  devTools.off('HeapProfiler.addHeapSnapshotChunk', collect)

  const { snapshot, nodes }: Snapshot = JSON.parse(json)
  const { node_fields: fields, node_types } = snapshot.meta
  const [typeAt, sizeAt] = [fields.indexOf('type'), fields.indexOf('self_size')]
  // Native nodes are the browser's own, such as its log of requests.
  const notData = ['code', 'native'].map((type) => node_types[0].indexOf(type))
  const data = sumBy(chunk(nodes, fields.length), (node) =>
    notData.includes(node[typeAt] ?? -1) ? 0 : (node[sizeAt] ?? 0),
  )
  return { all: usedSize / MB, data: data / MB }
}

export async function heap(stage: Stage, member: Member) {
  // Memory doesn't depend on the processor's speed.
  const tablet = await atHome(stage, member, 1)
  const { page } = tablet
  const sizeAfter = async (rounds: number) => {
    for (let round = 0; round < rounds; round++) {
      for (const route of routes) {
        await openScreen(page, route, member.params[route])
        await closeScreens(page)
      }
    }
    // Clear the fake phone's call logs, which a real phone doesn't keep.
    await page.evaluate(() => Object.assign(window.phone, { events: [], crashReports: [], sounds: [] }).os)
    await rest(page, 2000)
    return heapSize(tablet)
  }
  const once = await sizeAfter(1)
  const fiveTimes = await sizeAfter(4)
  await tablet.close()
  heading('Heap', 'once')
  print(`after opening ${routes.length} screens five times`, 'MB', fiveTimes.all, once.all)
  print('of that, data (without compiled code)', 'MB', fiveTimes.data, once.data)
}
