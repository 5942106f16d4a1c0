import type { CourseCatalogue, CourseLesson, CourseTag, TrialCatalogue, VideoObj } from '@/core/api'
import { urlEncode } from '@/core/api/resources'
import { groupLessons, packIn, type SyllabusGroup, videoAddress, videoOf } from '@/core/learning/syllabus'
import { dateOf } from '@/core/session/serverDay'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { DAY } from '@/core/utils/time'

type LessonVideo = Omit<VideoObj, 'url' | 'tags'> & {
  /** Signed. A lesson without one keeps its place, but can't play. */
  url?: string
  tags: NonNullable<VideoObj['tags']>
}

export type Lesson = Omit<CourseLesson, 'video_obj' | 'tags'> & {
  video_obj: LessonVideo
  tags: CourseTag[]
  /** Its day, as "month.day". */
  unlockTime: string
}

export type LessonGroup = SyllabusGroup<Lesson> & { tags: CourseTag[] }

/** Stands in while there is no lesson to show. */
export const emptyLesson: Lesson = {
  course_name: '',
  course_desc: '',
  module_name: '',
  video_obj: { _id: { $oid: '' }, name: '', time: '', cover: '', tags: [] },
  is_enable: false,
  is_zsd_finish: false,
  is_question_finish: false,
  question_num: 0,
  user_avatars: [],
  tags: [],
  unlockTime: '',
}

/** "1.31" for "2027-01-31"; empty for what is no date. */
export function dayLabel(date: string) {
  const [, month, day] = /^\d+-(\d+)-(\d+)/.exec(date) ?? []
  return day ? `${Number(month)}.${Number(day)}` : ''
}

function studyDayOf({ study_date }: CourseLesson) {
  const label = dayLabel(textOf(study_date))
  if (!label) throw new Error('A lesson of the catalogue has no study date')
  return label
}

const namedTags = <Tag extends CourseTag>(tags?: Tag[]) => listOf(tags).filter(({ name }) => textOf(name))

function readLesson(record: CourseLesson, unlockTime: string, signedAt: number): Lesson {
  const video = videoOf(record)
  const address = videoAddress(video?.url)
  return {
    ...record,
    unlockTime,
    course_name: textOf(record.course_name),
    module_name: textOf(record.module_name),
    course_desc: textOf(record.course_desc),
    question_num: numberOf(record.question_num),
    user_avatars: listOf(record.user_avatars),
    tags: namedTags(record.tags),
    video_obj: {
      ...video,
      _id: { $oid: textOf(video?._id?.$oid) },
      name: textOf(video?.name) || textOf(record.course_name),
      time: textOf(video?.time),
      cover: textOf(video?.cover),
      tags: namedTags(video?.tags),
      url: address && urlEncode(address, signedAt),
    },
  }
}

/** Throws for a response without a lesson list, which fails the load. */
function readLessons(
  records: CourseLesson[] | undefined,
  dayOf: (record: CourseLesson, index: number) => string,
  signedAt: number,
) {
  if (!Array.isArray(records)) throw new Error('The catalogue has no lesson list')
  const lessons = listOf(records).map((record, index) => readLesson(record, dayOf(record, index), signedAt))
  const syllabusList = groupLessons(lessons).map(
    (group): LessonGroup => ({ ...group, tags: group.rcds[0]?.tags ?? [] }),
  )
  return { lessons, syllabusList }
}

/** A trial course's lessons follow each other day by day. `start_time` comes out in ms; 0 when it is unknown. */
export function readTrialCatalogue({ rcds, ...course }: TrialCatalogue, now = Date.now()) {
  const start_time = numberOf(course.start_time) * 1000
  const read = readLessons(rcds, (_, index) => (start_time ? dayLabel(dateOf(start_time + index * DAY)) : ''), now)
  return {
    ...read,
    course: { ...course, start_time, course_pack_name: textOf(course.course_pack_name) },
    isOver: start_time > 0 && now >= start_time + (read.lessons.length - 1) * DAY,
  }
}

/** A formal or topic course. */
export function readPackCatalogue(response: CourseCatalogue, signedAt = Date.now()) {
  const record = packIn(response)
  if (!record) throw new Error('The catalogue has no course pack')
  const read = readLessons(record.rcds, studyDayOf, signedAt)
  const { course_pack_name: course_name, course_pack_id: course_id } = record
  return {
    ...read,
    pack: { ...record, course_name, course_id, rcds: read.lessons },
    student_id: record.student_id ?? response.student_id,
  }
}

export type PackCatalogue = ReturnType<typeof readPackCatalogue>
