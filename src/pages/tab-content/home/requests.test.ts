import { accountLoggedIn } from '@/core/session/secrets'
import { store } from '@/core/store'
import { homeState, resetHome } from './data'
import { loadHome, pickNewUserVideo } from './requests'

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
const modules = () => homeState().modules.map(({ code }) => code)

beforeEach(() => {
  resetHome()
  mockAsked['py/course/home/modules'] = []
})

test('a failed or list-less response changes nothing, and the other tabs can go on', async () => {
  expect(store.getState().index.homeRequested).toBe(false)
  const run = loadHome(TODAY)
  mockAsked['py/course/home/modules']?.[0]?.({ modules: [module(1)] })
  await run
  expect(modules()).toEqual([1])
  expect(homeState().banners).toHaveLength(1)
  expect(store.getState().index.homeRequested).toBe(true)

  const next = loadHome(TODAY)
  mockAsked['py/course/home/modules']?.[1]?.({ modules: null })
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
  expect(modules()).toEqual([])
})

test('a response without a lesson clears the picked one, unless its request was sent before the pick took effect', async () => {
  jest.useFakeTimers()
  const video = { name: '数三角形' }
  const withoutLesson = { data: { end_timestamp: 1 } }
  const offers: ((answer: Answer) => void)[] = []
  const picks: typeof offers = []
  Object.assign(mockAsked, { 'py/course/new/user/video': offers, 'py/course/new/user/choose/video': picks })

  pickNewUserVideo(1)
  picks[0]?.({ data: { video } })
  await jest.advanceTimersByTimeAsync(1499)
  expect(homeState()).toMatchObject({ presentedVideo: video, chosenVideo: null })

  loadHome(TODAY)
  await jest.advanceTimersByTimeAsync(1)
  offers[0]?.(withoutLesson)
  await jest.advanceTimersByTimeAsync(0)
  expect(homeState()).toMatchObject({ newUserOfferEnd: 1, chosenVideo: video })

  loadHome(TODAY)
  offers[1]?.(withoutLesson)
  await jest.advanceTimersByTimeAsync(0)
  expect(homeState().chosenVideo).toBeNull()
  jest.useRealTimers()
})
