import Constants from 'expo-constants'
import { Dimensions } from 'react-native'

/** The whole screen, in layout units. */
export const screenSize = () => Dimensions.get('screen')

/** What the system plans for its status bar. */
export const { statusBarHeight } = Constants
