import { Platform } from 'react-native'

export type Os = 'android' | 'ios'

export const os: Os = Platform.OS === 'ios' ? 'ios' : 'android'
