import { useRef, useState } from 'react'
import { Animated, type GestureResponderEvent, type NativeScrollEvent } from 'react-native'
import { useStageScale } from '@/platform/stageScale'

/** How far a finger pulls, in layout units, before letting go counts. */
export const PULL_DISTANCE = 60

type Options = {
  isEnabled: boolean
  onPullDown: () => void
  /** Let go at the bottom, far enough or not. */
  onPullUp: (isFarEnough: boolean) => void
  onReachBottom: () => void
}

/** Follows a finger that pulls a list past its top (`pull` above 0) or its bottom (below 0). */
export function useEdgePull({ isEnabled, onPullDown, onPullUp, onReachBottom }: Options) {
  const [pull] = useState(() => new Animated.Value(0))
  const [isPastBottom, setIsPastBottom] = useState(false)
  const sizes = useRef({ offset: 0, content: 0, frame: 0 })
  const touch = useRef({ start: 0, atTop: false, atBottom: false, distance: 0 })
  const scale = useStageScale()
  const fingerOf = ({ nativeEvent }: GestureResponderEvent) =>
    (nativeEvent.touches[0]?.pageY ?? nativeEvent.pageY) / scale
  const isAtBottom = () => sizes.current.offset + sizes.current.frame >= sizes.current.content - 2

  const reset = () => {
    touch.current = { start: 0, atTop: false, atBottom: false, distance: 0 }
    pull.setValue(0)
    setIsPastBottom(false)
  }

  const touchProps = {
    onTouchStart: (event: GestureResponderEvent) => {
      if (!isEnabled) return
      touch.current = { start: fingerOf(event), atTop: sizes.current.offset <= 0, atBottom: isAtBottom(), distance: 0 }
    },
    onTouchMove: (event: GestureResponderEvent) => {
      const { start, atTop, atBottom } = touch.current
      const travel = fingerOf(event) - start
      const distance = (travel > 0 ? atTop : atBottom) ? travel : 0
      touch.current.distance = distance
      pull.setValue(distance)
      setIsPastBottom(distance <= -PULL_DISTANCE)
    },
    onTouchEnd: () => {
      const { distance } = touch.current
      reset()
      if (distance >= PULL_DISTANCE) onPullDown()
      else if (distance < -10) onPullUp(distance <= -PULL_DISTANCE)
    },
    onTouchCancel: reset,
  }

  const listProps = {
    onLayout: ({ nativeEvent }: { nativeEvent: { layout: { height: number } } }) => {
      sizes.current.frame = nativeEvent.layout.height
    },
    onContentSizeChange: (_: number, height: number) => {
      sizes.current.content = height
    },
    onScroll: ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
      const wasAtBottom = isAtBottom()
      sizes.current.offset = nativeEvent.contentOffset.y
      if (!wasAtBottom && isAtBottom()) onReachBottom()
    },
  }

  return { pull, isPastBottom, touchProps, listProps }
}
