import { BackHandler } from 'react-native'
import { hostModule } from './hostModule'
import { os } from './os'

/** Asked when Android's back key is pressed, the last one added first. True: the press is taken. */
export function onBackKey(listener: () => boolean) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', listener)
  return remove
}

/** React Native ends no app on an iPhone: there the app host does. */
export function exitApp() {
  if (os === 'ios') hostModule<{ exitApp: () => void }>('ExitApp')?.exitApp?.()
  else BackHandler.exitApp()
}

/** The navigator takes the presses that nobody else did. */
export const navigatorHearsBackKey = true
