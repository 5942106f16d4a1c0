import { accountLoggedIn } from '@/core/session/secrets'
import { setUserInfo, store } from '@/core/store'
import { homeState, resetHome } from './data'
import { homeMounted, loadHome, loadHomeEarly } from './requests'

type Answer = Record<string, unknown>

/** By path, the pending requests that the test resolves itself. All others fail. */
const mockAsked: Record<string, ((answer: Answer) => void)[]> = {}

jest.mock('@/core/api/http', () => {
  const ask = (path: string) =>
    new Promise((answer, fail) => (mockAsked[path] ? mockAsked[path].push(answer) : fail(new Error('no answer'))))
  return { get: ask, post: ask, put: ask }
})

const TODAY = '2026-3-5'
const module = (code: number) => ({ code, name: '', weight: 1 })
const modules = () => homeState().modules?.map(({ code }) => code)

beforeEach(() => {
  resetHome()
  mockAsked['py/course/home/modules'] = []
})

test('without the modules the home has failed; later failures change nothing, and the other tabs can go on', async () => {
  const asked = mockAsked['py/course/home/modules'] ?? []
  expect(store.getState().index.homeRequested).toBe(false)
  const run = loadHome(TODAY)
  asked[0]?.({ modules: null })
  await run
  expect(homeState()).toMatchObject({ modules: null, hasFailed: true })
  expect(homeState().banners).toHaveLength(1)
  expect(store.getState().index.homeRequested).toBe(true)

  const retry = loadHome(TODAY)
  expect(homeState().hasFailed).toBe(false)
  asked[1]?.({ modules: [module(1)] })
  await retry
  const next = loadHome(TODAY)
  asked[2]?.({})
  await next
  expect(modules()).toEqual([1])
})

test('a response is ignored if a newer one has arrived or the account has changed', async () => {
  const asked = mockAsked['py/course/home/modules'] ?? []
  const runs = [loadHome(TODAY), loadHome(TODAY), loadHome(TODAY)]
  asked[1]?.({ modules: [module(2)] })
  await runs[1]
  asked[0]?.({ modules: [module(1)] })
  await runs[0]
  expect(modules()).toEqual([2])

  accountLoggedIn('token', 'key')
  asked[2]?.({ modules: [module(3)] })
  await runs[2]
  expect(modules()).toBeUndefined()
})

test('the home’s first load joins the requests that were sent ahead, unless the account has been loaded anew', async () => {
  const asked = mockAsked['py/course/home/modules'] ?? []
  loadHomeEarly()
  loadHome(TODAY)
  expect(asked).toHaveLength(1)
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, term: 7 }))
  loadHome(TODAY)
  expect(asked).toHaveLength(2)

  loadHomeEarly()
  const unmounted = homeMounted()
  loadHome(TODAY)
  expect(asked).toHaveLength(4)
  loadHomeEarly()
  expect(asked).toHaveLength(4)
  unmounted()
})
