import * as ExpoOrientation from 'expo-screen-orientation'
import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

export type Orientation = 'PORTRAIT' | 'LANDSCAPE'

/** "landscape-right" locks an iPhone to one of the two landscape directions. */
type Lock = 'portrait' | 'landscape' | 'landscape-right'

const hostOrientation = () => hostModule<{ lock: (to: Lock) => void }>('ScreenOrientation')

const expoLocks = { portrait: 'PORTRAIT_UP', landscape: 'LANDSCAPE', 'landscape-right': 'LANDSCAPE_RIGHT' } as const

/** Through the app host's module, or through Expo's where the host has none. */
export function lockOrientation(to: Lock) {
  const host = hostOrientation()
  if (host?.lock) host.lock(to)
  else ExpoOrientation.lockAsync(ExpoOrientation.OrientationLock[expoLocks[to]]).catch(() => {})
}

export function onOrientation(listener: (orientation: Orientation) => void) {
  if (hostOrientation()) return onHostEvent('ScreenOrientation', 'onOrientationChange', listener)
  const { LANDSCAPE_LEFT, LANDSCAPE_RIGHT } = ExpoOrientation.Orientation
  const subscription = ExpoOrientation.addOrientationChangeListener(({ orientationInfo: { orientation } }) =>
    listener(orientation === LANDSCAPE_LEFT || orientation === LANDSCAPE_RIGHT ? 'LANDSCAPE' : 'PORTRAIT'),
  )
  return () => subscription.remove()
}
