import { get, post } from './endpoint'
import type { GradePosition } from './records'

/** A sync video: it explains one knowledge point of the textbook. */
export type VideoInfo = {
  videonumber: string
  videoname: string
  videourl: string
  videocover: string
  zsd_names: string[]
  /** In seconds. */
  duration: number
  /** 1 for members only. */
  vip_level: number
  /** The percentage that the child has watched. */
  progress: number
  /** Number of viewers. */
  vdone: number
}

export type VideoUnit = { unitid: number; unitname: string; v_done: number; videonum: number; videos: VideoInfo[] }

/** `last_watch.videoname` is empty if the child has watched nothing yet. */
export type VideoList = { units: VideoUnit[]; last_watch?: { unitid: number; videoname: string } }

export type RecommendedVideo = {
  id: string
  name: string
  cover: string
  urls: string[]
  structures: unknown[]
  views_num: number
  play_percentage: number
  course_pack_id: number
  course_id: number
  addition?: Record<string, unknown>
}

export type VideoFeedback = {
  /** Both 0 for a sync video. */
  course_id?: number
  class_id?: number
  name_id: string | number
  /** 1 course video, 2 sync video. */
  feedback_type: number
  /** In seconds. */
  play_duration: number
  play_percentage: number
  /** What the viewer did: 10 chose a chapter, 20 moved the slider. */
  operations: { event: 10 | 20; op_time: number }[]
  part_id?: string | number
}

export const getVideoList = get('ai/video_list')<{ data: VideoList }, GradePosition>
export const videoApi = { getVideoList }

export const getRecommendVideos = get('py/course/recommend/videos')<{ videos: RecommendedVideo[] }>
/** `times` are the seconds watched since the last report. */
export const postVideoRecord = (vnum: string | number, times: number) => post('home/video_play')<void>({ vnum, times })
export const pyVideoFeedback = post('py/course/feedback/video')<void, VideoFeedback>

/** Reports the answer to an in-video question. */
export const questionEnd = (
  do_type: number,
  name_id: string | number,
  timuindex: number,
  question_id: string,
  answer_result: number,
  answer_content: string,
  score: number,
  time_elapsed: number,
  param1: string | number,
) =>
  post('aiedu/question/next')<void>({
    do_type,
    name_id,
    timuindex,
    question_id,
    answer_result,
    answer_content,
    score,
    time_elapsed,
    param1: String(param1),
  })
