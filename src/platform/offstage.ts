import type { ViewStyle } from 'react-native'

/** The style of a view that stays mounted outside the screen. Phones don't draw such a view anyway. */
export const offstage: ViewStyle = {}
