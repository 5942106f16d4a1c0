/** The phone's own store for secrets, encrypted at rest. */
export { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store'
