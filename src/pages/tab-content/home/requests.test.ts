import { queryClient } from '@/core/api/cache'
import { setHomeRequested, setUserInfo, store } from '@/core/store'
import { homeData } from './data'
import { homeEntries, loadHome, loadHomeEarly } from './requests'

type Sent = { path: string; respond: (body: object | null) => void; fail: (error: Error) => void }
const mockSent: Sent[] = []

jest.mock('@/core/api/http', () => {
  const send = (path: string) => new Promise((respond, fail) => mockSent.push({ path, respond, fail }))
  return { get: send, post: send, put: send }
})

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

/** Answers the pending requests: those named here, and a failure for all others. */
async function answer(bodies: Record<string, object | null> = {}) {
  for (const { path, respond, fail } of mockSent.splice(0)) {
    const body = bodies[path]
    if (body === undefined) fail(new Error('offline'))
    else respond(body)
  }
  await pass(0)
}

const MODULES = 'py/course/home/modules'
const BANNERS = 'home/banners'
const first = [MODULES, BANNERS, 'home/sec_function', 'py/course/entrance/v2', 'py/course/bought']

beforeEach(() => {
  jest.useFakeTimers()
  queryClient.clear()
  mockSent.length = 0
  store.dispatch(setHomeRequested(false))
})

test('the first sight comes first, and the other tabs can go on once everything was tried', async () => {
  loadHome()
  expect(mockSent.map(({ path }) => path)).toEqual([...first, 'py/course/new/user/video'])
  await answer({ [MODULES]: { modules: [{ code: 1 }] } })
  await pass(200)
  expect(mockSent.length).toBeGreaterThan(10)
  expect(store.getState().index.homeRequested).toBe(false)
  await answer()
  expect(store.getState().index.homeRequested).toBe(true)
  expect(homeData('modules')).toEqual([{ code: 1 }])
})

test.each<[string, object | null, 'error' | 'success']>([
  [MODULES, null, 'error'],
  [BANNERS, null, 'success'],
  [BANNERS, { banner_list: [{ banner_id: 2, os: 3, app_version: '99.0.0' }] }, 'success'],
])('a response of %s without what the home needs leaves the last one', async (path, useless, status) => {
  const name = path === MODULES ? 'modules' : 'banners'
  const last = { modules: [{ code: 1 }], banner_list: [{ banner_id: 1, os: 3, app_version: '' }] }
  loadHome()
  await answer({ [path]: last })
  const shown = homeData(name)
  expect(shown).toHaveLength(1)
  loadHome()
  await answer({ [path]: useless })
  expect(homeData(name)).toBe(shown)
  expect(queryClient.getQueryState(homeEntries[name].query.queryKey)?.status).toBe(status)
})

test('videos that were asked for before the account had loaded are asked for again, for its textbook', async () => {
  const count = () => mockSent.filter(({ path }) => path === 'home/videos/views').length
  loadHome()
  await answer({ [MODULES]: { modules: [] } })
  await pass(200)
  expect(count()).toBe(1)
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, term: 5 }))
  loadHome()
  expect(count()).toBe(2)
})

test('the home’s first load joins what was sent ahead, unless the account has another textbook by then', async () => {
  const count = () => mockSent.filter(({ path }) => path === MODULES).length
  loadHomeEarly()
  loadHome()
  expect(count()).toBe(1)

  queryClient.clear()
  loadHomeEarly()
  await answer({ [MODULES]: { modules: [] } })
  store.dispatch(setUserInfo({ ...store.getState().user.userInfo, term: 7 }))
  loadHome()
  expect(count()).toBe(1)
})
