import AsyncStorage from '@react-native-async-storage/async-storage'
import * as secureStore from '@/platform/secureStore'

const SECRETS = ['token', 'aesKey']
const PREFIX = 'app/'

type Entry = { data: unknown; until: number | null }

/** In-memory cache of the serialised entries; null marks an absent key. */
const cache = new Map<string, string | null>()

const plain = {
  get: (key: string) => AsyncStorage.getItem(PREFIX + key),
  set: (key: string, text: string) => AsyncStorage.setItem(PREFIX + key, text),
  remove: (key: string) => AsyncStorage.removeItem(PREFIX + key),
}
const secure = { get: secureStore.getItemAsync, set: secureStore.setItemAsync, remove: secureStore.deleteItemAsync }
const storeOf = (key: string) => (SECRETS.includes(key) ? secure : plain)

/** Cleans up and migrates stored secrets, once per launch. */
async function settleSecrets() {
  const keys = await AsyncStorage.getAllKeys()
  // An iPhone keeps its secure store when the app is removed: a new installation must not inherit it.
  if (!keys.some((key) => key.startsWith(PREFIX))) await Promise.all(SECRETS.map((key) => secure.remove(key)))
  // Move secrets from the plain store to the secure store, unless that already has a value.
  for (const key of SECRETS.filter((name) => keys.includes(PREFIX + name))) {
    const left = await plain.get(key)
    if (left !== null && (await secure.get(key)) === null) await secure.set(key, left)
    await plain.remove(key)
  }
}

let work: Promise<unknown> | undefined

/** Runs storage operations in sequence, so that the last write wins. */
function inTurn<Result>(next: () => Promise<Result>) {
  work ??= settleSecrets().catch(() => {})
  const done = work.then(next)
  work = done.catch(() => {})
  return done
}

/** Thrown by `load` for an absent or expired key, as opposed to a store that can't be read. */
export class NothingStored extends Error {}

export const storage = {
  /** Fails when the key is absent or its lifetime has passed. */
  async load<Data>({ key }: { key: string }): Promise<Data> {
    if (!cache.has(key)) {
      const text = await inTurn(() => storeOf(key).get(key))
      if (!cache.has(key)) cache.set(key, text)
    }
    const text = cache.get(key)
    const entry: Entry | undefined = text ? JSON.parse(text) : undefined
    if (!entry || (entry.until !== null && entry.until <= Date.now())) throw new NothingStored(key)
    return entry.data as Data
  },

  /**
   * `expires` is a lifetime in ms, or null for ever. Resolves to whether the value was persisted. After a failed write
   * it is still available from memory.
   */
  async save({ key, data, expires }: { key: string; data: unknown; expires: number | null }) {
    const entry: Entry = { data, until: expires === null ? null : Date.now() + expires }
    const text = JSON.stringify(entry)
    cache.set(key, text)
    return inTurn(() => storeOf(key).set(key, text)).then(
      () => true,
      () => false,
    )
  },

  async remove({ key }: { key: string }) {
    cache.set(key, null)
    await inTurn(() => storeOf(key).remove(key)).catch(() => {})
  },
}

/** The stored value, or `otherwise` where none is. */
export const loadOr = <Data>(key: string, otherwise: Data): Promise<Data> =>
  storage.load<Data>({ key }).catch(() => otherwise)

/** Whether a key exists, whatever its value. Used for flags. */
export const isStored = (key: string) =>
  storage.load({ key }).then(
    () => true,
    () => false,
  )
