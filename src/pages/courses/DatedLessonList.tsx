/*
 * Renders the syllabus groups in one ScrollView, each as a heading from the caller followed by its
 * LessonRows. Rows report their position on layout, and `place` turns the current day's position
 * into a scroll offset. `today` only goes into each row's day text, while `currentDay` decides
 * which row is highlighted and scrolled to.
 */
import { Fragment, type ReactNode, useRef } from 'react'
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native'
import { scaleSize } from '@/core/style/scaling'
import type { Lesson, LessonGroup } from './catalogue'
import { LessonRow } from './LessonRow'
import { dayText } from './lessonRules'

type Props = {
  syllabusList: LessonGroup[]
  today: string
  currentDay: string
  showsLevel?: boolean
  renderHeading: (group: LessonGroup) => ReactNode
  onSelect: (day: string) => void
  contentStyle: StyleProp<ViewStyle>
}

/** A scrolling syllabus of dated lessons. It opens with the current day's row near its top. */
export function DatedLessonList(props: Props) {
  const { syllabusList, today, currentDay, showsLevel, renderHeading, onSelect, contentStyle } = props
  const list = useRef<ScrollView>(null)
  // Stays 0 when no lesson unlocks on `currentDay`, which leaves the list at its start.
  const currentTop = useRef(0)
  const lastLesson = syllabusList.at(-1)?.rcds.at(-1)

  // Runs for every row's layout but scrolls only for a current row or the last lesson. `top`
  // counts from the start of the scroll content because groups are Fragments; a View around each
  // group would make it relative to that group. If 120 design units scale to 60, a row at 500
  // scrolls to 440 and one at 40 stays at 0.
  const place = (lesson: Lesson, top: number) => {
    const isCurrent = lesson.unlockTime === currentDay
    if (isCurrent) currentTop.current = top
    if (!isCurrent && lesson !== lastLesson) return
    list.current?.scrollTo({ y: Math.max(currentTop.current - scaleSize(120), 0), animated: false })
  }

  return (
    <ScrollView
      ref={list}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      contentContainerStyle={contentStyle}
    >
      {syllabusList.map((group, groupAt) => (
        <Fragment key={groupAt}>
          {renderHeading(group)}
          {group.rcds.map((lesson, at) => (
            <LessonRow
              key={at}
              lesson={lesson}
              day={dayText(lesson, today)}
              isOpen={lesson.is_enable}
              isCurrent={lesson.unlockTime === currentDay}
              hasConnector={at < group.rcds.length - 1}
              showsLevel={showsLevel}
              onPress={() => onSelect(lesson.unlockTime)}
              onLayout={({ nativeEvent }) => place(lesson, nativeEvent.layout.y)}
            />
          ))}
        </Fragment>
      ))}
    </ScrollView>
  )
}
