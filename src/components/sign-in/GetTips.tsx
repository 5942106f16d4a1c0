/*
 * Shows a list of prizes that rises into place, rests and leaves upwards while fading. One
 * animated value drives both position and opacity, and a separate timer tells the caller when to
 * remove the notice. Both start on mounting, so a second notice needs a fresh mount.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet, Text, View } from 'react-native'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

/**
 * The id and name together form a row's key, so two entries must not share both.
 */
type Props = { prizeList: { id?: number; icon: string; name: string; count: number }[]; hideFn: () => void }

/** A notice of prizes just won, which rises over the whole of its parent. The caller removes it on `hideFn`. */
export function GetTips({ prizeList, hideFn }: Props) {
  // 0 below its place, 1 in it, 2 above it.
  const [stage] = useState(() => new Animated.Value(0))
  // Reads the latest `hideFn`, so a caller that passes a new function on each render doesn't
  // restart the motion.
  const hide = useEffectEvent(() => hideFn())

  useEffect(() => {
    const moveTo = (toValue: number, delay: number) =>
      Animated.timing(stage, { toValue, delay, duration: 300, useNativeDriver: nativeDriver })
    // Rises until 300 ms, rests until 1300 ms and is gone by 1600 ms. The timer below fires at
    // 1800 ms, so changing a duration or delay here means checking that number too.
    const motion = Animated.sequence([moveTo(1, 0), moveTo(2, 1000)])
    motion.start()
    const timer = setTimeout(() => hide(), 1800)
    // If the caller removes the notice early, `hideFn` must not be called later.
    return () => {
      motion.stop()
      clearTimeout(timer)
    }
  }, [stage])

  // Each output belongs to stage 0, 1 or 2. Halfway up, at 0.5, the rows are half opaque and 60
  // units below their place.
  const byStage = (...outputRange: number[]) => stage.interpolate({ inputRange: [0, 1, 2], outputRange })
  const translateY = byStage(scaleSize(120), 0, -scaleSize(120))
  return (
    <View role="status" style={[StyleSheet.absoluteFill, s.layer]}>
      <Animated.View style={[s.rows, { opacity: byStage(0, 1, 0), transform: [{ translateY }] }]}>
        {prizeList.map(({ id, icon, name, count }) => (
          <View key={`${id} ${name}`} style={s.row}>
            <View style={s.box}>
              <PrizePicture url={icon} size={80} />
            </View>
            <View style={[s.box, s.words]}>
              <Text style={s.text}>
                获得：{name}×{count}
              </Text>
            </View>
          </View>
        ))}
      </Animated.View>
    </View>
  )
}

const s = sheet({
  layer: { zIndex: 999, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  rows: { gap: 20 },
  row: { flexDirection: 'row', gap: 12 },
  box: {
    justifyContent: 'center',
    padding: 10,
    borderWidth: 4,
    borderRadius: 28,
    borderColor: colors.primary,
    backgroundColor: colors.white,
  },
  words: { flexGrow: 1, maxWidth: 540, paddingHorizontal: 32 },
  text: { fontSize: 32, fontWeight: 'bold', color: colors.text },
})
