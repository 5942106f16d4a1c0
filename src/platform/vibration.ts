import { hostModule } from './hostModule'

const LONGEST = 1000

/**
 * Vibrates for `ms`, a second at most: nothing stops it when its screen closes. iOS ignores the duration. Less than 1 ms
 * would crash the app on Android, so it is skipped.
 */
export function vibrate(ms: number) {
  if (ms >= 1) hostModule<{ vibrate: (ms: number) => void }>('Vibration')?.vibrate?.(Math.min(ms, LONGEST))
}
