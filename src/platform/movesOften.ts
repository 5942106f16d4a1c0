import type { ViewStyle } from 'react-native'

/** For a large view that is dragged about. Phones need no hint. */
export const movesOften: ViewStyle = {}
