import { act } from 'react-test-renderer'
import { openScreens } from '@/../scripts/jest/openScreens'
import { reportApi } from '@/core/api'
import { redirect, setParams } from '@/core/navigation'
import { setUserStarsAll, store } from '@/core/store'
import { phone } from '@/platform/phone'
import UnitPractiseReportPage from '.'

jest.mock('@/core/http', () => {
  const nothing = async () => ({})
  return { get: nothing, post: nothing, put: nothing }
})

/** Brings the report that was asked for first and has not come yet. */
let answer: () => Promise<void>

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  act(() => void store.dispatch(setUserStarsAll(100)))
  const waiting: ((record: object) => void)[] = []
  const ask = () => new Promise<never>((done) => waiting.push(done as (record: object) => void))
  jest.spyOn(reportApi, 'getPracticeReportInfo').mockImplementation(ask)
  answer = () => act(async () => waiting.shift()?.({ smart_score: 100, stars: 8 }))
})
afterEach(() => jest.restoreAllMocks())

function open(params: Record<string, unknown>) {
  openScreens(['index'], { unitPractiseReport: UnitPractiseReportPage })
  act(() => redirect('unitPractiseReport', params))
}
const won = () => [store.getState().user.userStars - 100, phone.sounds.length]

test('an attempt brings its stars and its sound once, however often its report is asked for', async () => {
  open({ title: '凑十法', finish_num: 1 })
  await answer()
  expect(won()).toEqual([8, 1])
  act(() => setParams({ tabPage: 'StarCenter' }))
  await answer()
  expect(won()).toEqual([8, 1])
  act(() => setParams({ finish_num: 2 }))
  await answer()
  expect(won()).toEqual([16, 2])
})

test('stars count when the report comes too late, in silence', async () => {
  open({ title: '凑十法' })
  act(() => redirect('index', {}))
  await answer()
  expect(won()).toEqual([8, 0])
})

test('a report that is opened again brings neither', async () => {
  open({ title: '凑十法', reView: true })
  await answer()
  expect(won()).toEqual([0, 0])
})
