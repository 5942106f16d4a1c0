import { hostModule } from './hostModule'

/** For so many ms; an iPhone takes its own time. Android closes an app that asks for less than one. */
export function vibrate(ms: number) {
  if (ms >= 1) hostModule<{ vibrate: (ms: number) => void }>('Vibration')?.vibrate?.(ms)
}
