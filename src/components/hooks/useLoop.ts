import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { nativeDriver } from '@/platform/nativeDriver'

/** An animated value that eases from 0 to 1 in `duration` ms, again and again while active. */
export function useLoop(duration: number, isActive = true) {
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isActive) return
    phase.setValue(0)
    const loop = Animated.loop(Animated.timing(phase, { toValue: 1, duration, useNativeDriver: nativeDriver }))
    loop.start()
    return () => loop.stop()
  }, [duration, isActive, phase])
  return phase
}
