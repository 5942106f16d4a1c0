/*
 * Mounts the real page in a small navigator with the network mocked, then drives it through
 * params, taps and late replies. Report requests stay pending until a test calls `answer`, so a
 * test decides what happens before the data is there. Answering also raises the balance that the
 * mocked server returns, and `won` compares the store with the 100 stars set before each test. A
 * gain in `won` therefore shows that the page fetched the balance after the report, not that it
 * added the stars itself.
 */
import { act } from 'react-test-renderer'
import { AchieveModal } from '@/components/achieve-modal'
import { reportApi, userApi } from '@/core/api'
import * as lists from '@/core/learning/lists'
import { back, navigate, navigationRef, redirect, setParams } from '@/core/navigation'
import * as login from '@/core/session/goLogin'
import { setLogin, setLogout, setUserStarsAll, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { ResultCard } from '../ResultCard'
import { StarBadge } from '../StarBadge'
import UnitPractiseReportPage from '.'

// Jest hoists this call above the imports, so the API modules load with these empty replies.
// `nothing` has to live inside the factory, because a hoisted factory can't use variables of the
// module.
jest.mock('@/core/api/http', () => {
  const nothing = async () => ({})
  return { get: nothing, post: nothing, put: nothing }
})

/**
 * The 8 stars make the balance 108 after one answer. The single record with status 1 is what the
 * answer card labels as question 1, answered right.
 */
const report = { smart_score: 100, stars: 8, answer_records: '{"answers":[{"question_id":"a","status":1}]}' }

/** Resolves the oldest pending report request. */
let answer: () => Promise<void>

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  act(() => void store.dispatch(setUserStarsAll(100)))
  act(() => void store.dispatch(setLogin()))
  const waiting: ((record: object) => void)[] = []
  // Keeps the resolver instead of calling it, in the order of the requests, so that `answer` can
  // settle the oldest one first.
  const ask = () => new Promise<never>((done) => waiting.push(done as (record: object) => void))
  jest.spyOn(reportApi, 'getPracticeReportInfo').mockImplementation(ask)
  // Practising has already changed the balance on the server.
  let stars = 100
  // Reads `stars` when called, so a balance fetched before the answer is still 100 and one fetched
  // after it is 108.
  jest.spyOn(userApi, 'getUserStars').mockImplementation(async () => ({ stars }))
  answer = () => {
    // With no request waiting, the balance stays as it is and nothing resolves, so an extra
    // `answer()` exposes a grant that no report paid for.
    if (waiting.length > 0) stars += report.stars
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
/**
 * Stars gained over the starting 100, then the number of sounds played.
 */
const won = () => [store.getState().user.userStars - 100, phone.sounds.length]

test('a report is requested once for its attempt, whatever other params the page sets', async () => {
  const root = open({ title: '凑十法', finish_num: 1 })
  await pass(0)
  // No figures before there are any.
  expect(root.findAllByType(ResultCard)).toHaveLength(0)
  await answer()
  expect(root.findAllByType(ResultCard)).toHaveLength(1)
  expect(won()).toEqual([8, 1])
  // A param that does not belong to the attempt must not load the report again.
  act(() => setParams({ tabPage: 'StarCenter' }))
  await answer()
  expect(reportApi.getPracticeReportInfo).toHaveBeenCalledTimes(1)
  expect(won()).toEqual([8, 1])
  // Another `finish_num` is another attempt on the same mounted page: 100 + 8 + 8 gives a gain of
  // 16, and a second sound.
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

test('a reopened report asks for no balance and plays no sound', async () => {
  open({ title: '凑十法', reView: true })
  // The server balance rises to 108 here as well, so a gain of 0 proves that the page did not
  // fetch it.
  await answer()
  expect(won()).toEqual([0, 0])
})

test('a late praise waits until its report is on top again', async () => {
  let praise = (_: object) => {}
  // A promise runs its executor at once, so from here on `praise` is the resolver and no longer
  // the empty function.
  jest.spyOn(userApi, 'getCompletion').mockReturnValue(new Promise((done) => (praise = done)) as never)
  const root = open({ title: '凑十法', unitid: 3 })
  const isShown = () => root.findByType(AchieveModal).props.show
  act(() => navigate('webContent', {}))
  const { term, publisher } = store.getState().user.userInfo
  praise({ unit_completion: [{ term, publisher, num: 3, status: 100 }] })
  // Longer than the 2100 ms after which the praise is gone below, so a display time that started
  // under the other screen would have run out by now.
  await pass(3000)
  expect(isShown()).toBe(false)
  act(back)
  expect(isShown()).toBe(true)
  await pass(2100)
  expect(isShown()).toBe(false)
})

test('two quick taps begin one new practice', async () => {
  const root = open({ title: '凑十法' })
  await answer()
  // Taken once and used for both taps, as in a double tap that comes before the page renders
  // again.
  const again = root.findByProps({ text: '重测' }).props.onPress
  const practice = () => {
    act(again)
    return navigationRef.getCurrentRoute()
  }
  const begun = practice()
  expect(begun?.name).toBe('webContent')
  // The same route object, not just the same name: a second redirect would have made a new one.
  expect(practice()).toBe(begun)
})

test.each([
  [0, '课后检测结算页', 'the map'],
  [1, '思维进阶结算页', 'the list'],
])(
  'practice type %d has its own report, uses the analytics names %s and refreshes %s',
  async (practisetype, page, beneath) => {
    act(() => void store.dispatch(setLogout()))
    const refreshed: string[] = []
    // `push` returns the new length, so the mock notes its list and resolves to true.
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
