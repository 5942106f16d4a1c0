import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, Pressable } from 'react-native'
import { nativeDriver } from '@/platform/nativeDriver'

type Props = {
  minSize?: number
  maxSize?: number
  /** In ms, like `delay`. Ignored for a spring. */
  duration?: number
  delay?: number
  animateType?: 'timing' | 'spring'
  translateY?: number
  onPress?: () => void
  /** If set, receives the animation and is responsible for starting it. */
  onStart?: (animation: Animated.CompositeAnimation) => void
  children?: ReactNode
}

const startAtOnce = (animation: Animated.CompositeAnimation) => animation.start()

/** Grows its content from one size to another. */
export function ScaleAnimView({
  minSize = 1,
  maxSize = 1.3,
  duration = 200,
  delay = 0,
  animateType = 'timing',
  translateY = 0,
  onPress,
  onStart = startAtOnce,
  children,
}: Props) {
  const [scale] = useState(() => new Animated.Value(minSize))

  useEffect(() => {
    const common = { toValue: maxSize, delay, useNativeDriver: nativeDriver }
    onStart(
      animateType === 'spring'
        ? Animated.spring(scale, { ...common, bounciness: 15 })
        : Animated.timing(scale, { ...common, duration, easing: Easing.in(Easing.ease) }),
    )
  })

  return (
    <Pressable focusable={false} onPress={onPress}>
      <Animated.View style={{ transform: [{ translateY }, { scale }] }}>{children}</Animated.View>
    </Pressable>
  )
}
