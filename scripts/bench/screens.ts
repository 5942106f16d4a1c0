import { routeNames } from '../../src/core/navigation/routes'
import { heading, median, print } from './figures'
import { atHome, closeScreens, type Member, newTablet, openScreen, rest, type Stage } from './tablet'

/** Every route but the root, which is always mounted. `ROUTES=unitList,wrongNote` measures only those. */
const routes = routeNames.filter((name) => name !== 'index' && (process.env.ROUTES?.split(',').includes(name) ?? true))

async function emptyScreenTime({ browser, origin }: Stage) {
  const { page, close } = await newTablet(browser)
  await page.goto(`${origin}/bare.html`)
  await rest(page, 1000)
  const times: number[] = []
  while (times.length < 7) {
    times.push(await openScreen(page, 'empty'))
    await closeScreens(page)
  }
  await close()
  return median(times)
}

/** Times the first opening of each route, which includes loading its code. */
export async function screens(stage: Stage, member: Member) {
  const empty = await emptyScreenTime(stage)
  const { page, close } = await atHome(stage, member)
  const times: { route: string; ms: number }[] = []
  for (const route of routes) {
    times.push({ route, ms: await openScreen(page, route, member.params[route]) })
    await closeScreens(page)
  }
  await close()

  const drawn = times.filter(({ ms }) => !Number.isNaN(ms)).sort((a, b) => b.ms - a.ms)
  heading('From a tap to the drawn screen', 'empty')
  print(`median of ${drawn.length} routes`, 'ms', median(drawn.map(({ ms }) => ms)), empty)
  for (const { route, ms } of drawn.slice(0, 10)) print(route, 'ms', ms, empty)
  for (const { route, ms } of times) if (Number.isNaN(ms)) console.log(`  ${route} was never drawn`)
}

export async function heap(stage: Stage, member: Member) {
  // Memory doesn't depend on the processor's speed.
  const { page, devTools, close } = await atHome(stage, member, 1)
  const sizes: number[] = []
  while (sizes.length < 5) {
    for (const route of routes) {
      await openScreen(page, route, member.params[route])
      await closeScreens(page)
    }
    // Clear the fake phone's call logs, which a real phone doesn't keep.
    await page.evaluate(() => Object.assign(window.phone, { events: [], crashReports: [], sounds: [] }).os)
    await rest(page, 2000)
    await devTools.send('HeapProfiler.collectGarbage')
    sizes.push((await devTools.send('Runtime.getHeapUsage')).usedSize / 2 ** 20)
  }
  await close()
  heading('Heap', 'once')
  print(`after opening ${routes.length} screens five times`, 'MB', sizes[4] ?? Number.NaN, sizes[0])
}
