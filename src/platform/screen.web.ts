import { Dimensions } from 'react-native'
import { givenScreen } from './phone/givenScreen'
import { upright } from './upright'

/** In a browser the window is the phone. */
export const screenSize = () => upright(givenScreen ?? Dimensions.get('window'))

export const statusBarHeight = 0
