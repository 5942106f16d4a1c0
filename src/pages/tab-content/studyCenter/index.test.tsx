import { act } from 'react-test-renderer'
import { courseEntranceApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import * as http from '@/core/api/http'
import { ClientError } from '@/core/session/failures'
import { setLogin, setUserInfo, store } from '@/core/store'
import { openScreens } from '@/testing/openScreens'
import StudyCenterPage from '.'

jest.mock('@/core/api/http')

test('the courses on offer stay while a reload fails, unless the child has changed its term', async () => {
  jest.useFakeTimers()
  const packs = [{ course_pack_name: '巧算大本营', course_level: 'L1' }]
  jest.mocked(http.get).mockResolvedValue({ bought_course_packs: [], course_packs: packs })
  const pass = () => act(() => jest.advanceTimersByTimeAsync(100))
  const setTerm = (term: number) => {
    const { userInfo } = store.getState().user
    act(() => void store.dispatch(setUserInfo({ ...userInfo, term, publisher: 1 })))
    return pass()
  }
  act(() => void store.dispatch(setLogin()))
  const app = openScreens(['index'], { index: StudyCenterPage })
  const shown = () => JSON.stringify(app.toJSON()).match(/[\u4E00-\u9FA5]+/g)
  await setTerm(5)
  expect(shown()).toContain('巧算大本营')

  jest.mocked(http.get).mockRejectedValue(new ClientError(503, ''))
  act(() => void refetch(courseEntranceApi.getEntranceTopV2))
  await pass()
  expect(shown()).toContain('巧算大本营')
  expect(shown()).not.toContain('网络开小差了')

  await setTerm(9)
  expect(shown()).toContain('网络开小差了')
  expect(shown()).not.toContain('暂无可报课程')
})
