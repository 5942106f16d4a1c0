import { useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

type Props = {
  count: number
  shown: number
  top: number
  width: number
  activeWidth: number
  height: number
  margin: number
  color: string
  activeColor: string
}

/** The current dot fades out, and comes back in its new place. */
export function CarouselDots({ count, shown, top, width, activeWidth, height, margin, color, activeColor }: Props) {
  const [place, setPlace] = useState(shown)
  const [opacity] = useState(() => new Animated.Value(1))

  useEffect(() => {
    const isThere = place === shown
    const [toValue, duration] = isThere ? [1, 300] : [0, 200]
    Animated.timing(opacity, { toValue, duration, useNativeDriver: nativeDriver }).start(
      ({ finished }) => finished && setPlace(shown),
    )
  }, [place, shown, opacity])

  const dot = { height, margin, borderRadius: width }
  return (
    <View style={[s.layer, { top }]} aria-hidden>
      <View style={s.row}>
        {Array.from({ length: count }, (_, index) => (
          <View key={index} style={[dot, { width: index === place ? activeWidth : width, backgroundColor: color }]} />
        ))}
        <Animated.View
          style={[
            dot,
            s.current,
            { left: place * (2 * margin + width), width: activeWidth, backgroundColor: activeColor, opacity },
          ]}
        />
      </View>
    </View>
  )
}

const s = sheet({
  layer: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  row: { flexDirection: 'row' },
  current: { position: 'absolute', top: 0 },
})
