import type { ViewStyle } from 'react-native'

/** For a view of a fixed width and height whose content changes often. Phones need no hint. */
export const fixedBox: ViewStyle = {}
