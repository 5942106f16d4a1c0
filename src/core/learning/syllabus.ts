import { isPlainObject } from 'es-toolkit/predicate'
import type { CourseLesson, VideoObj } from '@/core/api'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'

/** A lesson whose video was read, or could not be. */
export type Lesson = Omit<CourseLesson, 'video_obj'> & { video_obj?: Omit<VideoObj, 'url'> & { url?: VideoObj['url'] } }

/** Lessons of one topic that follow each other. */
export type SyllabusGroup = Pick<Lesson, 'course_name' | 'module_name' | 'course_desc'> & { rcds: Lesson[] }

/** The address that this phone plays: iPhones and some Androids need the file, the others take what stands first. */
export function videoAddress(url: VideoObj['url'] | undefined) {
  if (!Array.isArray(url)) return url
  const needsFile = os === 'ios' || /Redmi|Xiaomi/.test(deviceInfoApp._brand())
  return needsFile ? url.find((one) => one.includes('mp4')) : url[0]
}

function videoOf({ video_obj: record }: CourseLesson): Lesson['video_obj'] {
  if (typeof record !== 'string') return record
  try {
    const video = JSON.parse(record)
    return isPlainObject(video)
      ? { ...(video as VideoObj), url: videoAddress(video.url as VideoObj['url']) }
      : undefined
  } catch {
    return undefined
  }
}

export function syllabusOf(lessons: CourseLesson[] | undefined) {
  const groups: SyllabusGroup[] = []
  for (const record of lessons ?? []) {
    const lesson = { ...record, video_obj: videoOf(record) }
    const { course_name, module_name, course_desc } = lesson
    const last = groups.at(-1)
    if (last?.course_name === course_name) last.rcds.push(lesson)
    else groups.push({ course_name, module_name, course_desc, rcds: [lesson] })
  }
  return groups
}
