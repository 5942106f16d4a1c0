import type { ReactNode } from 'react'
import { Animated } from 'react-native'
import { useLoop } from '@/components/hooks/useLoop'

const swing = {
  inputRange: [0, 0.08, 0.16, 0.24, 0.32, 1],
  outputRange: ['0deg', '-12deg', '12deg', '-8deg', '0deg', '0deg'],
}

/** Shakes its content every few seconds while active. */
export function Wobble({ isActive, children }: { isActive: boolean; children: ReactNode }) {
  const time = useLoop(2500, isActive)
  return <Animated.View style={{ transform: [{ rotate: time.interpolate(swing) }] }}>{children}</Animated.View>
}
