import { BackHandler } from 'react-native'
import { hostModule } from './hostModule'
import { os } from './os'

/** Listens to Android's back key; the newest listener is called first. Return true to consume the press. */
export function onBackKey(listener: () => boolean) {
  // React Native keeps the same function only once, and drops it at the first removal: each call gets one of its own.
  const { remove } = BackHandler.addEventListener('hardwareBackPress', () => listener())
  return remove
}

/** React Native can't exit an app on iOS, so the app host does it there. */
export function exitApp() {
  if (os === 'ios') hostModule<{ exitApp: () => void }>('ExitApp')?.exitApp?.()
  else BackHandler.exitApp()
}

/** Whether React Navigation handles unconsumed back presses by itself. */
export const navigatorHearsBackKey = true
