import { accountLoggedIn } from '@/core/session/secrets'
import { store } from '@/core/store'
import { home } from './data'
import { loadHome } from './requests'

type Answer = Record<string, unknown>

/** Requests that a test answers by itself; the others fail. */
const mockAsked: Record<string, ((answer: Answer) => void)[]> = {}

jest.mock('@/core/api/http', () => {
  const ask = (path: string) =>
    new Promise((answer, fail) => (mockAsked[path] ? mockAsked[path].push(answer) : fail(new Error('no answer'))))
  return { get: ask, post: ask, put: ask }
})

const module = (code: number) => ({ code, name: '', weight: 1 })
const modules = () => home.read().modules.map(({ code }) => code)

beforeEach(() => {
  home.clear()
  mockAsked['py/course/home/modules'] = []
})

test('what fails or has no list changes nothing, and the other tabs can go on', async () => {
  expect(store.getState().index.homeRequested).toBe(false)
  const run = loadHome()
  mockAsked['py/course/home/modules']?.[0]?.({ modules: [module(1)] })
  await run
  expect(modules()).toEqual([1])
  expect(home.read().banners).toHaveLength(1)
  expect(store.getState().index.homeRequested).toBe(true)

  const next = loadHome()
  mockAsked['py/course/home/modules']?.[1]?.({ modules: null })
  await next
  expect(modules()).toEqual([1])
})

test('an answer that a newer one has overtaken is too late, as is one for another account', async () => {
  const asked = mockAsked['py/course/home/modules'] ?? []
  const runs = [loadHome(), loadHome(), loadHome()]
  asked[1]?.({ modules: [module(2)] })
  await runs[1]
  asked[0]?.({ modules: [module(1)] })
  await runs[0]
  expect(modules()).toEqual([2])

  accountLoggedIn('token', 'key')
  asked[2]?.({ modules: [module(3)] })
  await runs[2]
  expect(modules()).toEqual([2])
})
