import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, Easing, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

const STEPS = 19

/** A window onto a row of avatars that slides past endlessly. */
export function AvatarTicker({ avatars, isActive }: { avatars: string[]; isActive: boolean }) {
  const [translateX] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isActive) return
    const slide = Animated.loop(
      Animated.sequence([
        Animated.timing(translateX, { toValue: 0, duration: 0, useNativeDriver: nativeDriver }),
        Animated.timing(translateX, {
          toValue: -STEPS * scaleSize(32),
          delay: 500,
          duration: 20_000,
          easing: Easing.linear,
          useNativeDriver: nativeDriver,
        }),
      ]),
    )
    slide.start()
    return slide.stop
  }, [isActive, translateX])

  // 19 faces, then the first five again, so that the jump back can't be seen.
  const row = [...avatars.slice(0, 5), ...avatars.slice(6, 20), ...avatars.slice(0, 5)]
  return (
    <View aria-hidden style={s.window}>
      <Animated.View style={[s.row, { transform: [{ translateX }] }]}>
        {row.map((avatar, at) => (
          <Image key={at} source={avatar} style={s.avatar} />
        ))}
      </Animated.View>
    </View>
  )
}

const s = sheet({
  window: { width: 4 * 32, height: 32, overflow: 'hidden' },
  row: { position: 'absolute', flexDirection: 'row' },
  avatar: { width: 32, height: 32, borderRadius: 16, backgroundColor: colors.primaryPale },
})
