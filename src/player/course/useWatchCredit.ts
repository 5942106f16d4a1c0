import { useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import type { RankInfo, VideoFeedback } from '@/core/api'
import { type CourseVideo, getPageChName } from '@/core/navigation'
import { completeTask } from '@/core/user/completeTask'
import { deliver } from '@/core/user/outbox'
import { os } from '@/platform/os'
import { reloadWatched } from '../reloadWatched'
import { isMostlyWatched, percentageOf } from '../watching'
import { countedOn, TOPIC_COURSE } from './rules'

export type WatchedLesson = {
  lesson: CourseVideo
  /** Names the video in the rank reward and in analytics. */
  videoId: string
  courseType?: string
  courseName?: string
  /** Seconds already watched in the embedded player. */
  watchedBefore?: number
}

type ReportOptions = {
  feedbackType?: number
  /** Replaces the course form of the report. */
  byPosition?: { nameId: string | number; percentage: number }
  isTracked?: boolean
}

/** A lesson's watch counter, and what follows from it: tasks and rank points at 80 %, and the watch report. */
export function useWatchCredit(watched: WatchedLesson, duration: number) {
  const { lesson, videoId, courseType, courseName, watchedBefore = 0 } = watched
  const seconds = useRef(watchedBefore)
  const reported = useRef(0)
  const operations = useRef<VideoFeedback['operations']>([])
  const [hasPassed, setHasPassed] = useState(false)
  const [rankInfo, setRankInfo] = useState<RankInfo>()
  const pageName = getPageChName(useRoute().name)

  useEffect(() => {
    if (!hasPassed) return
    completeTask('courseVideoWatchedToo')
    completeTask('courseVideoWatched')
    if (courseType !== TOPIC_COURSE) return
    const reward = { type: 1, course_pack_id: lesson.course_id ?? 0, video_id: videoId } as const
    deliver('rankPoints', reward).then((sent) => {
      if (sent.end === 'granted' && sent.answer.data) setRankInfo(sent.answer.data)
    })
  }, [hasPassed])

  return {
    rankInfo,
    seconds: () => seconds.current,
    hasUnreported: () => seconds.current > reported.current,
    count(rate: number) {
      seconds.current = countedOn(seconds.current, duration, rate, os)
      if (isMostlyWatched(seconds.current, duration)) setHasPassed(true)
    },
    note(event: 10 | 20) {
      operations.current = [...operations.current, { event, op_time: Date.now() }]
    },
    /** Resolves when the first attempt is over; never rejects. */
    async report({ feedbackType = 1, byPosition, isTracked = true }: ReportOptions) {
      const play_duration = seconds.current
      reported.current = play_duration
      const play_percentage = byPosition?.percentage ?? percentageOf(play_duration, duration)
      if (isTracked) {
        sensorsTrack('py_video_PLAY', {
          // The report is due when another screen is already on top.
          page_name: pageName,
          content_id: videoId,
          zsd_name: lesson.name,
          play_percent: play_percentage,
          play_duration,
          course_pack_type: courseType,
          special_name: courseName,
        })
      }
      const subject = byPosition
        ? { name_id: byPosition.nameId }
        : { course_id: lesson.course_id, class_id: lesson.class_id, name_id: lesson._id?.$oid ?? videoId }
      const { end } = await deliver('videoWatched', {
        ...subject,
        feedback_type: feedbackType,
        play_duration,
        play_percentage,
        operations: operations.current,
      })
      // The screen beneath has reloaded when it came back, which may have been too early.
      if (end === 'granted') reloadWatched()
    },
  }
}
