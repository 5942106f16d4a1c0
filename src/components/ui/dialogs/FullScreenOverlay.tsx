import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { useDialogBackKey } from '@/components/hooks/useDialogBackKey'
import { useTouchPause } from '@/core/ports/touchPause'
import { WHOLE_SCREEN } from '@/core/style/deviceMetrics'

type Props = { isVisible?: boolean; backgroundColor?: string; onBackdropPress?: () => void; children?: ReactNode }

/**
 * Positions a full-screen layer. Add `accessibilityViewIsModal` to hide what is beneath from VoiceOver: `aria-modal`
 * only works in browsers.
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
  useDialogBackKey(isVisible, onBackdropPress)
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
