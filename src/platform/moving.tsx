import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native'

export type MovingProps = {
  /** `translateY` in layout units. */
  property: 'opacity' | 'translateY'
  /** A new value is reached in `duration` ms; in 0 ms at once. */
  value: number
  duration: number
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Moves or fades its content to a new value, without any work on the JS thread on the way. */
export function Moving({ property, value, duration, style, children }: MovingProps) {
  const [current] = useState(() => new Animated.Value(value))
  useEffect(() => {
    const way = Animated.timing(current, { toValue: value, duration, easing: Easing.linear, useNativeDriver: true })
    way.start()
    return () => way.stop()
  }, [value, duration, current])
  const animated = property === 'opacity' ? { opacity: current } : { transform: [{ translateY: current }] }
  return <Animated.View style={[style, animated]}>{children}</Animated.View>
}
