import type { ViewStyle } from 'react-native'

export const gradient = (line: string) => ({ backgroundImage: `linear-gradient(${line})` }) as ViewStyle
