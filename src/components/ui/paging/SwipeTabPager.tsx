import { Children, type ComponentType, type ReactElement, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { whenIdle } from '@/core/navigation/whenIdle'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'
import { clipped } from '@/platform/clipped'
import { GestureDetector, useGesture } from '@/platform/gesture'
import { nextToDraw, outOfReach, pageAfterSwipe } from './paging'

export type TitleBarProps = {
  titleList: string[]
  activeIndex: number
  titleWidth?: number
  /** The space at both ends of the bar. */
  verticlePadding?: number
  barColor?: string
  activeColor?: string
  inactiveColor?: string
  onPress: (index: number) => void
}

type Props = Partial<Omit<TitleBarProps, 'titleList' | 'onPress'>> & {
  /** One for each page. */
  titleList: string[]
  children?: ReactElement | ReactElement[]
  /** Called when a swipe or a title press changes the page; the parent must pass it back as `activeIndex`. */
  onActiveChange?: (index: number) => void
  Titlebar?: ComponentType<TitleBarProps>
  /** Horizontal distance, in layout units, at which the pager takes over the gesture. */
  swipeThreshold?: number
  enableSwipe?: boolean
  /** How far a swipe must go to turn the page, in layout units. */
  turnDistance?: number
  /** Slides to a new `activeIndex` instead of jumping: for a title bar outside the pager. */
  slidesToActive?: boolean
}

const soft = Easing.inOut(Easing.ease)

export function SwipeTabPager({
  titleList,
  children,
  activeIndex = 0,
  onActiveChange,
  Titlebar,
  titleWidth = scaleSize(120),
  verticlePadding = scaleSize(30),
  barColor = colors.white,
  activeColor = '#19D69D',
  inactiveColor = colors.textHint,
  swipeThreshold = 10,
  enableSwipe = true,
  turnDistance,
  slidesToActive = false,
}: Props) {
  const pages = Children.toArray(children) as ReactElement[]
  const count = pages.length
  if (count !== titleList.length) throw new Error('标题列表长度与试图不匹配')

  const [shown, setShown] = useState(activeIndex)
  const [drawn, setDrawn] = useState<readonly number[]>([activeIndex])
  const page = useSharedValue(activeIndex)
  const offset = useSharedValue(-activeIndex * DEVICE_WIDTH)
  const touchedAt = useSharedValue(0)
  const start = useSharedValue({ offset: 0, before: 0 })

  const show = (index: number) => {
    setShown(index)
    setDrawn((before) => (before.includes(index) ? before : [...before, index]))
  }

  useLayoutEffect(() => {
    if (activeIndex === shown) return
    show(activeIndex)
    page.set(activeIndex)
    const target = -activeIndex * DEVICE_WIDTH
    offset.set(slidesToActive ? withTiming(target, { duration: 200, easing: Easing.linear }) : target)
  }, [activeIndex])

  // Render the visible page first, then the others one at a time when idle, nearest first.
  useEffect(() => {
    const next = nextToDraw(drawn, shown, count)
    // Wait for idle time so that rendering doesn't make scrolling stutter.
    if (next !== undefined) return whenIdle(() => setDrawn([...drawn, next]), 3000)
  }, [drawn, shown, count])

  const turned = (index: number) => {
    show(index)
    onActiveChange?.(index)
  }

  const Gesture = useGesture()
  const swipe = Gesture.Pan()
    .enabled(enableSwipe)
    .activeOffsetX([-swipeThreshold, swipeThreshold])
    .onBegin(({ absoluteX }) => {
      touchedAt.set(absoluteX)
    })
    .onTouchesDown(({ numberOfTouches }) => {
      // `absoluteX` is the middle of all fingers, also of a thumb that only rests on the glass: don't measure from there.
      if (numberOfTouches > 1) touchedAt.set(Number.NaN)
    })
    .onStart(({ absoluteX, translationX }) => {
      // `translationX` omits the distance moved before the gesture activated, so keep that too.
      start.set({ offset: offset.get(), before: absoluteX - touchedAt.get() - translationX || 0 })
    })
    .onUpdate(({ translationX }) => {
      const { before, offset: from } = start.get()
      offset.set(Math.min(Math.max(from + before + translationX, (1 - count) * DEVICE_WIDTH), 0))
    })
    .onEnd(({ translationX }, isReleased) => {
      const next = pageAfterSwipe(page.get(), start.get().before + translationX, count, turnDistance)
      if (next === page.get()) {
        offset.set(withTiming(-next * DEVICE_WIDTH, { duration: 200, easing: soft }))
        return
      }
      page.set(next)
      offset.set(withTiming(-next * DEVICE_WIDTH, { duration: isReleased ? 200 : 500, easing: Easing.linear }))
      scheduleOnRN(turned, next)
    })

  const row = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }))

  return (
    <View style={s.pager}>
      {Titlebar && (
        <Titlebar
          {...{ titleList, titleWidth, verticlePadding, barColor, activeColor, inactiveColor }}
          activeIndex={shown}
          onPress={(index) => {
            page.set(index)
            offset.set(withTiming(-index * DEVICE_WIDTH, { duration: 400, easing: soft }))
            turned(index)
          }}
        />
      )}
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <Animated.View style={[s.row, { width: count * DEVICE_WIDTH }, row]}>
          {pages.map((content, index) => (
            <View key={content.key} style={s.page} {...(index === shown ? undefined : outOfReach)}>
              {drawn.includes(index) && content}
            </View>
          ))}
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

const s = StyleSheet.create({
  pager: { width: DEVICE_WIDTH, overflow: clipped },
  row: { flexDirection: 'row' },
  page: { width: DEVICE_WIDTH },
})
