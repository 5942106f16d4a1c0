import { act } from 'react-test-renderer'
import { queryClient } from '@/core/api/cache'
import { rankListLoaded } from '@/core/ports/lists'
import { phone } from '@/platform/phone'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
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
  act(() => queryClient.clear())
  phone.events.length = 0
  openScreens(['index'], { index: Home })
  // The time before the first ranking doesn't count.
  act(() => jest.advanceTimersByTime(9000))
  act(() => setHomeResponses({ ranking: [{ question_id: 'q' }] }))
  // The cache tells components in the next turn.
  act(() => jest.advanceTimersByTime(0))
  act(() => jest.advanceTimersByTime(ms))
  act(() => rankListLoaded())
  act(() => jest.advanceTimersByTime(9000))
  act(() => rankListLoaded())
  expect(phone.events.filter(([call]) => call === 'sensorsTrackEnd')).toMatchObject([
    ['sensorsTrackEnd', event, { load_time }],
  ])
})
