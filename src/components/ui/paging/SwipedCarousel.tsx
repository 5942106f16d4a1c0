import { Children, type ReactElement, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { clipped } from '@/platform/clipped'
import { GestureDetector, useGesture } from '@/platform/gesture'
import { slideView } from '@/platform/slideView'
import { CarouselDots, type DotProps } from './CarouselDots'
import { outOfReach, restingPage, wrapped } from './paging'

export type CarouselProps = DotProps & {
  children?: ReactElement | ReactElement[]
  pageWidth?: number
  firstIdx?: number
  /** Loops when there are two or more pages, and auto-advances if `interval` (ms) is set. */
  autoScrolling?: boolean
  interval?: number
  /** For cards narrower than the row: a swipe glides on over several. */
  needPartScroll?: boolean
  notDot?: boolean
  /** A `width` in this style sets the carousel's width. */
  scrollStyle?: StyleProp<ViewStyle>
  /** Called with the page where a swipe settled: 1-based when looping, otherwise 0-based. */
  onActiveChange?: (page: number) => void
}

const glide = { duration: 300, easing: Easing.out(Easing.cubic) }
const step = { duration: 500, easing: Easing.inOut(Easing.cubic) }

/** Evaluates the gesture and animation libraries: render it through `LoopCarousel`. */
export function SwipedCarousel({
  children,
  pageWidth = DEVICE_WIDTH,
  firstIdx = 0,
  autoScrolling = false,
  interval = 0,
  needPartScroll = false,
  notDot = false,
  scrollStyle,
  onActiveChange,
  ...dots
}: CarouselProps) {
  const pages = Children.toArray(children) as ReactElement[]
  const count = pages.length
  const isLoop = autoScrolling && count > 1

  // When looping, the index runs past the last page, so that the row always animates the short way.
  const [current, setCurrent] = useState(firstIdx)
  const [isMoving, setIsMoving] = useState(false)
  const position = useSharedValue(firstIdx)
  const start = useSharedValue({ time: 0, position: firstIdx })
  const shown = isLoop ? wrapped(current, count) : current
  const rowView = useRef<View>(null)

  useLayoutEffect(() => {
    position.set(firstIdx)
    setCurrent(firstIdx)
    setIsMoving(false)
  }, [count, firstIdx, pageWidth, position])

  useEffect(() => {
    if (!isLoop || !interval || isMoving) return
    const next = setTimeout(() => {
      slideView?.(rowView.current, -shown * pageWidth, -(shown + 1) * pageWidth, step.duration)
      position.set(slideView ? current + 1 : withTiming(current + 1, step))
      setCurrent(current + 1)
    }, interval)
    return () => clearTimeout(next)
  }, [isLoop, interval, isMoving, current, position])

  const rest = (page: number) => {
    setCurrent(page)
    setIsMoving(false)
    onActiveChange?.(isLoop ? wrapped(page, count) + 1 : page)
  }

  const inRow = (page: number) => {
    'worklet'
    return isLoop ? page : Math.min(Math.max(page, 0), count - 1)
  }

  const Gesture = useGesture()
  const swipe = Gesture.Pan()
    .enabled(count > 1)
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(() => {
      start.set({ time: Date.now(), position: position.get() })
      // Cancel the running animation at its current position.
      position.set(position.get())
      scheduleOnRN(setIsMoving, true)
    })
    .onUpdate(({ translationX }) => {
      position.set(inRow(start.get().position - translationX / pageWidth))
    })
    .onEnd(({ velocityX, translationX }) => {
      const seconds = Math.max(Date.now() - start.get().time, 50) / 1000
      const page = inRow(
        restingPage({
          from: start.get().position,
          to: position.get(),
          // Browsers report zero velocity for a very quick flick.
          speed: -(velocityX || translationX / seconds) / pageWidth,
          most: needPartScroll ? count : 1,
        }),
      )
      position.set(
        withTiming(page, glide, (isAtRest) => {
          if (isAtRest) scheduleOnRN(rest, page)
        }),
      )
    })

  const row = useAnimatedStyle(() => ({
    transform: [{ translateX: -pageWidth * (isLoop ? wrapped(position.get(), count) : position.get()) }],
  }))

  const width = StyleSheet.flatten(scrollStyle)?.width ?? pageWidth
  return (
    <View style={{ width }}>
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View style={[s.frame, scrollStyle]}>
          <Animated.View ref={rowView} style={[s.row, row]}>
            {pages.map((page, index) => (
              <View
                key={page.key}
                style={{ width: pageWidth }}
                {...(needPartScroll || index === shown ? undefined : outOfReach)}
              >
                {page}
              </View>
            ))}
            {isLoop && (
              // A copy of the first page after the last, so that the wrap-around is seamless.
              <View style={{ width: pageWidth }} {...outOfReach}>
                {pages[0]}
              </View>
            )}
          </Animated.View>
        </View>
      </GestureDetector>
      {!notDot && <CarouselDots {...dots} count={count} shown={shown} />}
    </View>
  )
}

const s = StyleSheet.create({
  frame: { overflow: clipped },
  row: { flexDirection: 'row' },
})
