import type { CoursePack, RecommendedVideo, TrialCourseEntry } from '@/core/api'
import { setHomeContentExposure, setHomeModuleExposure, setHomeRequested, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { setHomeResponses } from '@/testing/homeResponses'
import { resetHome, updateHome } from './data'
import { createExposureTracker } from './exposure'
import { SECTION_GAP, type WatchedVideo } from './rules'

const sent = (event: string) => phone.events.filter(([, name]) => name === event).map(([, , about]) => about)
const sections = () => sent('homepage_module_EXPOSURE')
const items = () => sent('homepage_content_EXPOSURE')
const box = (x: number, y: number) => ({ x, y, width: 100, height: 100 })

/** A list 600 high with these sections, each given by its code and its height without the gap. */
function show(...heights: [code: number, height: number][]) {
  setHomeResponses({ modules: heights.map(([code]) => ({ code, name: `section ${code}`, weight: 1 })) })
  const tracker = createExposureTracker()
  tracker.onList(600, -SECTION_GAP)
  for (const [code, height] of heights) tracker.onSection(code, height && height + SECTION_GAP)
  return tracker
}

beforeEach(() => {
  globalThis.requestIdleCallback = (action) => {
    action({ didTimeout: false, timeRemaining: () => 0 })
    return 0
  }
  globalThis.cancelIdleCallback = () => {}
  phone.events.length = 0
  resetHome()
  store.dispatch(setHomeRequested(true))
  store.dispatch(setHomeModuleExposure({}))
  store.dispatch(setHomeContentExposure({}))
})

test.each([
  [80, 1],
  [81, 0],
  [900, 0],
])('a section 400 high, scrolled by %d, is reported %d times', (y, times) => {
  store.dispatch(setHomeRequested(false))
  const tracker = show([1, 400])
  store.dispatch(setHomeRequested(true))
  tracker.onScroll(y)
  expect(sections()).toHaveLength(times)
})

test('each section is reported once, also by a new home, and only the trial card has a style', () => {
  setHomeResponses({ trialCourse: { course: { card_type: 4 } as TrialCourseEntry, deadline: 0, day: '' } })
  const open = () => show([1, 200], [3, 300], [12, 0], [8, 300])
  const tracker = open()
  expect(sections()).toEqual([
    { module_name: 'section 1', weight: 1, code: 1 },
    { module_name: 'section 3', weight: 1, code: 3, card_style: '价格' },
  ])
  tracker.onScroll(300)
  tracker.onScroll(0)
  open().onScroll(300)
  expect(sections()).toMatchObject([{ code: 1 }, { code: 3 }, { code: 8 }])
})

test('a video card is reported once its row has scrolled it into view', () => {
  setHomeResponses({ syncVideos: [{ videonumber: 'a' }, { videonumber: 'b' }] as WatchedVideo[] })
  const tracker = show([6, 200])
  tracker.onRow(6, { size: 180 })
  tracker.onItem(6, 'a', box(0, 0))
  tracker.onItem(6, 'b', box(100, 0))
  expect(items()).toEqual([{ content_type: '同步视频', content_id: 'a' }])
  tracker.onRow(6, { start: 1 })
  expect(items()).toMatchObject([{}, { content_id: 'b' }])
})

test('a poster needs its cover and its place in view, and an id counts once for all kinds', () => {
  const videos: Partial<RecommendedVideo>[] = [{ id: '7', addition: { from: 'test' } }, { id: '8' }]
  setHomeResponses({ courseVideos: videos as RecommendedVideo[], topicCourses: [{ course_pack_id: 7 } as CoursePack] })
  const tracker = show([9, 700], [10, 200])
  tracker.onGrid(9, 50)
  tracker.onItem(9, '7', box(0, 0))
  tracker.onItem(9, '8', box(0, 500))
  tracker.onItem(10, 7, box(0, 0))
  tracker.onCover(9, '8')
  tracker.onCover(10, 7)
  expect(items()).toEqual([])
  tracker.onCover(9, '7')
  tracker.onScroll(400)
  expect(items()).toEqual([
    { content_type: '培优视频', content_id: '7', from: 'test' },
    { content_type: '培优视频', content_id: '8' },
  ])
})

test('ranking cards are reported only after their page has loaded', () => {
  setHomeResponses({ ranking: [{ question_id: 'first' }, { question_id: 'second' }] })
  const tracker = show([11, 300])
  const stop = tracker.start()
  tracker.onRow(11, { size: 340 })
  expect(items()).toEqual([])
  updateHome({ isRankingLoaded: true })
  expect(items()).toEqual([{ content_type: '同步题目', content_id: 'first' }])
  stop()
})
