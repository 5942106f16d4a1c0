import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTouchPause } from '@/core/ports/touchPause'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'

type Props = { isVisible?: boolean; backgroundColor?: string; onBackdropPress?: () => void; children?: ReactNode }

/**
 * The place of what covers the whole screen. With `accessibilityViewIsModal` an iPhone reads out nothing that lies
 * beneath: `aria-modal` works in a browser only.
 */
export const overScreen: ViewStyle = { position: 'absolute', top: 0, left: 0, zIndex: 99, ...WHOLE_SCREEN }

/** A plain layer inside a screen's own tree; "transparent" leaves a backdrop that can only be tapped. */
export function FullScreenOverlay({
  isVisible = false,
  backgroundColor = '#000000',
  onBackdropPress,
  children,
}: Props) {
  useTouchPause(isVisible)
  if (!isVisible) return null
  return (
    <View accessibilityViewIsModal style={[overScreen, s.centred]}>
      <Pressable style={StyleSheet.absoluteFill} onPress={onBackdropPress} aria-hidden>
        <View style={[StyleSheet.absoluteFill, s.backdrop, { backgroundColor }]} />
      </Pressable>
      {children}
    </View>
  )
}

const s = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  backdrop: { opacity: 0.5 },
})
