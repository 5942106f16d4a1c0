import { Fragment } from 'react'
import { act } from 'react-test-renderer'
import { courseEntranceApi, userApi } from '@/core/api'
import { refetch } from '@/core/api/cache'
import { type AdvanceClassParams, back, navigate, navigationRef } from '@/core/navigation'
import { videoBuyBtnHandle } from '@/core/ports/courseUnlock'
import { showToast } from '@/core/ports/toast'
import { ClientError } from '@/core/session/failures'
import { accountLoggedIn } from '@/core/session/secrets'
import { setIsVip, setTvcNum, store } from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { finishEarlierSale } from '@/payments/openOrders'
import { CHECKING } from '@/payments/payResult'
import { phone } from '@/platform/phone'
import { CourseVideoPlayer } from '@/player/course/CourseVideoPlayer'
import { draw, pass, shownText } from '@/testing/onScreen'
import { openScreens, topScreen } from '@/testing/openScreens'
import { emptyLesson } from '../catalogue'
import { LessonChip } from '../LessonChip'
import { LessonStrip } from '../LessonStrip'
import AdvanceClass2Page from '.'
import { UnlockBar } from './UnlockBar'

jest.mock('@/core/navigation/whenIdle')
jest.mock('@/payments/openOrders', () => ({ finishEarlierSale: jest.fn(async () => false) }))
jest.mock('@/core/user/userLoader', () => ({
  ...jest.requireActual('@/core/user/userLoader'),
  setUserInfoAsync: jest.fn(() => async () => true),
}))
// Gesture Handler needs real DOM nodes.
jest.mock('./TopicTabs', () => ({ TopicTabs: () => null }))

const rcds = ['甲', '乙'].map((name) => ({
  ...emptyLesson,
  study_date: '2023-01-01',
  video_obj: { _id: { $oid: name }, name, url: '/a.mp4', time: '01:00', cover: '' },
}))
const name = '巧算"</script>\\'
const pack = { course_pack_id: 7, course_pack_name: name, class_id: 70, student_id: 3, rcds }

const toast = jest.fn()
let isBought: boolean
let settle: (isPaid: boolean) => void

async function openPage(coins: number, params: AdvanceClassParams = {}) {
  isBought = false
  const getCatalogue = async () => ({ course_packs: [{ ...pack, is_buy: isBought }] })
  jest.spyOn(courseEntranceApi, 'getOfficialCatalogue').mockImplementation(getCatalogue)
  jest.spyOn(userApi, 'getUserStars').mockResolvedValue({ stars: 0 })
  jest.spyOn(courseEntranceApi, 'buyCourseByTVC').mockImplementation(
    () =>
      new Promise((done, fail) => {
        settle = (isPaid) => {
          isBought = isPaid
          if (isPaid) done()
          else fail(new Error('refused'))
        }
      }),
  )
  const app = openScreens(['index'], { advanceClass2: AdvanceClass2Page })
  await pass(600)
  await perform(() => {
    store.dispatch(setIsVip(true))
    store.dispatch(setTvcNum(coins))
    navigate('advanceClass2', { course_pack_id: 7, ...params })
  })
  return app
}

/** Also waits out the time in which `navigate` drops a second call. */
async function perform(action: () => unknown) {
  await act(async () => void action())
  await pass(600)
}

const payWithCoins = () => perform(() => videoBuyBtnHandle(true))

beforeEach(() => {
  jest.useFakeTimers()
  // What the last test has left under way belongs to another account.
  accountLoggedIn('next', 'key')
  showToast.is(toast.mockClear())
  jest.mocked(setUserInfoAsync).mockClear()
  jest.mocked(finishEarlierSale).mockClear()
})
afterEach(async () => {
  openScreens(['index'])
  await pass(600)
  jest.restoreAllMocks()
})

test('coins are spent once, and the success page gets the pack', async () => {
  await openPage(80)
  await payWithCoins()
  await payWithCoins()
  await perform(() => settle(true))

  const params: { injectedJavaScript?: string } = { ...navigationRef.getCurrentRoute()?.params }
  const page = { __COURSEINFO__: '' }
  new Function('window', params.injectedJavaScript ?? '')(page)
  expect(JSON.parse(page.__COURSEINFO__)).toMatchObject({ student_id: 3, course_packs: [{ course_name: name }] })

  await perform(back)
  await payWithCoins()
  expect(jest.mocked(courseEntranceApi.buyCourseByTVC).mock.calls).toEqual([
    [{ description: `课程包-专题课${name}`, goods_detail: [{ merchant_goods_id: 'class_buy_70', goods_name: name }] }],
  ])
})

