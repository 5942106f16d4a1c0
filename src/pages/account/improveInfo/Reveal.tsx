import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native'
import { nativeDriver } from '@/platform/nativeDriver'

const RISE = 100

type Props = { at: number; style?: StyleProp<ViewStyle>; children: ReactNode }

/** Reserves space for its content and animates it in at time `at`. Until then it can't be pressed. */
export function Reveal({ at, style, children }: Props) {
  const [progress] = useState(() => new Animated.Value(0))
  const [hasBegun, setHasBegun] = useState(false)

  useEffect(() => {
    const begin = () => {
      setHasBegun(true)
      Animated.timing(progress, {
        toValue: 1,
        duration: 500,
        easing: Easing.linear,
        useNativeDriver: nativeDriver,
      }).start()
    }
    const timer = setTimeout(begin, at - Date.now())
    return () => clearTimeout(timer)
  }, [])

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISE, 0] })
  return (
    <Animated.View
      aria-hidden={!hasBegun}
      style={[style, { opacity: progress, transform: [{ translateY }], pointerEvents: hasBegun ? 'auto' : 'none' }]}
    >
      {children}
    </Animated.View>
  )
}
