import { type ComponentProps, type ReactNode, useEffect, useState } from 'react'
import { Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useDialogBackKey } from '@/components/hooks/useDialogBackKey'
import { useIsInView } from '@/core/navigation/useIsOnTop'
import { useTouchPause } from '@/core/ports/touchPause'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { nativeDriver } from '@/platform/nativeDriver'
import { overScreen } from './FullScreenOverlay'
import { Overlay, useIsCovered } from './Overlay'
import { Sending } from './Sending'

/** "fideTop" comes up from the bottom edge, "fideBottom" down from the top. Leaving goes back the way it came. */
type Entrance = 'fideTop' | 'fideBottom'

type Props = {
  isVisible?: boolean
  animateIn?: Entrance
  animateOut?: Entrance
  backgroundOpacity?: number
  onBackdropPress?: () => void
  /** Closes the pop-up after its content has failed to render; `onBackdropPress` by default. */
  onFail?: () => void
  /** The content fills the screen, so it stays in view below another dialog. */
  isPage?: boolean
  /** Other screens may open it, and it lies above them, too. */
  isOverScreens?: boolean
  /** What the dialog confirms has been sent: until the response, nothing dismisses it. */
  isSending?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The content's translateY before it slides in. */
const startOf = (entrance?: Entrance) =>
  entrance === 'fideTop' ? DEVICE_REAL_HEIGHT : entrance === 'fideBottom' ? -DEVICE_REAL_HEIGHT : 0

/**
 * Base of nearly every modal. Fully controlled: the parent must also close it on a backdrop press. While another screen
 * or tab covers its own, it is hidden: what was typed or is being sent goes on.
 */
export function ModalFrame({
  isVisible: isOpen = false,
  animateIn,
  animateOut,
  backgroundOpacity,
  onBackdropPress,
  onFail = onBackdropPress,
  isPage = false,
  isOverScreens = false,
  isSending = false,
  style,
  children,
}: Props) {
  const isInView = useIsInView() || isOverScreens
  const isVisible = isOpen && isInView
  const dismiss = isSending ? undefined : onBackdropPress
  useTouchPause(isVisible, isSending)
  // Where a page has no way back, the key stays with the screen: on the root tabs it ends the app.
  useDialogBackKey(isOpen && !(isPage && !onBackdropPress), dismiss, isInView)
  const [isShown, setIsShown] = useState(false)
  // `entered` is the entrance animation's progress, from 0 to 1.
  const [{ entered, opacity, translateY }] = useState(() => {
    const entered = new Animated.Value(animateIn ? 0 : 1)
    const from = (away: number, here: number) => entered.interpolate({ inputRange: [0, 1], outputRange: [away, here] })
    return { entered, opacity: from(0, backgroundOpacity || 0.7), translateY: from(startOf(animateIn), 0) }
  })

  useEffect(() => {
    // The high rest threshold ends the spring early, so that a modal that looks closed doesn't block taps.
    const springTo = (toValue: number) =>
      Animated.spring(entered, { toValue, friction: 9, restSpeedThreshold: 0.1, useNativeDriver: nativeDriver })

    if (isOpen) {
      if (!isInView) return
      setIsShown(true)
      if (animateIn) springTo(1).start()
      else entered.setValue(1)
    } else if (animateOut && isShown) {
      // Reopening during the exit interrupts this spring (`finished` is false), so the modal stays mounted.
      springTo(0).start(({ finished }) => finished && setIsShown(false))
    } else {
      setIsShown(false)
    }
  }, [isOpen, isInView, animateIn, animateOut, entered])

  if (!isShown) return null
  const { alignItems = 'center', justifyContent = 'center' } = StyleSheet.flatten(style) ?? {}
  return (
    <Overlay onFail={onFail} isAway={!isInView}>
      <View accessibilityViewIsModal style={[overScreen, style, !isInView && s.away]}>
        <Animated.View style={[StyleSheet.absoluteFill, s.backdrop, { opacity }]} />
        <Content
          isPage={isPage}
          style={[
            StyleSheet.absoluteFill,
            // Ignore presses during the exit animation.
            { alignItems, justifyContent, pointerEvents: isVisible ? 'auto' : 'none', transform: [{ translateY }] },
          ]}
        >
          <Pressable style={StyleSheet.absoluteFill} onPress={dismiss} aria-hidden />
          <Sending value={isSending}>{children}</Sending>
        </Content>
      </View>
    </Overlay>
  )
}

type ContentProps = ComponentProps<typeof Animated.View> & { isPage: boolean }

/** Of several open dialogs only the topmost shows its card and its hint; the others keep their backdrops. */
function Content({ isPage, style, ...props }: ContentProps) {
  const isCovered = useIsCovered() && !isPage
  return <Animated.View role="dialog" aria-modal style={[style, isCovered && s.covered]} {...props} />
}

const s = StyleSheet.create({
  backdrop: { backgroundColor: '#000000' },
  covered: { opacity: 0 },
  away: { display: 'none' },
})
