import hand from '@lobehub/fluent-emoji-3d/assets/1f446.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

/** A pointing hand that pulses while it is mounted. It is positioned absolutely and lets touches through. */
export function PulsingHand({ style }: { style?: StyleProp<ViewStyle> }) {
  const [scale] = useState(() => new Animated.Value(1))
  useEffect(() => {
    const to = (toValue: number) => Animated.timing(scale, { toValue, duration: 300, useNativeDriver: nativeDriver })
    // A loop resets its value before each round, so a round has to end where it began.
    const pulse = Animated.loop(Animated.sequence([to(1.1), to(1)]))
    pulse.start()
    return pulse.stop
  }, [scale])
  return (
    <Animated.View aria-hidden style={[s.box, style, { transform: [{ scale }] }]}>
      <Image source={hand} contentFit="contain" style={s.hand} />
    </Animated.View>
  )
}

const s = sheet({
  box: { position: 'absolute', width: 106, height: 102, pointerEvents: 'none' },
  hand: { flex: 1, transform: [{ rotate: '-25deg' }] },
})
