import { act } from 'react-test-renderer'
import type { GuideDoc, TrialCourseEntry } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import { isStored, loadOr, storage } from '@/core/storage'
import { store } from '@/core/store'
import { forgetAccount } from '@/core/store/fields'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { homeState } from '../data'
import { useGreeting } from './useGreeting'

const TODAY = '2026-3-5'
const popUp = { act_type: 2, touch_condition: 3, image_url: 'a.png' }
const settle = () => act(() => jest.advanceTimersByTimeAsync(300))

let hasPicture = true

function Home() {
  useGreeting(TODAY, hasPicture)
  return null
}

beforeEach(async () => {
  hasPicture = true
  jest.useFakeTimers()
  globalThis.requestIdleCallback = (action) => {
    action({ didTimeout: false, timeRemaining: () => 0 })
    return 0
  }
  globalThis.cancelIdleCallback = () => {}
  act(() => {
    store.dispatch(forgetAccount())
    queryClient.clear()
  })
  await Promise.all(['advExpGuide', 'activityLastShowDate'].map((key) => storage.remove({ key })))
})

test.each([
  [TODAY, null],
  ['2026-3-4', 'popUp'],
])('a daily pop-up last shown on %s, as only the storage knows: %s', async (data, greeting) => {
  await storage.save({ key: 'activityLastShowDate', data, expires: null })
  openScreens(['index'], { index: Home })
  act(() => setHomeResponses({ popUp }))
  await settle()
  expect(homeState().greeting).toBe(greeting)
  expect(await loadOr('activityLastShowDate', '')).toBe(TODAY)
})

test('a pop-up that was shown today stands for the guide, also while its picture is loading', async () => {
  hasPicture = false
  await storage.save({ key: 'activityLastShowDate', data: TODAY, expires: null })
  const trialCourse = { course: { course_id: 1, card_type: 3, quota_num: 5 } as TrialCourseEntry, deadline: 0, day: '' }
  openScreens(['index'], { index: Home })
  act(() => setHomeResponses({ popUp, trialCourse, guideDoc: { doc_1: 'a.png' } as GuideDoc }))
  await settle()
  expect(homeState().greeting).toBe(null)
})

test('responses that arrive while a decision reads the storage lead to the guide alone', async () => {
  openScreens(['index'], { index: Home })
  act(() => setHomeResponses({ popUp }))
  act(() =>
    setHomeResponses({
      guideDoc: { doc_1: 'a.png' } as GuideDoc,
      trialCourse: { course: { course_id: 1, card_type: 3, quota_num: 5 } as TrialCourseEntry, deadline: 0, day: '' },
    }),
  )
  await settle()
  expect(homeState().greeting).toBe('guide')
  expect([await isStored('advExpGuide'), await isStored('activityLastShowDate')]).toEqual([true, false])
})
