import type { CourseTag } from '@/core/api'
import { LESSON_PRACTICE } from '@/core/learning/practiceKinds'
import type { Lesson, LessonGroup } from './catalogue'

/** A trial or formal course has begun once its first lesson is open. */
export const hasStarted = (lessons: Lesson[]) => Boolean(lessons[0]?.is_enable)

export const isDone = (lesson: Lesson) => Boolean(lesson.is_zsd_finish && lesson.is_question_finish)

/** The first lesson of that day, or else the first of all. */
export const indexOfDay = (lessons: Lesson[], day: string) =>
  Math.max(
    lessons.findIndex(({ unlockTime }) => unlockTime === day),
    0,
  )

export const dayText = ({ unlockTime }: Lesson, today: string) => (unlockTime === today ? '今天' : unlockTime)

/** The number of lessons in the first group of the lesson's topic. */
export const groupSizeOf = (syllabus: LessonGroup[], { course_name }: Lesson) =>
  syllabus.find((group) => group.course_name === course_name)?.rcds.length ?? 0

/** "05:30" reads "05分30秒". */
export const lengthText = (time: string) => time && `${time.replace(':', '分')}秒`

/** The completion state of today's lesson, for analytics; undefined on a day without a lesson. */
export function completionOn(lessons: Lesson[], today: string) {
  const lesson = lessons.find(({ unlockTime }) => unlockTime === today)
  if (!lesson) return undefined
  if (isDone(lesson)) return '全完成'
  if (lesson.is_zsd_finish) return '视频'
  return lesson.is_question_finish ? '练习' : '未完成'
}

const tagColors: Partial<Record<number, string>> = { 1: '#FF5252', 2: '#00A2FF' }
export const tagColor = ({ type }: CourseTag) => tagColors[Number(type)] ?? '#7070FF'

/** Seven avatars from the start of the given batch on. A short list repeats. */
export const avatarBatch = (avatars: string[], batch: number) =>
  Array.from({ length: 7 }, (_, place) => avatars[(7 * batch + place) % avatars.length]).filter(
    (avatar) => avatar !== undefined,
  )

type CourseIds = { class_id: number; course_id: number }

/** What the full-screen player needs of a lesson on all three pages. */
export const playerParams = ({ video_obj }: Lesson, ids: CourseIds) => ({
  ...video_obj,
  ...ids,
  videonumber: video_obj._id.$oid,
})

/** What the practice page needs of a lesson on all three pages. */
export const practiceParams = ({ course_name, video_obj }: Lesson, { class_id }: CourseIds) => ({
  special_name: course_name,
  name_id: video_obj._id.$oid,
  class_id,
  do_type: LESSON_PRACTICE,
})