test('one coin too few sends nothing; a refused purchase can be tried again', async () => {
  await openPage(79)
  await payWithCoins()
  expect(courseEntranceApi.buyCourseByTVC).not.toHaveBeenCalled()

  await perform(() => store.dispatch(setTvcNum(80)))
  await payWithCoins()
  await perform(() => settle(false))
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['Tavrin币不足！', '支付失败了，稍后再试试吧'])
  await payWithCoins()
  expect(courseEntranceApi.buyCourseByTVC).toHaveBeenCalledTimes(2)
})

test('coins that went after the app had given up open the course, though they don’t suffice any more', async () => {
  await openPage(80)
  jest.mocked(courseEntranceApi.buyCourseByTVC).mockRejectedValueOnce(new ClientError(-1, '网络不可用'))
  await payWithCoins()
  isBought = true
  await perform(() => store.dispatch(setTvcNum(0)))
  await payWithCoins()
  await pass(10_000)
  expect(topScreen()[0]).toBe('courseAdvView')
  expect(courseEntranceApi.buyCourseByTVC).toHaveBeenCalledTimes(1)
})

test('coins wait until it is known whether money has bought the course, and for one press on an open page', async () => {
  await openPage(80)
  jest.mocked(finishEarlierSale).mockRejectedValueOnce(CHECKING)
  await payWithCoins()
  let answer: (isPaid: boolean) => void = () => {}
  jest.mocked(finishEarlierSale).mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  await payWithCoins()
  await payWithCoins()
  await perform(back)
  await perform(() => answer(false))
  expect(finishEarlierSale).toHaveBeenCalledTimes(2)
  expect(courseEntranceApi.buyCourseByTVC).not.toHaveBeenCalled()
})

test('after the page has closed, a purchase reloads the user but opens nothing, and the players’ handle is dead', async () => {
  await openPage(80)
  await payWithCoins()
  await perform(back)
  await perform(() => settle(true))
  await perform(() => videoBuyBtnHandle(false))
  expect(setUserInfoAsync).toHaveBeenCalledTimes(1)
  expect(topScreen()[0]).toBe('index')
})

test.each([
  ['runs until its end', 60, true],
  ['is none when its end has passed', -60, false],
  ['is none without an end', undefined, false],
])('a new user’s free lesson %s', async (_, seconds, isFree) => {
  const is_new_end_timestamp = seconds && Date.now() / 1000 + seconds
  const app = await openPage(0, { is_new_user_video: { name: '乙' }, is_new_end_timestamp })
  const showsOffer = () => app.root.findByType(UnlockBar).props.freeUntil !== undefined
  expect(showsOffer()).toBe(isFree)
  await pass(60_000)
  expect(showsOffer()).toBe(false)
})

test('the lesson that a new user has chosen stays while the course reloads, and gives way at the next visit', async () => {
  const is_new_end_timestamp = Date.now() / 1000 + 600
  const app = await openPage(0, { is_new_user_video: { name: '乙' }, is_new_end_timestamp })
  const chosen = () => app.root.findAllByType(LessonChip).find(({ props }) => props.isSelected)?.props.text
  expect(chosen()).toBe('2.乙')
  await perform(() => app.root.findByType(LessonStrip).props.onSelect(0))
  await perform(() => refetch(courseEntranceApi.getOfficialCatalogue))
  expect(chosen()).toBe('1.甲')
  await perform(() => navigate('courseAdvView', {}))
  await perform(back)
  expect(chosen()).toBe('2.乙')
})

test('the points that a lesson has earned can still be closed after it has ended again below them', async () => {
  const { root } = await openPage(0)
  await draw(<Fragment />)
  for (const _ of ['first', 'second']) {
    await perform(() => root.findByType(CourseVideoPlayer).props.videoFinished({ add_points: 10 }))
    for (let second = 0; second < 6; second++) await pass(1000)
  }
  expect(shownText()).toContain('排位积分+10')
  await perform(() => phone.back())
  expect(shownText()).toBe('')
})
