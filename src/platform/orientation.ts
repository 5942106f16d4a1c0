import { DeviceEventEmitter } from 'react-native'
import { hostModule } from './hostModule'

export type Orientation = 'PORTRAIT' | 'LANDSCAPE'

/** An iPhone can be held to one of the two landscapes. */
type Lock = 'portrait' | 'landscape' | 'landscape-right'

export const lockOrientation = (to: Lock) => hostModule<{ lock: (to: Lock) => void }>('ScreenOrientation')?.lock?.(to)

export function onOrientation(listener: (orientation: Orientation) => void) {
  const subscription = DeviceEventEmitter.addListener('onOrientationChange', listener)
  return () => subscription.remove()
}
