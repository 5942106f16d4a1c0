import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { Image } from 'expo-image'
import { Animated, StyleSheet } from 'react-native'
import { useLoop } from '@/components/hooks/useLoop'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import preload from '@/pages/assets/homepage/preload.svg'

/** Shown until the app is ready. */
export function PreloadPlaceholder() {
  const pulse = useLoop(3000)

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
  // Relative width, because the picture is twice as large on tablets.
  fox: { width: '34%', aspectRatio: 1 },
})
