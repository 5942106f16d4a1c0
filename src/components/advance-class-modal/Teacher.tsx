import teacher from '@lobehub/fluent-emoji-3d/assets/1f469-200d-1f3eb.webp'
import { Image, type ImageStyle } from 'expo-image'
import { type StyleProp, StyleSheet } from 'react-native'

/** The teacher beside her message, positioned absolutely. */
export const Teacher = ({ style }: { style: StyleProp<ImageStyle> }) => (
  <Image source={teacher} contentFit="contain" style={[s.teacher, style]} />
)

const s = StyleSheet.create({ teacher: { position: 'absolute' } })
