import { act } from 'react-test-renderer'
import * as http from '@/core/api/http'
import { TaskStatus, TaskTemplateId } from '@/core/api/taskIds'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { setLogin, store } from '@/core/store'
import { draw, pass, press, shownText } from '@/testing/onScreen'
import { ClockInBox } from './ClockInBox'

jest.mock('@/core/api/http')

const offline = new ClientError(-1, '')

/** The first day is missed (2) or clocked (1), and today is still to be clocked. */
const serveWeek = (record_type: number) =>
  jest.mocked(http.get).mockResolvedValue({ clocking_list: [{ record_type }, { record_type: 3 }] })

test('a make-up that is asked for again, while nobody knows that it was done, is bought once', async () => {
  jest.useFakeTimers()
  serveWeek(2)
  act(() => accountLoggedIn('token', 'key'))
  store.dispatch(setLogin())
  await draw(<ClockInBox userStars={100} switchStatus isSwitchBusy={false} permissionChecked={false} />)
  await pass(10)
  jest.mocked(http.post).mockRejectedValue(offline)
  jest.mocked(http.get).mockRejectedValue(offline)
  await press('补')
  await press('确定')
  await pass(10_000)
  await press('取消')
  await press('补')
  serveWeek(1)
  await press('确定')
  await pass(10)
  expect(shownText()).toContain('补卡成功')
  expect(shownText()).not.toContain('进行补卡吗')
  expect(jest.mocked(http.post).mock.calls.filter(([path]) => path === 'clocking/remediation')).toHaveLength(1)
})

test('a clock-in counts as the day’s task before the week has loaded again', async () => {
  jest.useFakeTimers()
  serveWeek(1)
  act(() => accountLoggedIn('next', 'key'))
  store.dispatch(setLogin())
  await draw(<ClockInBox userStars={100} switchStatus isSwitchBusy={false} permissionChecked={false} />)
  await pass(10)
  jest.mocked(http.get).mockReturnValue(new Promise(() => {}))
  jest.mocked(http.post).mockResolvedValue({})
  jest.mocked(http.put).mockClear().mockResolvedValue({})
  await press('立即签到')
  await pass(10)
  const done = { template_id: TaskTemplateId.clockedIn, tasking_status: TaskStatus.done }
  expect(jest.mocked(http.put).mock.calls).toEqual([['task/progress/id/template', done]])
})
