/*
 * Covers the device's full width and height with a half-transparent backdrop and centres its
 * children over it.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH } from '@/core/deviceMetrics'

type Props = { isVisible?: boolean; backgroundColor?: string; onBackdropPress?: () => void; children?: ReactNode }

/** A plain layer inside a screen's own tree; "transparent" leaves a backdrop that can only be tapped. */
export function FullScreenOverlay({
  isVisible = false,
  backgroundColor = '#000000',
  onBackdropPress,
  children,
}: Props) {
  // Hidden means unmounted: state inside `children` is lost, and starts afresh at the next
  // showing.
  if (!isVisible) return null
  return (
    <View style={s.layer}>
      <Pressable style={StyleSheet.absoluteFill} onPress={onBackdropPress} aria-hidden>
        <View style={[StyleSheet.absoluteFill, s.backdrop, { backgroundColor }]} />
      </Pressable>
      {children}
    </View>
  )
}

/**
 * The opacity belongs to the backdrop alone. On `layer` it would fade the children too.
 */
const s = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 99,
    width: DEVICE_WIDTH,
    height: DEVICE_REAL_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  backdrop: { opacity: 0.5 },
})
