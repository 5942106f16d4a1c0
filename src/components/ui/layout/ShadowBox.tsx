import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { os } from '@/platform/os'

type Props = {
  shadowColor: string
  shadowOpacity: number
  shadowOffset: { width: number; height: number }
  shadowRadius: number
  radius?: number
  shadowStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The shadow is a layer of its own below the content, so that a caller can shape it. */
export function ShadowBox({ radius = 0, shadowStyle, style, children, ...shadow }: Props) {
  const elevation = shadow.shadowRadius / 2
  return (
    <View style={style}>
      <View style={[s.shadow, shadow, { elevation, borderRadius: radius }, shadowStyle]} />
      <View style={{ elevation: elevation + 1, shadowColor: 'transparent' }}>{children}</View>
    </View>
  )
}

const s = StyleSheet.create({
  shadow: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: '100%',
    height: '100%',
    // iOS renders no shadow for a view without a background.
    ...(os === 'ios' && { backgroundColor: 'rgba(255, 255, 255, 1)' }),
  },
})
