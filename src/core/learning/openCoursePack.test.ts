/*
 * Opens packs on a real navigation stack and checks the page on top, with its parameters.
 */
import { act } from 'react-test-renderer'
import { openScreens, topScreen } from '@/testing/openScreens'
import { openCoursePack } from './openCoursePack'

// Only type 1 passes the pack's id as `course_id`. A pack without a type falls through to the
// formal course page.
test.each([
  [1, 'advanceClass', 'course_id'],
  [2, 'advanceClass1', 'course_pack_id'],
  [3, 'advanceClass2', 'course_pack_id'],
  [undefined, 'advanceClass1', 'course_pack_id'],
])('a pack of type %s opens %s with its id as %s', (course_pack_type, route, field) => {
  jest.useFakeTimers()
  openScreens(['index'])
  act(() => openCoursePack({ course_pack_type, course_pack_id: 7, class_id: 70 }))
  expect(topScreen()).toMatchObject([
    route,
    { [field]: 7, class_id: 70, 来源: '首页-课程卡片', 入口类型: '首页-课程卡片' },
  ])
  // Runs timers left pending by the navigation within `act`, before the test ends.
  act(() => jest.runOnlyPendingTimers())
})
