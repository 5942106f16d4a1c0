import { Image } from 'expo-image'
import { StyleSheet, View } from 'react-native'
import type { ThemeBackground } from '@/core/style/theme'

/** Renders a theme's background token behind a page's content. */
export const Backdrop = ({ background }: { background: ThemeBackground }) =>
  background.type === 'img' ? (
    <Image source={background.url} style={[StyleSheet.absoluteFill, background.bgStyle]} />
  ) : (
    <View style={[StyleSheet.absoluteFill, background.style]} />
  )
