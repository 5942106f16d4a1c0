import Constants from 'expo-constants'
import { Dimensions } from 'react-native'

/** The whole screen, in layout units. */
export const screenSize = () => Dimensions.get('screen')

export const { statusBarHeight } = Constants
