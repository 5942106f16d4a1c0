import { act } from 'react-test-renderer'
import { reportApi } from '@/core/api'
import * as lists from '@/core/learning/lists'
import { navigationRef, redirect, setParams } from '@/core/navigation'
import * as login from '@/core/session/goLogin'
import { setUserStarsAll, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { StarBadge } from '../StarBadge'
import UnitPractiseReportPage from '.'

jest.mock('@/core/api/http', () => {
  const nothing = async () => ({})
  return { get: nothing, post: nothing, put: nothing }
})

const report = { smart_score: 100, stars: 8, answer_records: '{"answers":[{"question_id":"a","status":1}]}' }

/** Resolves the oldest pending report request. */
let answer: () => Promise<void>

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  act(() => void store.dispatch(setUserStarsAll(100)))
  const waiting: ((record: object) => void)[] = []
  const ask = () => new Promise<never>((done) => waiting.push(done as (record: object) => void))
  jest.spyOn(reportApi, 'getPracticeReportInfo').mockImplementation(ask)
  answer = () => {
    waiting.shift()?.(report)
    return pass(0)
  }
})
afterEach(() => jest.restoreAllMocks())

function open(params: Record<string, unknown>) {
  const { root } = openScreens(['index'], { unitPractiseReport: UnitPractiseReportPage })
  act(() => redirect('unitPractiseReport', params))
  return root
}
const won = () => [store.getState().user.userStars - 100, phone.sounds.length]

test('an attempt grants its stars and plays its sound once, however often its report is fetched', async () => {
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

test('a report that arrives after leaving still grants its stars, without sound', async () => {
  open({ title: '凑十法' })
  act(() => redirect('index', {}))
  await answer()
  expect(won()).toEqual([8, 0])
})

test('a reopened report grants no stars and plays no sound', async () => {
  open({ title: '凑十法', reView: true })
  await answer()
  expect(won()).toEqual([0, 0])
})

test('two quick taps begin one new practice', async () => {
  const again = open({ title: '凑十法' }).findByProps({ text: '重测' }).props.onPress
  const practice = () => {
    act(again)
    return navigationRef.getCurrentRoute()
  }
  const begun = practice()
  expect(begun?.name).toBe('webContent')
  expect(practice()).toBe(begun)
})

test.each([
  [0, '课后检测结算页', 'the map'],
  [1, '思维进阶结算页', 'the list'],
])(
  'practice type %d has its own report, uses the analytics names %s and refreshes %s',
  async (practisetype, page, beneath) => {
    const refreshed: string[] = []
    const note = (list: string) => async () => refreshed.push(list) > 0
    jest.spyOn(lists, 'updateLastZsd').mockImplementation(note('the map'))
    jest.spyOn(lists, 'updateUnitList').mockImplementation(note('the list'))
    const goLogin = jest.spyOn(login, 'goLogin').mockResolvedValue()
    const root = open({ title: '凑十法', practisetype })
    expect(reportApi.getPracticeReportInfo).toHaveBeenCalledWith({
      zsd_title: '凑十法',
      isExpansion: practisetype === 1,
    })
    await answer()
    expect(refreshed).toEqual([beneath])

    // A visitor must log in to see solutions or claim stars.
    root.findByProps({ 'aria-label': '第1题，答对了' }).props.onPress()
    root.findByType(StarBadge).props.onClaim()
    expect(goLogin.mock.calls).toEqual([[`${page}答题卡`], [`${page}领取星光按钮`]])
  },
)
