import { hostModule } from './hostModule'

/** For so many ms; an iPhone takes its own time. */
export const vibrate = (ms: number) => hostModule<{ vibrate: (ms: number) => void }>('Vibration')?.vibrate?.(ms)
