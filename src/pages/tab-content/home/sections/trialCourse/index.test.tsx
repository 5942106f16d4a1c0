import { act } from 'react-test-renderer'
import type { TrialCourseEntry } from '@/core/api'
import { keepFresh } from '@/core/api/cache'
import { phone } from '@/platform/phone'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens, topScreen } from '@/testing/openScreens'
import { createExposureTracker } from '../../exposure'
import { Touchable } from '../Touchable'
import { TrialCourse } from '.'
import { trialCourseOf } from './rules'

const HOUR = 3_600_000
const course = trialCourseOf({ course_id: 1, class_id: 2 } as TrialCourseEntry)

let stop = () => {}
afterEach(() => stop())

test('an offer goes when its time is up, but one that ended overnight stands, and opens, until the next response', () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-31T18:00:00+08:00') })
  stop = keepFresh()
  const exposure = createExposureTracker()
  const Home = () => <TrialCourse setKey={() => {}} exposure={exposure} />
  const app = openScreens(['index'], { index: Home })
  const cards = () => app.root.findAllByType(Touchable)
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const respond = (day: string, hours: number) => {
    act(() => setHomeResponses({ trialCourse: { course, deadline: Date.now() + hours * HOUR, day } }))
    pass(0)
  }
  respond('2027-01-31', 1)
  expect(cards()).toHaveLength(1)
  pass(2 * HOUR)
  expect(cards()).toHaveLength(0)

  respond('2027-01-31', 4)
  act(() => phone.background())
  pass(12 * HOUR)
  act(() => phone.foreground())
  expect(cards()).toHaveLength(1)
  act(() => cards()[0]?.props.onPress())
  expect(topScreen()[0]).toBe('advanceClass')
  respond('2027-02-01', 0)
  expect(cards()).toHaveLength(0)
})
