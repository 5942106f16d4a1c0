import type { ViewStyle } from 'react-native'

/** Spares the browser the view's style, layout and paint work. Unlike `display: none`, it keeps scroll positions. */
export const offstage = { contentVisibility: 'hidden' } as ViewStyle
