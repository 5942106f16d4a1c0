import type { ViewStyle } from 'react-native'

/** A style with a CSS gradient as its background: `gradient('#E4F3FF, #F7F7F7')` runs from the top down. */
export const gradient = (line: string): ViewStyle => ({ experimental_backgroundImage: `linear-gradient(${line})` })
