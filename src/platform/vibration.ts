import { hostModule } from './hostModule'

/** Vibrates for `ms`; iOS ignores the duration. Less than 1 ms would crash the app on Android, so it is skipped. */
export function vibrate(ms: number) {
  if (ms >= 1) hostModule<{ vibrate: (ms: number) => void }>('Vibration')?.vibrate?.(ms)
}
