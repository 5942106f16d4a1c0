import { Dimensions } from 'react-native'

/** In a browser the window is the phone. */
export const screenSize = () => Dimensions.get('window')

export const statusBarHeight = 0
