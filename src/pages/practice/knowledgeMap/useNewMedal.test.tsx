/*
 * Tests when a new medal is celebrated, with a screen that only exposes the hook's result.
 * Progress requests stay pending until `answer` resolves them, so a test can leave the map, change
 * the book or log out between a request and its response.
 */
import { act } from 'react-test-renderer'
import { homeApi, userApi } from '@/core/api'
import { back, navigationRef } from '@/core/navigation'
import { loggedOut } from '@/core/session/secrets'
import { setUserInfo, store } from '@/core/store'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import { useNewMedal } from './useNewMedal'

let medal: ReturnType<typeof useNewMedal>
const Screen = () => {
  medal = useNewMedal()
  return null
}

/** Resolves the oldest pending progress request. */
let answer: (finish_num: number) => Promise<void>

beforeEach(() => {
  jest.useFakeTimers()
  const asked: ((finish_num: number) => void)[] = []
  // Both halves have 50 points, so of 100 in all, `finish_num` is also the percentage.
  const half = (finish_num: number) => ({ finish_num, zsd_num: 50 })
  jest.spyOn(homeApi, 'getExerciseInfoSummary').mockImplementation(
    () =>
      new Promise((done) => {
        asked.push((number) => done({ data: { practiceinfo: half(number), expandinfo: half(0) } }))
      }),
  )
  const ranks = [0, 10, 20].map((required) => ({ name: `medal ${required}`, required }))
  // The highest rank reached: 9% gives "medal 0", 10% gives "medal 10".
  jest
    .spyOn(homeApi, 'getSpecialMedalInfo')
    .mockImplementation(async ({ percentage }) => ranks.findLast(({ required }) => required <= percentage) as never)
  jest.spyOn(userApi, 'getMedalRankList').mockResolvedValue({ medal_rank_list: ranks })
  answer = (finish_num) => {
    // Requests are answered in the order they were made; with none pending, this only lets time
    // pass.
    asked.shift()?.(finish_num)
    return pass(0)
  }
  openScreens(['knowledgeMap'], { knowledgeMap: Screen })
})
afterEach(() => jest.restoreAllMocks())

const practise = () => act(() => navigationRef.navigate('webContent'))
const takeNextBook = () => {
  const { userInfo } = store.getState().user
  store.dispatch(setUserInfo({ ...userInfo, term: userInfo.term + 1 }))
}

// The 9 arrives while the practice is on top and must still be stored, or the 10 after the return
// would have nothing to be compared with.
test('a new medal is still celebrated if the practice starts before the first response', async () => {
  practise()
  await answer(9)
  act(back)
  await answer(10)
  expect(medal).toMatchObject({ show: true, text: 'medal 10' })
})

test.each([
  ['child', loggedOut],
  ['book', takeNextBook],
])('a stored medal is not compared with that of another %s', async (_, change) => {
  await answer(9)
  practise()
  act(change)
  // Changing the book refetches at once, even while the practice is on top.
  await answer(20)
  act(back)
  await answer(20)
  expect(medal.show).toBe(false)
})
