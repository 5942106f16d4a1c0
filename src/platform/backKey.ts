import { BackHandler } from 'react-native'

/** Asked when Android's back key is pressed, the last one added first. True: the press is taken. */
export function onBackKey(listener: () => boolean) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', listener)
  return remove
}

export const exitApp = () => BackHandler.exitApp()

/** The navigator takes the presses that nobody else did. */
export const navigatorHearsBackKey = true
