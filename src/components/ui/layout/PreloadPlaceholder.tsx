import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import preload from '@/pages/assets/homepage/preload.svg'
import { nativeDriver } from '@/platform/nativeDriver'

/** Stands for the app while it is not ready. */
export function PreloadPlaceholder() {
  const [pulse] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const beat = Animated.loop(Animated.timing(pulse, { toValue: 1, duration: 3000, useNativeDriver: nativeDriver }))
    beat.start()
    return beat.stop
  }, [pulse])

  const opacity = pulse.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.2, 0.5, 0.2] })
  return (
    <Animated.View style={[WHOLE_SCREEN, s.centred, { opacity }]}>
      <Image source={preload} contentFit="cover" style={StyleSheet.absoluteFill} />
      <Image source={fox} style={s.fox} />
    </Animated.View>
  )
}

const s = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  // It grows with the picture, which a tablet draws twice as large.
  fox: { width: '34%', aspectRatio: 1 },
})
