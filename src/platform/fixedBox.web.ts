import type { ViewStyle } from 'react-native'

/** Spares the browser the layout of all that surrounds the view. */
export const fixedBox = { contain: 'strict' } as ViewStyle
