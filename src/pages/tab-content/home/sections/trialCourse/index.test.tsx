import { act } from 'react-test-renderer'
import type { TrialCourseEntry } from '@/core/api'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens, topScreen } from '@/testing/openScreens'
import { createExposureTracker } from '../../exposure'
import { Touchable } from '../Touchable'
import { TrialCourse } from '.'
import { trialCourseOf } from './rules'

const HOUR = 3_600_000
const course = trialCourseOf({ course_id: 1, class_id: 2 } as TrialCourseEntry)

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** Opens the home on a Friday at 18:00. Returns a function that finds the card. */
function openHome() {
  jest.useFakeTimers({ now: Date.parse('2027-01-29T18:00:00+08:00') })
  const exposure = createExposureTracker()
  const Home = () => <TrialCourse setKey={() => {}} exposure={exposure} />
  const app = openScreens(['index'], { index: Home })
  return () => app.root.findAllByType(Touchable)
}

/** An offer's countdown ends up to some seconds early. */
function respond(day: string, hours: number) {
  act(() => setHomeResponses({ trialCourse: { course, deadline: Date.now() + hours * HOUR - 2000, day } }))
  pass(0)
}

test('an offer goes when its time is up, but one that has lasted all day stands until the next response', () => {
  const cards = openHome()
  respond('2027-01-29', 1)
  expect(cards()).toHaveLength(1)
  pass(2 * HOUR)
  expect(cards()).toHaveLength(0)

  respond('2027-01-29', 4)
  for (const ms of [4 * HOUR - 1000, 1000, 120_000]) {
    pass(ms)
    expect(cards()).toHaveLength(1)
  }
  act(() => cards()[0]?.props.onPress())
  // Without a course, the page asks for the one on offer.
  expect(topScreen()).toEqual(['advanceClass', expect.objectContaining({ course_id: 0, class_id: 0 })])
  respond('2027-01-30', 0)
  expect(cards()).toHaveLength(0)
})

test('after a weekend in the pocket the offer stands, too', () => {
  const cards = openHome()
  respond('2027-01-29', 6)
  // A phone's timers rest there.
  jest.setSystemTime(Date.parse('2027-02-01T08:00:00+08:00'))
  pass(10_000)
  expect(cards()).toHaveLength(1)
})
