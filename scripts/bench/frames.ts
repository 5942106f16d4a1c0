/*
 * Measures which share of display frames the app misses while lists scroll and a video plays. A
 * scene opens its screen, performs its gesture inside `droppedDuring` and is printed beside the
 * bare list's figure, which is measured first. Scenes share one tablet and run in turn, with the
 * screens closed after each.
 */
import type { Page } from '@playwright/test'
import { heading, print } from './figures'
import { atHome, closeScreens, type Member, newTablet, openScreen, rest, type Stage, type Tablet } from './tablet'

const FRAME = 1000 / 60
/** Total scroll distance of one measurement, in pixels. */
const TRAVEL = 5000

/** The percentage of the display's frames that the page missed while `action` ran. */
async function droppedDuring(page: Page, action: () => Promise<unknown>) {
  await page.evaluate(() => {
    const note = async () => {
      const times: number[] = []
      // Stores one timestamp per animation frame until the attribute is removed.
      while (document.body.dataset.isNoting) times.push(await new Promise(requestAnimationFrame))
      return times
    }
    document.body.dataset.isNoting = 'yes'
    // The promise is kept on `window` rather than returned, since `evaluate` would otherwise wait
    // for it and `action` could never start.
    Object.assign(window, { noted: note() })
  })
  await action()
  // The comma expression first ends the loop, then yields the promise, which `evaluate` awaits.
  const times = await page.evaluate<number[]>('delete document.body.dataset.isNoting, noted')
  const due = Math.round(((times.at(-1) ?? 0) - (times[0] ?? 0)) / FRAME)
  // Timestamps enclose one interval fewer than their count. Over 4000 ms 240 frames are due; 217
  // timestamps make 216 intervals, or 90%, so 10 is returned. More frames than were due count as
  // 0.
  return Math.max(0, 100 - ((times.length - 1) / due) * 100)
}

const FINGER = { x: 384, y: 700 }

/** The list under the finger: how far it is scrolled, and how far it could be. */
const listAtFinger = (page: Page) =>
  page.evaluate(({ x, y }) => {
    let view = document.elementFromPoint(x, y)
    const scrolls = (one: Element) =>
      one.scrollHeight > one.clientHeight && /auto|scroll/.test(getComputedStyle(one).overflowY)
    // Climbs from the touched element to the nearest ancestor that scrolls; without one, both
    // figures are 0.
    while (view && !scrolls(view)) view = view.parentElement
    return { offset: view?.scrollTop ?? 0, range: view ? view.scrollHeight - view.clientHeight : 0 }
  }, FINGER)

/** Scrolls down and up within the list's length, so that each measured frame has something to move. */
async function scrolling({ page, devTools }: Tablet) {
  // A negative distance moves the finger up, which scrolls the list down.
  const swipe = (yDistance: number) =>
    devTools.send('Input.synthesizeScrollGesture', { ...FINGER, yDistance, speed: 2000 })
  // A list may render later than the rest of its screen.
  for (let tries = 0; tries < 10 && (await listAtFinger(page)).range < 200; tries++) await rest(page, 1000)
  await rest(page, 1500)
  // A short list is swept more often: with a range of 600 px each round trip covers 1200, so five
  // are made; from 2500 px on, one is enough.
  const distance = Math.min((await listAtFinger(page)).range, TRAVEL / 2)
  if (distance < 200) throw new Error('there is no list to scroll')
  return droppedDuring(page, async () => {
    for (let travelled = 0; travelled < TRAVEL; travelled += 2 * distance) {
      await swipe(-distance)
      // Frames of a list that stands still would pass as smooth, so a swipe that moved it less
      // than half way fails the scene.
      if ((await listAtFinger(page)).offset < distance / 2) throw new Error('the list did not move')
      await swipe(distance)
    }
  })
}

/** The notebook's list scrolls only after its sheet is dragged up. */
async function raisedAndScrolling(tablet: Tablet) {
  const { mouse } = tablet.page
  await rest(tablet.page, 1500)
  await mouse.move(FINGER.x, FINGER.y)
  await mouse.down()
  await mouse.move(FINGER.x, FINGER.y - 300, { steps: 10 })
  await mouse.up()
  return scrolling(tablet)
}

async function playing({ page }: Tablet) {
  const position = () =>
    page
      .locator('video')
      .last()
      .evaluate((video: HTMLVideoElement) => video.currentTime)
  await rest(page, 1500)
  const before = await position()
  const dropped = await droppedDuring(page, () => page.waitForTimeout(4000))
  // In four seconds the video must advance by at least two, or the figure would describe a still
  // picture.
  if ((await position()) - before < 2) throw new Error('the video did not play')
  return dropped
}

/**
 * The index keeps each `question_id` distinct.
 */
const notebookOf500 = Array.from({ length: 500 }, (_, index) => ({
  ...{ question_id: `calc-1-${index}`, answer: '7', status: 0, update_time: Date.now() },
  ...{ q_num: '5-1', knowledge_name: '乘加混合运算' },
}))

export async function frames(stage: Stage, member: Member) {
  const bareApp = await newTablet(stage.browser)
  await bareApp.page.goto(`${stage.origin}/bare.html#list`)
  const bare = await scrolling(bareApp)
  await bareApp.close()

  const app = await atHome(stage, member)
  stage.sandbox.bend({ path: 'wrong/history', body: { history: notebookOf500 }, times: 1 })
  const scenes = [
    ['the home scrolls', undefined, scrolling],
    ['the star mall scrolls', 'exchangeBox', scrolling],
    ['a notebook of 500 scrolls', 'wrongNote', raisedAndScrolling],
    ['a video plays', 'newVideoBox', playing],
  ] as const
  heading('Dropped frames', 'bare list')
  for (const [what, route, measure] of scenes) {
    // The first scene has no route and is measured on the home itself.
    if (route) await openScreen(app.page, route, member.params[route])
    // A scene that throws is reported in its row's place, and the remaining ones still run.
    await measure(app).then(
      (dropped) => print(what, '%', dropped, bare),
      (error) => console.log(`  ${what}: not measured, ${error.message}`),
    )
    await closeScreens(app.page)
  }
  await app.close()
}
