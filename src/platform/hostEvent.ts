import { DeviceEventEmitter } from 'react-native'
import { hostModule } from './hostModule'

type Teller = { addListener: (event: string) => void; removeListeners: (count: number) => void }

/**
 * Hears what a module of the app host tells. On an iPhone a module tells nothing before it knows of a listener.
 * Gives the function that stops it.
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
