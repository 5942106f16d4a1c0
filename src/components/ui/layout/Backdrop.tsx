import { Image } from 'expo-image'
import { StyleSheet, View } from 'react-native'
import type { ThemeBackground } from '@/core/style/theme'

/** What lies behind a page's content, as one of the theme's tokens has it. */
export const Backdrop = ({ background }: { background: ThemeBackground }) =>
  background.type === 'img' ? (
    <Image source={background.url} style={[StyleSheet.absoluteFill, background.bgStyle]} />
  ) : (
    <View style={[StyleSheet.absoluteFill, background.style]} />
  )
