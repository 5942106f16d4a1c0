import { type ReactNode, useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { nativeDriver } from '@/platform/nativeDriver'

const swing = {
  inputRange: [0, 0.08, 0.16, 0.24, 0.32, 1],
  outputRange: ['0deg', '-12deg', '12deg', '-8deg', '0deg', '0deg'],
}

/** Shakes its content every few seconds while active. */
export function Wobble({ isActive, children }: { isActive: boolean; children: ReactNode }) {
  const [time] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isActive) return
    time.setValue(0)
    const shakes = Animated.loop(Animated.timing(time, { toValue: 1, duration: 2500, useNativeDriver: nativeDriver }))
    shakes.start()
    return shakes.stop
  }, [isActive, time])
  return <Animated.View style={{ transform: [{ rotate: time.interpolate(swing) }] }}>{children}</Animated.View>
}
