/*
 * Joins the date, the lesson selection and the analytics of a dated course page into one object
 * for that page. Today's label picks the first index, acts as the day that lets the selection
 * restart, and decides which day's completion the leave event reports. The event fields follow the
 * selected lesson, so they are rebuilt on each render.
 */
import { track } from '@/analytics/events'
import { useZhugeEnterPage, useZhugeOutPage } from '@/analytics/pageHooks'
import { useToday } from '@/core/api/freshness'
import type { ParamsOf } from '@/core/navigation'
import { dayLabel, type Lesson } from './catalogue'
import { completionOn, hasStarted, indexOfDay } from './lessonRules'
import { useCourseVisit } from './useCourseVisit'
import { useSelectedLesson } from './useSelectedLesson'

type Course = Pick<ParamsOf<'advanceClass'>, '来源' | '入口类型'> & {
  kind: '体验课' | '正式课'
  packId: number
  isBought: boolean
  lessons: Lesson[]
}

const lessonNames = ({ module_name, course_name, video_obj }: Lesson) => ({
  模块名称: module_name,
  课程名称: course_name,
  知识点名称: video_obj.name,
})

/** What the trial and formal course pages share: the selected day, today's at first, and the page's analytics. */
export function useDatedCourse({ kind, packId, isBought, lessons, 来源, 入口类型 }: Course) {
  const today = dayLabel(useToday())
  const { index, lesson, select } = useSelectedLesson(lessons, indexOfDay(lessons, today), today)
  const isStarted = hasStarted(lessons)

  const packLabel = `${kind}${packId}`
  const about = { ...lessonNames(lesson), 课包: packLabel, 来源, 入口类型, 购买状态: isBought ? '已购' : '未购' }
  useZhugeEnterPage('课程详情页_进入页面', about)
  useZhugeOutPage('课程详情页_离开页面', { ...about, 当日学习完成情况: completionOn(lessons, today) })
  useCourseVisit(kind, packId)
  // The names of `pressed` are spread after `about` and replace those of the selected lesson.
  const trackClick = (按钮名称: string, pressed?: Lesson) =>
    track('课程详情页_功能点击', { ...about, ...(pressed && lessonNames(pressed)), 按钮名称 })

  return {
    lessons,
    today,
    index,
    lesson,
    select,
    isStarted,
    isOpen: isStarted && Boolean(lesson.is_enable),
    packLabel,
    trackClick,
    trackSignUp() {
      trackClick('进入落地页')
      track('课程包_报名', { 课包: packLabel })
    },
    /** Selects the lesson at `at`, or else the first one of that day. */
    scheduleChange(day: string, at?: number) {
      // `??` rather than `||` lets an `at` of 0 select the first lesson.
      const next = at ?? indexOfDay(lessons, day)
      select(next)
      // The new lesson is passed along because `about` still describes the earlier one until the
      // next render.
      trackClick('切换日期', lessons[next])
    },
  }
}
