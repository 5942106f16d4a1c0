import fox from '@lobehub/fluent-emoji-3d/assets/1f98a.webp'
import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'
import preload from '@/pages/assets/homepage/preload.svg'
import { Looping } from '@/platform/looping'

const pulse: [number, number][] = [
  [0, 0.2],
  [0.5, 0.5],
  [1, 0.2],
]

/** Shown until the app is ready. */
export const PreloadPlaceholder = () => (
  <Looping property="opacity" frames={pulse} duration={3000} style={[WHOLE_SCREEN, s.centred]}>
    <Image source={preload} contentFit="cover" style={StyleSheet.absoluteFill} />
    <Image source={fox} style={s.fox} />
  </Looping>
)

const s = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  // Relative width, because the picture is twice as large on tablets.
  fox: { width: '34%', aspectRatio: 1 },
})
