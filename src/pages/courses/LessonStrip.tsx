/*
 * Lays the lessons out as tabs in a horizontal ScrollView and scrolls so that the selected one's
 * centre rests at `restingX`. Each tab's layout records its centre; once all are known, the strip
 * jumps to the selection without animation. From then on an effect follows changes of selection or
 * focus with an animated scroll.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { type LayoutRectangle, Pressable, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { whenIdle } from '@/core/navigation/whenIdle'
import { scaleSize } from '@/core/style/scaling'
import type { Lesson } from './catalogue'

type Props = {
  lessons: Lesson[]
  selected: number
  onSelect: (index: number) => void
  renderLesson: (lesson: Lesson, index: number) => ReactNode
  /** The strip scrolls back to the selected lesson whenever this turns true. */
  isFocused?: boolean
  /** Where the selected lesson's centre comes to rest, in design units. */
  restingX?: number
  contentStyle: StyleProp<ViewStyle>
}

/** A horizontal row of a course's lessons that keeps the selected one in view. */
export function LessonStrip(props: Props) {
  const { lessons, selected, onSelect, renderLesson, isFocused = true, restingX = 341, contentStyle } = props
  const strip = useRef<ScrollView>(null)
  const centres = useRef(new Map<number, number>())
  const [isPlaced, setIsPlaced] = useState(false)

  // An unmeasured lesson counts as centre 0 and so scrolls to the start. If `restingX` scales to
  // 300, a centre at 900 gives x = 600, while one at 200 is held at 0.
  const scrollTo = (index: number, animated: boolean) =>
    strip.current?.scrollTo({ x: Math.max((centres.current.get(index) ?? 0) - scaleSize(restingX), 0), animated })

  const record = (index: number, { x, width }: LayoutRectangle) => {
    centres.current.set(index, x + width / 2)
    // Waits until every lesson has a centre, since the layouts arrive one by one. Once placed,
    // later layouts only update the map and don't move the strip.
    if (isPlaced || centres.current.size < lessons.length) return
    scrollTo(selected, false)
    setIsPlaced(true)
  }

  // As an effect event this reads the newest `selected` when the idle callback runs, without being
  // a dependency of the effect.
  const follow = useEffectEvent(() => scrollTo(selected, true))
  useEffect(() => {
    if (isPlaced && isFocused) return whenIdle(() => follow())
  }, [selected, isPlaced, isFocused])

  const press = (index: number) => {
    // Scrolls at once, ahead of the effect, which waits for idle and for the parent to pass the
    // new `selected`.
    scrollTo(index, true)
    onSelect(index)
  }

  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={s.strip}
      contentContainerStyle={contentStyle}
    >
      {lessons.map((lesson, index) => (
        <Pressable
          key={index}
          role="tab"
          aria-selected={index === selected}
          onPress={() => press(index)}
          onLayout={({ nativeEvent }) => record(index, nativeEvent.layout)}
        >
          {renderLesson(lesson, index)}
        </Pressable>
      ))}
    </ScrollView>
  )
}

const s = StyleSheet.create({ strip: { flexGrow: 0, flexShrink: 0 } })
