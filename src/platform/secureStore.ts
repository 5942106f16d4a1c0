import * as SecureStore from 'expo-secure-store'

export const { deleteItemAsync, getItemAsync } = SecureStore

/** Stores a secret, encrypted at rest. It stays readable while an iPhone is locked, since a push may launch the app. */
export const setItemAsync = (key: string, text: string) =>
  SecureStore.setItemAsync(key, text, { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK })
