import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

export type Orientation = 'PORTRAIT' | 'LANDSCAPE'

/** An iPhone can be held to one of the two landscapes. */
type Lock = 'portrait' | 'landscape' | 'landscape-right'

export const lockOrientation = (to: Lock) => hostModule<{ lock: (to: Lock) => void }>('ScreenOrientation')?.lock?.(to)

export const onOrientation = (listener: (orientation: Orientation) => void) =>
  onHostEvent('ScreenOrientation', 'onOrientationChange', listener)
