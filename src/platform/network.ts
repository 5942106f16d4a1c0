import { addNetworkStateListener } from 'expo-network'

/** Calls the listener when the device is connected again. */
export function onNetworkReturn(listener: () => void) {
  const subscription = addNetworkStateListener(({ isConnected }) => isConnected && listener())
  return () => subscription.remove()
}
