/**
 * Checks how long values live, that removal shows at once, and where secrets end up. Entries
 * persist in localStorage under `app/` or `secure/`, and each `start` yields a module with an
 * empty cache, so a read after it depends on what was really persisted.
 */
type Storage = typeof import('./storage')

/** Reloads the storage module as after a restart: only persisted data is left. */
function start(): Storage {
  jest.resetModules()
  return require('./storage')
}

const keep = (place: string, data: unknown) => localStorage.setItem(place, JSON.stringify({ data, until: null }))

beforeEach(() => localStorage.clear())
afterEach(() => jest.useRealTimers())

test('a value lasts for its lifetime, also across restarts', async () => {
  // Moves `Date.now` by hand, yet leaves microtasks real so that awaited promises still settle.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick'] })
  const { storage } = start()
  // Not awaited: `save` fills the cache before its write, so the next `load` already finds the
  // value.
  storage.save({ key: 'flag', data: false, expires: null })
  expect(await storage.load({ key: 'flag' })).toBe(false)
  await storage.save({ key: 'today', data: 1, expires: 60_000 })
  // One ms before the end the entry still counts; at exactly 60,000 ms `until` equals the clock
  // and it has expired.
  jest.advanceTimersByTime(59_999)
  expect(await start().isStored('today')).toBe(true)
  jest.advanceTimersByTime(1)
  expect(await start().isStored('today')).toBe(false)
  expect(await start().isStored('flag')).toBe(true)
})

test('a key that was removed is gone at once, and stays so', async () => {
  const { storage, isStored } = start()
  await storage.save({ key: 'token', data: 'T', expires: null })
  const removed = storage.remove({ key: 'token' })
  expect(await isStored('token')).toBe(false)
  await removed
  expect(await start().isStored('token')).toBe(false)
})

test('secrets are kept in the secure store; leftovers in the plain store are moved or deleted', async () => {
  keep('app/token', 'old')
  keep('app/aesKey', 'old')
  keep('secure/aesKey', 'new')
  const { loadOr } = start()
  expect([await loadOr('token', ''), await loadOr('aesKey', '')]).toEqual(['old', 'new'])
  expect(Object.keys({ ...localStorage }).sort()).toEqual(['secure/aesKey', 'secure/token'])
})

test.each([
  ['a new installation inherits no secrets', { isNew: true, isReadable: true, token: 'none' }],
  ['an installation that is in use keeps them', { isNew: false, isReadable: true, token: 'T' }],
  ['a store that can not be read counts as in use', { isNew: true, isReadable: false, token: 'T' }],
])('%s', async (_, { isNew, isReadable, token }) => {
  keep('secure/token', 'T')
  // Any key under `app/` marks the installation as used, so the secrets stay.
  if (!isNew) keep('app/firstOpen6', false)
  const { loadOr } = start()
  const { default: plain }: typeof import('@react-native-async-storage/async-storage') =
    require('@react-native-async-storage/async-storage')
  // The clean-up fails before it deletes anything, and reads go on.
  if (!isReadable) jest.spyOn(plain, 'getAllKeys').mockRejectedValue(new Error('locked'))
  expect(await loadOr('token', 'none')).toBe(token)
})
