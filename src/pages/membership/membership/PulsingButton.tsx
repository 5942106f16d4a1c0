/*
 * Supplies a gold buy button that gently pulses, along with the hook that drives it. The scale is
 * passed in rather than created per button, so buttons given the same one beat in step.
 */
import { useState } from 'react'
import { Animated, Easing, Text, View } from 'react-native'
import { useFocusedEffect } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { BuyButton } from '../BuyButton'
import { payColors } from '../payColors'

/** A scale that swells from 0.9 to 1 and back once a second, while the screen is on top. */
export function usePulse() {
  // The lazy initialiser creates the animated value once, so a render does not restart the pulse.
  // Phase 0.25 maps to a scale of 0.95.
  const [{ phase, scale }] = useState(() => {
    const phase = new Animated.Value(0)
    return { phase, scale: phase.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.9, 1, 0.9] }) }
  })
  useFocusedEffect(() => {
    const easing = Easing.inOut(Easing.ease)
    // Each round starts again from phase 0; the jump from 1 is invisible, as both ends map to 0.9.
    const pulse = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: 1000, easing, useNativeDriver: nativeDriver }),
    )
    pulse.start()
    return () => pulse.stop()
  }, [phase])
  return scale
}

type Props = { text: string; badge?: string; scale: ReturnType<typeof usePulse>; onPress: () => void }

/**
 * The badge ignores touches, so pressing it still reaches the button beneath.
 */
export const PulsingButton = ({ text, badge, scale, onPress }: Props) => (
  <Animated.View style={[s.box, { transform: [{ scale }] }]}>
    <BuyButton kind="gold" onPress={onPress} style={s.button}>
      {text}
    </BuyButton>
    {badge !== undefined && (
      <View style={s.badge}>
        <Text style={s.badgeText}>{badge}</Text>
      </View>
    )}
  </Animated.View>
)

const s = sheet({
  box: { alignSelf: 'center', width: hd(686, 784.4) },
  button: { height: hd(96, 115.2) },
  badge: {
    position: 'absolute',
    top: -17,
    left: 80,
    paddingHorizontal: 14,
    borderRadius: 18,
    borderBottomLeftRadius: 4,
    backgroundColor: payColors.price,
    pointerEvents: 'none',
  },
  badgeText: { fontSize: 24, lineHeight: 36, fontWeight: 'bold', color: colors.white },
})
