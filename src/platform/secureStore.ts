import * as SecureStore from 'expo-secure-store'

export const { deleteItemAsync, getItemAsync } = SecureStore

/** The phone's own store for secrets, encrypted at rest. A push may start the app on an iPhone that is locked. */
export const setItemAsync = (key: string, text: string) =>
  SecureStore.setItemAsync(key, text, { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK })
