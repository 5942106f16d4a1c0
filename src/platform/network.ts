import { addNetworkStateListener, type NetworkStateType } from 'expo-network'

/** Calls the listener when the device is connected again, or through another network. */
export function onNetworkReturn(listener: () => void) {
  // Unknown at first: the app may have started without a network.
  let last: NetworkStateType | undefined
  const subscription = addNetworkStateListener(({ type, isConnected }) => {
    // Android also reports each change of the signal's strength.
    const hasChanged = type !== last
    last = type
    if (isConnected && hasChanged) listener()
  })
  return () => subscription.remove()
}
