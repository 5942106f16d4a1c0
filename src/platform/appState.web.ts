import type { AppStateStatus } from 'react-native'
import { phone } from './phone'

/** `phone.background()` and `phone.foreground()` change it. */
export function onAppState(listener: (state: AppStateStatus) => void) {
  phone.stateListeners.add(listener)
  return () => {
    phone.stateListeners.delete(listener)
  }
}
