import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import type { CourseCatalogue, CourseLesson, FormalPack, VideoObj } from '@/core/api'
import { listOf, parseJson } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'

type Topic = Pick<CourseLesson, 'course_name' | 'module_name' | 'course_desc'>

/** Consecutive lessons of one topic. */
export type SyllabusGroup<Lesson> = Topic & { rcds: Lesson[] }

/** The pack of a formal or topic catalogue response; undefined when its list is empty. */
export const packIn = (response: CourseCatalogue): FormalPack | undefined =>
  'course_packs' in response ? listOf(response.course_packs)[0] : response

const isAddress = (url: unknown): url is string => typeof url === 'string' && url.trim() !== ''

/** The address that this phone plays. iPhones and some Androids prefer the mp4 file; the others take the first. */
export function videoAddress(url: VideoObj['url'] | undefined) {
  const addresses = [url].flat().filter(isAddress)
  const prefersFile = os === 'ios' || /Redmi|Xiaomi/.test(deviceInfoApp._brand())
  return (prefersFile && addresses.find((one) => one.includes('mp4'))) || addresses[0]
}

/** A lesson's video record; undefined when it is missing or unreadable. */
export function videoOf({ video_obj: record }: CourseLesson): Partial<VideoObj> | undefined {
  if (typeof record !== 'string') return record ?? undefined
  const video = parseJson<Partial<VideoObj>>(record)
  return isPlainObject(video) ? { ...video, url: videoAddress(video.url) } : undefined
}

export function groupLessons<Lesson extends Topic>(lessons: Lesson[]) {
  const groups: SyllabusGroup<Lesson>[] = []
  for (const lesson of lessons) {
    const { course_name, module_name, course_desc } = lesson
    const last = groups.at(-1)
    if (last && last.course_name === course_name) last.rcds.push(lesson)
    else groups.push({ course_name, module_name, course_desc, rcds: [lesson] })
  }
  return groups
}

/** The syllabus with unsigned video addresses, as a landing page gets it. */
export const syllabusOf = (lessons: CourseLesson[] | undefined) =>
  groupLessons(listOf(lessons).map((lesson) => ({ ...lesson, video_obj: videoOf(lesson) })))
