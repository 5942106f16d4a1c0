/*
 * Keeps a pop-up drawn until its exit animation has ended. `isVisible` is what the parent wants
 * and `isShown` what is drawn; one effect leads from the first to the second, and moves the
 * content's offset and the backdrop's opacity along. The result is drawn through `Overlay`, not at
 * the parent's own place in the tree.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { DEVICE_REAL_HEIGHT } from '@/core/deviceMetrics'
import { nativeDriver } from '@/platform/nativeDriver'
import { overScreen } from './FullScreenOverlay'
import { Overlay } from './Overlay'

/** "fideTop" comes up from the bottom edge, "fideBottom" down from the top. Leaving goes back the way it came. */
type Entrance = 'fideTop' | 'fideBottom'

type Props = {
  isVisible?: boolean
  animateIn?: Entrance
  /**
   * Only whether it is set counts: the exit travels to `start`, which comes from `animateIn`.
   * Without `animateIn` the pop-up fades where it stands.
   */
  animateOut?: Entrance
  backgroundOpacity?: number
  onBackdropPress?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * A positive offset lies further down: on a screen 800 high, "fideTop" starts at 800 and
 * "fideBottom" at -800, both just out of sight.
 */
const startOf = (entrance?: Entrance) =>
  entrance === 'fideTop' ? DEVICE_REAL_HEIGHT : entrance === 'fideBottom' ? -DEVICE_REAL_HEIGHT : 0

const spring = (value: Animated.Value, toValue: number) =>
  Animated.spring(value, { toValue, friction: 9, useNativeDriver: nativeDriver })

/** The frame of nearly every pop-up: its parent opens and closes it, also after a tap on the backdrop. */
export function ModalFrame({
  isVisible = false,
  animateIn,
  animateOut,
  backgroundOpacity,
  onBackdropPress,
  style,
  children,
}: Props) {
  const [isShown, setIsShown] = useState(false)
  const [{ fullOpacity, start, opacity, offset }] = useState(() => {
    // Zero counts as not given: it becomes 0.7 too.
    const full = backgroundOpacity || 0.7
    return {
      fullOpacity: full,
      start: startOf(animateIn),
      opacity: new Animated.Value(animateIn ? 0 : full),
      offset: new Animated.Value(startOf(animateIn)),
    }
  })

  // `isShown` is read but is no dependency: listed, it would start the entrance a second time as
  // soon as it turns true.
  useEffect(() => {
    if (isVisible) {
      setIsShown(true)
      if (animateIn) {
        Animated.parallel([spring(offset, 0), spring(opacity, fullOpacity)]).start()
      } else {
        offset.setValue(0)
        opacity.setValue(fullOpacity)
      }
    } else if (animateOut && isShown) {
      // Opened again before it was gone, it stays: the entrance has stopped these springs.
      Animated.parallel([spring(offset, start), spring(opacity, 0)]).start(
        ({ finished }) => finished && setIsShown(false),
      )
    } else {
      setIsShown(false)
    }
  }, [isVisible, animateIn, animateOut, opacity, offset, start, fullOpacity])

  if (!isShown) return null
  // The children lie in the inner, absolutely filled view, which the outer view's alignment
  // doesn't reach. So the alignment is taken out of `style` and set there again.
  const { alignItems = 'center', justifyContent = 'center' } = StyleSheet.flatten(style) ?? {}
  return (
    <Overlay>
      <Animated.View style={[overScreen, style]}>
        <Animated.View style={[StyleSheet.absoluteFill, s.backdrop, { opacity }]} />
        <Animated.View
          role="dialog"
          aria-modal
          style={[StyleSheet.absoluteFill, { alignItems, justifyContent, transform: [{ translateY: offset }] }]}
        >
          <Pressable style={StyleSheet.absoluteFill} onPress={onBackdropPress} aria-hidden />
          {children}
        </Animated.View>
      </Animated.View>
    </Overlay>
  )
}

const s = StyleSheet.create({ backdrop: { backgroundColor: '#000000' } })
