import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Moving } from '@/platform/moving'

export type DotProps = {
  /** The top of the dots' row. */
  indicatorPosition?: number
  indicatorWidth?: number
  activeIndicatorWidth?: number
  indicatorHeight?: number
  indicatorMargin?: number
  indicatorInactiveColor?: string
  indicatorActiveColor?: string
}

const FADE_OUT = 200
const FADE_IN = 300

/** The current dot fades out, and comes back in its new place. */
export function CarouselDots({
  count,
  shown,
  indicatorPosition: top = scaleSize(400),
  indicatorWidth = scaleSize(20),
  activeIndicatorWidth = indicatorWidth,
  indicatorHeight: height = scaleSize(20),
  indicatorMargin: margin = scaleSize(8),
  indicatorInactiveColor = '#E6E6E6',
  indicatorActiveColor = '#2291F8',
}: DotProps & { count: number; shown: number }) {
  const width = Math.round(indicatorWidth)
  const activeWidth = Math.round(activeIndicatorWidth)
  const [place, setPlace] = useState(shown)
  const isThere = place === shown
  useEffect(() => {
    if (isThere) return
    const move = setTimeout(() => setPlace(shown), FADE_OUT)
    return () => clearTimeout(move)
  }, [isThere, shown])

  const dot = { height, margin, borderRadius: width }
  return (
    <View style={[s.layer, { top }]} aria-hidden>
      <View style={s.row}>
        {Array.from({ length: count }, (_, index) => (
          <View
            key={index}
            style={[dot, { width: index === place ? activeWidth : width, backgroundColor: indicatorInactiveColor }]}
          />
        ))}
        <Moving
          property="opacity"
          value={isThere ? 1 : 0}
          duration={isThere ? FADE_IN : FADE_OUT}
          style={[
            dot,
            s.current,
            { left: place * (2 * margin + width), width: activeWidth, backgroundColor: indicatorActiveColor },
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
