import { type ReactNode, useEffect } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { clipped } from '@/platform/clipped'
import { GestureDetector, useGesture } from '@/platform/gesture'

type Props = {
  /** How far the sheet rises, in layout units. The sheet is taller than its frame by the same amount. */
  travel: number
  isUp: boolean
  onRaise: () => void
  children: ReactNode
}

const RAISE_DISTANCE = scaleSize(100)

/** A sheet that can be dragged up. Only its parent lowers it, through `isUp`. */
export function DraggableSheet({ travel, isUp, onRaise, children }: Props) {
  const offset = useSharedValue(isUp ? -travel : 0)
  useEffect(() => {
    offset.set(withTiming(isUp ? -travel : 0, { duration: 200 }))
  }, [isUp, travel, offset])

  const Gesture = useGesture()
  const drag = Gesture.Pan()
    .enabled(!isUp)
    .activeOffsetY(-8)
    .onUpdate(({ translationY }) => offset.set(Math.max(Math.min(translationY, 0), -travel)))
    .onEnd(({ translationY }) => {
      if (translationY < -RAISE_DISTANCE) scheduleOnRN(onRaise)
      else offset.set(withSpring(0))
    })
  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))

  return (
    <View style={s.frame}>
      <GestureDetector gesture={drag}>
        <Animated.View style={[s.sheet, { bottom: -travel }, moved]}>{children}</Animated.View>
      </GestureDetector>
    </View>
  )
}

const s = sheet({
  frame: { flex: 1, overflow: clipped },
  sheet: { position: 'absolute', top: 0, left: SIDE_SPACE, right: SIDE_SPACE },
})
