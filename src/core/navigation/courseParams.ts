import type { GuideDoc } from '../api/courses'

/** Routes `advanceClass` (trial course), `advanceClass1` (formal course) and `advanceClass2` (topic course). */
export type AdvanceClassParams = {
  /** The pack of a formal or topic course. */
  course_pack_id?: number
  class_id?: number
  /** For analytics. */
  入口类型?: string

  // Trial course
  /** The trial course's pack. Without it and `class_id`, the page fetches the trial course on offer. */
  course_id?: number
  /** The sign-up page; takes precedence over the catalogue's. */
  landing_url?: string
  hasGuide?: boolean
  guideDoc?: Partial<GuideDoc>

  // Topic course
  /** The lesson to open at. It starts playing at once. */
  currentVideoId?: string
  /** The lesson that a new user may watch for free until `is_new_end_timestamp` (Unix seconds). */
  is_new_user_video?: { name: string }
  is_new_end_timestamp?: number

  // Passed by callers; the screens don't read them.
  course_name?: string
  course_pack_name?: string
  is_join?: boolean
  isOfficial?: boolean
  start_time?: number
}
