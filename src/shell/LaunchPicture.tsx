import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { hd } from '@/core/style/scaling'
import phonePicture from '@/pages/assets/launch_screen.webp'
import tabletPicture from '@/pages/assets/launch_screen_ipad.webp'
import { nativeDriver } from '@/platform/nativeDriver'

/** The launch image's own ground, so that no edges show at other aspect ratios. */
export const LAUNCH_GROUND = '#EBF7FF'

/** The launch image, shown until the app is ready. */
export const LaunchPicture = ({ fit }: { fit: 'contain' | 'fill' }) => (
  <Image source={hd(phonePicture, tabletPicture)} contentFit={fit} style={StyleSheet.absoluteFill} />
)

/** The launch image over the whole app. It fades out once `isFading` is true. */
export function LaunchCover({ isFading }: { isFading: boolean }) {
  const [opacity] = useState(() => new Animated.Value(1))
  const [isGone, setIsGone] = useState(false)
  useEffect(() => {
    if (!isFading) return
    Animated.timing(opacity, { toValue: 0, duration: 500, useNativeDriver: nativeDriver }).start(() => setIsGone(true))
  }, [isFading, opacity])

  if (isGone) return null
  return (
    <Animated.View style={[StyleSheet.absoluteFill, s.cover, { opacity }]}>
      <LaunchPicture fit="fill" />
    </Animated.View>
  )
}

const s = StyleSheet.create({ cover: { pointerEvents: 'none' } })
