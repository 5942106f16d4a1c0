const mockKeychain = new Map<string, { text: string; keychainAccessible: string }>()

/** Simulates the keychain of a locked iPhone. */
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK: 'after first unlock',
  setItemAsync: async (key: string, text: string, { keychainAccessible = 'when unlocked' } = {}) => {
    mockKeychain.set(key, { text, keychainAccessible })
  },
  getItemAsync: async (key: string) => {
    const item = mockKeychain.get(key)
    if (item?.keychainAccessible === 'when unlocked') throw new Error('User interaction is not allowed.')
    return item?.text ?? null
  },
}))
const { getItemAsync, setItemAsync } = jest.requireActual<typeof import('./secureStore')>('./secureStore.ts')

test('secrets are readable while the phone is locked', async () => {
  await setItemAsync('token', 'T')
  expect(await getItemAsync('token')).toBe('T')
})
