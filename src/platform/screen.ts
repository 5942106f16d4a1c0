import Constants from 'expo-constants'
import { Dimensions } from 'react-native'
import { upright } from './upright'

/** The whole screen, in layout units, as if held upright. */
export const screenSize = () => upright(Dimensions.get('screen'))

export const { statusBarHeight } = Constants
