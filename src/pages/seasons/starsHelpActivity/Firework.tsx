import star from '@lobehub/fluent-emoji-3d/assets/2b50.webp'
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, Easing, View } from 'react-native'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'
import { units } from './looks'

const DURATION = 1100
const SIZE = units(240)
const SPARK = 40
const angles = Array.from({ length: 10 }, (_, index) => `${index * 36}deg`)

/** Stars that burst once from the centre of its parent. */
export function Firework() {
  const [burst] = useState(() => new Animated.Value(0))
  const [isOver, setIsOver] = useState(false)
  useEffect(() => {
    const timing = { toValue: 1, duration: DURATION, easing: Easing.out(Easing.quad), useNativeDriver: nativeDriver }
    Animated.timing(burst, timing).start(() => setIsOver(true))
  }, [burst])
  if (isOver) return null

  const translateY = burst.interpolate({ inputRange: [0, 1], outputRange: [0, -scaleSize((SIZE - SPARK) / 2)] })
  const opacity = burst.interpolate({ inputRange: [0, 0.8, 1], outputRange: [1, 1, 0] })
  return (
    <View role="img" aria-label="升级啦" style={s.field}>
      {angles.map((rotate) => (
        <Animated.View key={rotate} style={[s.place, { opacity, transform: [{ rotate }, { translateY }] }]}>
          <Image source={star} style={s.spark} />
        </Animated.View>
      ))}
    </View>
  )
}

const s = sheet({
  field: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    pointerEvents: 'none',
  },
  place: { position: 'absolute' },
  spark: { width: SPARK, height: SPARK },
})
