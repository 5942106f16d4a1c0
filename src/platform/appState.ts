import { AppState, type AppStateStatus } from 'react-native'

/** "active", "background" or "inactive". */
export function onAppState(listener: (state: AppStateStatus) => void) {
  const { remove } = AppState.addEventListener('change', listener)
  return remove
}
