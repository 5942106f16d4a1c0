import { DeviceEventEmitter } from 'react-native'
import { hostModule } from './hostModule'

type Teller = { addListener: (event: string) => void; removeListeners: (count: number) => void }

/**
 * Subscribes to a native module's event, and returns the unsubscribe function. Also calls the module's `addListener`:
 * on iOS a module emits nothing without it.
 */
export function onHostEvent<Told>(module: string, event: string, listener: (told: Told) => void) {
  const teller = hostModule<Teller>(module)
  const subscription = DeviceEventEmitter.addListener(event, listener)
  teller?.addListener?.(event)
  return () => {
    subscription.remove()
    teller?.removeListeners?.(1)
  }
}
