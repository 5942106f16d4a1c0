import { Text } from 'react-native'
import { act } from 'react-test-renderer'
import * as http from '@/core/api/http'
import { accountLoggedIn } from '@/core/session/secrets'
import { selectIsVipDb, setLogin, store } from '@/core/store'
import { draw, pass, shownText } from '@/testing/onScreen'
import { confirmDoubleStars, offerMembership } from './useIsMember'

jest.mock('@/core/api/http')

const NOBODY = { expiration: 0, name: '' }
const LOWER = { expiration: 1e9, name: '月卡', rights: [] }
const HIGHER = { expiration: 1e9, name: '年卡', rights: [{ id: 1 }] }

beforeEach(async () => {
  jest.useFakeTimers()
  act(() => accountLoggedIn('next', 'key'))
  store.dispatch(setLogin())
  await draw(<Text>screen</Text>)
})

const answer = (body: object | undefined) =>
  jest.mocked(http.get).mockImplementation(async () => body ?? Promise.reject(new Error('away')))

test.each([
  ['nobody', NOBODY, true, true],
  ['who has the lower one', LOWER, false, true],
  ['who has the higher one', HIGHER, false, false],
  ['who may be a member', undefined, false, false],
])('%s: offered the membership, and the higher one', async (_, body, isOffered, isHigherOffered) => {
  answer(body)
  const offers = [jest.fn(), jest.fn()] as const
  await act(async () => {
    await offerMembership(offers[0])
    await offerMembership(offers[1], selectIsVipDb)
  })
  expect(offers.map(({ mock }) => mock.calls.length > 0)).toEqual([isOffered, isHigherOffered])
})

test('a tap that earns stars knows of a membership that was bought or has ended elsewhere', async () => {
  const doubled: unknown[] = []
  for (const body of [undefined, NOBODY, HIGHER, undefined, NOBODY]) {
    answer(body)
    await pass(61_000)
    await act(async () => void doubled.push(await confirmDoubleStars()))
    await pass(0)
    if (doubled.length === 1) expect(shownText()).toContain('正在确认会员信息')
  }
  expect(doubled).toEqual([undefined, false, true, true, false])
})
