import { createSandbox, demoLogin } from '@/../sandbox'
import { startApp } from '@/testing/startApp'

const sandbox = createSandbox()
let app: ReturnType<typeof startApp>
let cache: typeof import('./cache')
let useGet: typeof import('./useRequest').useGet
let renderer: typeof import('react-test-renderer')

beforeEach(async () => {
  localStorage.clear()
  sandbox.reset()
  app = startApp(sandbox)
  cache = require('./cache')
  useGet = require('./useRequest').useGet
  renderer = require('react-test-renderer')
  await app.boot()
  await app.login(demoLogin.phone, demoLogin.code)
})

const endpoint = (path: string) => Object.assign((..._: object[]) => Promise.resolve({}), { path })

/** Mounts a screen that reads the entry, and collects each value that it renders. */
async function watch(path: string, ...params: object[]) {
  const shown: ReturnType<typeof useGet>[] = []
  function Screen() {
    shown.push(useGet(endpoint(path), ...params))
    return null
  }
  await renderer.act(async () => {
    renderer.create(<Screen />)
  })
  await settle()
  return shown
}

const tick = () => new Promise((done) => setTimeout(done))

/** Waits for all pending requests. */
const settle = () =>
  renderer.act(async () => {
    while (cache.queryClient.isFetching()) await tick()
    // Subscribers are notified one tick after the response.
    await tick()
  })

test('screens share one entry; refreshing it reaches all of them', async () => {
  const first = await watch('user/star/values', { a: 1 })
  const second = await watch('user/star/values', { a: 1 })
  expect(first).toEqual([
    [undefined, 'fetching'],
    [{ stars: 120 }, 'done'],
  ])
  expect(second).toEqual([[{ stars: 120 }, 'done']])

  sandbox.bend({ path: 'user/star', body: { stars: 125 }, times: 1 })
  cache.selectDispatch(endpoint('user/star/values'), { a: 1 })()
  await settle()
  expect(first.at(-1)).toEqual([{ stars: 125 }, 'done'])
  expect(second.at(-1)).toEqual([{ stars: 125 }, 'done'])

  sandbox.bend({ path: 'user/star', status: 500 })
  cache.selectDispatch(endpoint('user/star/values'), { a: 1 })()
  await settle()
  expect(first.at(-1)).toEqual([{ stars: 125 }, 'error'])
})

test('what was loaded for one account is not shown to the next, and a log-out loads nothing again', async () => {
  const shown = await watch('user/star/values')
  const seen = shown.length
  await renderer.act(async () => {
    await app.easyLogin('13900000000')
  })
  await settle()
  expect(shown.at(-1)).toEqual([{ stars: 0 }, 'done'])
  const asked = () => sandbox.requests().filter((one) => one === 'GET user/star/values').length
  const before = asked()
  await renderer.act(async () => {
    await app.goLogin()
  })
  await settle()
  expect(shown.slice(seen)).not.toContainEqual([{ stars: 120 }, expect.anything()])
  expect(shown.at(-1)?.[0]).toBeUndefined()
  expect(asked()).toBe(before)
})

test('a write refetches its dependencies, unless it failed', async () => {
  const bound = await watch('user/account')
  sandbox.bend({ path: 'user/bind/wx', status: 400, code: 1, times: 1 })
  const bind = cache.selectPost('/user/bind/wx', { params: { code: 'x' }, dep: [{ path: 'user/account' }] })
  await expect(bind()).rejects.toMatchObject({ status: 400 })
  await settle()
  expect(bound).toHaveLength(2)

  sandbox.bend({ path: 'user/bind/wx', body: {}, times: 1 })
  sandbox.bend({ path: 'user/account', body: { wx: 'x' }, times: 1 })
  await renderer.act(async () => {
    await bind()
  })
  await settle()
  expect(bound.at(-1)).toEqual([{ wx: 'x' }, 'done'])
})

test('a refetch succeeds if all that the open screens show has loaded', async () => {
  const star = endpoint('user/star/values')
  sandbox.bend({ path: 'user/star', status: 500 })
  expect(await cache.selectDispatch(star)()).toBe(false)
  expect(await cache.refetch(star)).toBe(true)
  await watch('user/star/values')
  await renderer.act(async () => {
    expect(await cache.refetch(star)).toBe(false)
  })
})

test('a request that an action has overtaken is sent anew, also before a screen shows its data', async () => {
  const star = endpoint('user/star/values')
  const loaded = cache.selectDispatch(star)()
  cache.actionEnded()
  cache.refetch(star)
  expect(await loaded).toBe(true)
})
