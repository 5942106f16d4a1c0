import { View, type ViewStyle } from 'react-native'
import type { MovingProps } from './moving'

/** A CSS transition. `Animated` would render the component anew for each frame. */
export function Moving({ property, value, duration, style, children }: MovingProps) {
  const transition = {
    transitionProperty: property === 'opacity' ? 'opacity' : 'transform',
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: 'linear',
  } as ViewStyle
  const target = property === 'opacity' ? { opacity: value } : { transform: [{ translateY: value }] }
  return <View style={[style, transition, target]}>{children}</View>
}
