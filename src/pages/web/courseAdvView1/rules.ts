import type { CourseCatalogue, FormalPack, VideoObj } from '@/core/api'
import { urlEncode } from '@/core/api/resources'
import { packIn, videoAddress } from '@/core/learning/syllabus'

export const source = { 来源: '正式课落地页' }

/** The course on offer: its pack's fields, plus the field names that checkout and the course pages expect. */
type Course = Partial<FormalPack> & {
  course_id: number
  course_pack_id: number
  class_id: number
  course_name: string
  student_id?: string | number
  is_join?: boolean
}

/** Placeholder until the response arrives. */
export const noCourse: Course = { course_id: -1, course_pack_id: -1, class_id: -1, course_name: '', landing_url: '' }

export function courseIn(answer: CourseCatalogue): Course | undefined {
  const pack = packIn(answer)
  return (
    pack && {
      ...pack,
      student_id: answer.student_id,
      course_name: pack.course_pack_name,
      course_id: pack.course_pack_id,
      is_join: pack.is_buy,
    }
  )
}

/** Route params for the player; undefined for a lesson without a video. */
export function videoParams(video: Partial<VideoObj> | undefined, { class_id, course_id }: Course) {
  const url = videoAddress(video?.url)
  const kind = { course_pack_type: '正式课', isOfficial: true, isTry: true }
  return url ? { ...video, url: urlEncode(url), class_id, course_id, ...source, ...kind } : undefined
}
