import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native'

export type LoopingProps = {
  property: 'opacity' | 'translateX' | 'rotate' | 'scaleY'
  /** The property's values, each at a fraction of the loop from 0 to 1. Pass a constant: a new list starts again. */
  frames: [at: number, value: number | string][]
  /** The length of one loop, in ms. */
  duration: number
  /** While false, the view rests in its first frame. */
  isActive?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Repeats an animation of its content, without any work on the JS thread. */
export function Looping({ property, frames, duration, isActive = true, style, children }: LoopingProps) {
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    phase.setValue(0)
    if (!isActive) return
    const loop = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: true }),
    )
    loop.start()
    return () => loop.stop()
  }, [frames, duration, isActive, phase])

  const value = phase.interpolate({
    inputRange: frames.map(([at]) => at),
    outputRange: frames.map(([, each]) => each) as number[],
  })
  const animated = property === 'opacity' ? { opacity: value } : { transform: [{ [property]: value }] }
  return <Animated.View style={[style, animated as object]}>{children}</Animated.View>
}
