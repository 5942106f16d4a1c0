/*
 * Draws the yellow button at the right edge of the list that takes the user back to the last
 * studied place. Its state runs one way, from wide through sliding to collapsed, and starts afresh
 * only with a new mount.
 */
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import { Image } from 'expo-image'
import { useState } from 'react'
import { Animated, Easing, Pressable, Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { nativeDriver } from '@/platform/nativeDriver'

/** Slides off the edge at its first press, and stays as a small pin. */
export function ContinueButton({ onPress }: { onPress: () => void }) {
  const [state, setState] = useState<'wide' | 'sliding' | 'collapsed'>('wide')
  // The initializer function runs once, so the same animated value survives the renders.
  const [translateX] = useState(() => new Animated.Value(0))
  const isCollapsed = state === 'collapsed'

  // Each press calls onPress, also during the slide and on the pin. The check after it keeps later
  // presses from starting the slide again.
  const press = () => {
    onPress()
    if (state !== 'wide') return
    setState('sliding')
    const slide = { toValue: 80, duration: 600, easing: Easing.linear, useNativeDriver: nativeDriver }
    // The pin replaces the wide button only when the slide has ended. It has no transform, so it
    // sits at the edge itself rather than shifted by 80.
    Animated.timing(translateX, slide).start(() => setState('collapsed'))
  }

  return (
    <Pressable role="button" aria-label="回到上次学习处" onPress={press} style={s.place}>
      {isCollapsed ? (
        <View style={[s.button, s.collapsed, YELLOW]}>
          <Image source={pin} style={s.pin} />
        </View>
      ) : (
        <Animated.View style={[s.button, YELLOW, { transform: [{ translateX }] }]}>
          <Image source={pin} style={s.pin} />
          <Text style={s.text}>继续学习</Text>
        </Animated.View>
      )}
    </Pressable>
  )
}

const YELLOW = gradient('#FFF1A6, #FFC400')

const s = sheet({
  place: { position: 'absolute', top: 8, right: 0, overflow: 'hidden' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: 200,
    height: 70,
    borderTopLeftRadius: 40,
    borderBottomLeftRadius: 40,
  },
  collapsed: { width: 90, height: 80 },
  pin: { width: 48, height: 48 },
  text: { fontSize: 26, fontWeight: 'bold', color: colors.text },
})
