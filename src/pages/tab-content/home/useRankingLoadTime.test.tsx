import { act } from 'react-test-renderer'
import { rankListLoaded } from '@/core/ports/lists'
import { phone } from '@/platform/phone'
import { openScreens } from '@/testing/openScreens'
import { resetHome, updateHome } from './data'
import { useRankingLoadTime } from './useRankingLoadTime'

function Home() {
  useRankingLoadTime(true)
  return null
}

test.each([
  [5000, 'homepage_wrong_load_SUCCESS', 5],
  [8000, 'homepage_wrong_load_FAIL', 7],
])('a page that loads after %d ms is reported once, as %s', (ms, event, load_time) => {
  jest.useFakeTimers()
  act(resetHome)
  phone.events.length = 0
  openScreens(['index'], { index: Home })
  // The time before the first ranking doesn't count.
  act(() => jest.advanceTimersByTime(9000))
  act(() => updateHome({ ranking: [{ question_id: 'q' }] }))
  act(() => jest.advanceTimersByTime(ms))
  act(() => rankListLoaded())
  act(() => jest.advanceTimersByTime(9000))
  act(() => rankListLoaded())
  expect(phone.events.filter(([call]) => call === 'sensorsTrackEnd')).toMatchObject([
    ['sensorsTrackEnd', event, { load_time }],
  ])
})
