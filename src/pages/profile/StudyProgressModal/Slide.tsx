import { type ReactNode, useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { LEFT_SPACE, RIGHT_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { nativeDriver } from '@/platform/nativeDriver'

const WIDTH = DEVICE_WIDTH - LEFT_SPACE - RIGHT_SPACE

/** Slides between steps laid out side by side. Presses are ignored during the slide. */
export function Slide({ step, children }: { step: number; children: ReactNode[] }) {
  const [offset] = useState(() => new Animated.Value(0))
  const [settled, setSettled] = useState(step)

  useEffect(() => {
    const slide = Animated.timing(offset, {
      toValue: -WIDTH * (step - 1),
      duration: 500,
      useNativeDriver: nativeDriver,
    })
    slide.start(({ finished }) => finished && setSettled(step))
  }, [step, offset])

  return (
    <Animated.View style={[s.row, { transform: [{ translateX: offset }] }]}>
      {children.map((child, index) => {
        const isCurrent = index + 1 === step
        const isStill = settled === step
        return (
          <View
            key={`step ${index + 1}`}
            aria-hidden={!isCurrent}
            style={{
              width: WIDTH,
              opacity: isCurrent || !isStill ? 1 : 0,
              pointerEvents: isCurrent && isStill ? 'auto' : 'none',
            }}
          >
            {child}
          </View>
        )
      })}
    </Animated.View>
  )
}

const s = sheet({ row: { flexGrow: 1, flexDirection: 'row' } })
