import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

const STEPS = [1, 2, 3, 4]
const WIDTH = 23

export const ProgressBar = ({ step }: { step: number }) => (
  <View role="progressbar" aria-valuemin={0} aria-valuemax={STEPS.length} aria-valuenow={step} style={s.bar}>
    {STEPS.map((segment) => (
      <View key={segment} style={s.segment}>
        {segment <= step && <Filler />}
      </View>
    ))}
  </View>
)

function Filler() {
  const [offset] = useState(() => new Animated.Value((-DEVICE_WIDTH * WIDTH) / 100))
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: 500, useNativeDriver: nativeDriver }).start()
  }, [offset])
  return <Animated.View style={[s.filler, { transform: [{ translateX: offset }] }]} />
}

const s = sheet({
  bar: { flexDirection: 'row', justifyContent: 'space-evenly' },
  segment: { width: `${WIDTH}%`, height: 12, borderRadius: 6, overflow: 'hidden', backgroundColor: colors.white },
  filler: { height: 12, borderRadius: 6, backgroundColor: colors.primary },
})
