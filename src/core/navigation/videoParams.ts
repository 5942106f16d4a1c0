import type { VideoObj } from '../api/courses'
import type { VideoInfo } from '../api/videos'

export type VideoContentParams = {
  videoname: string
  videourl: string
  /** The first is the knowledge point to practise. Sync learning passes the video's name instead. */
  zsd_names: string[] | string
  videonumber: string | number
  videoCurrentInfo: Partial<Omit<VideoInfo, 'videonumber' | 'zsd_names'>> & {
    videonumber: string | number
    zsd_names?: string[] | string
  }
  sourcePage: string
  /** Empty where the video belongs to no unit. */
  unitid?: number | string
  zsdIdx?: number
  hiddenGoPracticeBtn?: boolean
  /** "syncLearn" selects the sync watch report. */
  type?: string
  /** Where to resume, in seconds. */
  currentTime?: number | string
  partName?: string
  partNumber?: string | number
}

/** A lesson's video with its one signed address; a lesson without an address can't play. */
export type CourseVideo = Partial<Omit<VideoObj, 'url'>> & {
  url?: string
  course_id?: number
  class_id?: number
}

/** The price of a topic course, in yuan and in coins. */
export type SuitInfo = { single_price?: number; coinNum?: number }

/** The rank points on offer for watching a lesson. */
export type RankGameInfo = { points: number; is_received?: boolean }

export type NewVideoBoxParams = CourseVideo & {
  videonumber?: string
  course_name?: string
  /** "体验课", "正式课" or "专题课". */
  course_pack_type?: string
  /** Stops after 30 seconds. */
  isTry?: boolean
  isOfficial?: boolean
  suitInfo?: SuitInfo
  rankGameInfo?: RankGameInfo
  /** Opened from the embedded player: resumes at its position, with `validTime` seconds already watched. */
  isToFull?: boolean
  validTime?: number
  is_new_user_video?: boolean
  /** When set, the watch report sends the position instead of the time watched. */
  name_id?: string | number
  feedback_type?: number
}
