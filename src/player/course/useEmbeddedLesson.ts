import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import type { RankInfo } from '@/core/api'
import { type SuitInfo, useFocusedEffect } from '@/core/navigation'
import { useOnBackground } from '../useOnBackground'
import type { CourseVideoPosterProps } from './CourseVideoPoster'
import { useCoursePlayback } from './useCoursePlayback'
import { useReportDue } from './useReportDue'

export type CourseVideoPlayerHandle = {
  /** Sends the pending watch report, if there is one. Nothing needs to wait for it. */
  feedBakHandler: () => void
}

export type CourseVideoPlayerProps = CourseVideoPosterProps & {
  /** Plays the first lesson inline as soon as it has loaded. */
  isHomeIn?: boolean
  suitInfo?: SuitInfo
  onRef?: Ref<CourseVideoPlayerHandle>
  /** A rank reward has arrived. */
  update?: () => void
  setIsPlaying?: (isPlaying: boolean) => void
  videoFinished?: (rankInfo?: RankInfo) => void
  /** An unlock button at the trial's end. */
  videoBtnHandle?: (useCoins: boolean) => void
}

export type EmbeddedLessonProps = CourseVideoPlayerProps & {
  startsInline: boolean
  onStarted: () => void
  /** The full-screen player has taken over a lesson that played inline. */
  onHandedOver: () => void
}

export function useEmbeddedLesson({ onRef, ...props }: EmbeddedLessonProps) {
  const { videos, isTry } = props
  const [isInline] = useState(props.startsInline && Boolean(videos.url))
  /** Whether it has played since its last report. */
  const isReportDue = useRef(false)
  const isHandingOver = useRef(false)

  const playback = useCoursePlayback({
    lesson: videos,
    videoId: videos._id?.$oid ?? '',
    courseType: props.course_type,
    courseName: props.course_name,
    isTry,
    isEmbedded: true,
  })
  const { video, credit, isActive, isTrialOver, hasEnded } = playback

  const feedBakHandler = () => {
    if (!isReportDue.current) return
    isReportDue.current = false
    credit.report({ isTracked: video.duration > 0 })
  }
  useImperativeHandle(onRef, () => ({ feedBakHandler }))
  useReportDue(isTrialOver, () => {
    if (isHandingOver.current) props.onHandedOver()
    else feedBakHandler()
  })
  useOnBackground(() => {
    // It stays due: the child may come back and watch on.
    if (isReportDue.current && credit.hasUnreported()) credit.report({ isTracked: false })
  })

  const hasLoaded = video.duration > 0
  useFocusedEffect(() => {
    if (!hasLoaded || !props.startsInline) return
    props.onStarted()
    if (isInline) playback.play()
  }, [hasLoaded, props.startsInline])

  const tellPlaying = useEffectEvent((isPlaying: boolean) => props.setIsPlaying?.(isPlaying))
  useEffect(() => {
    if (!isActive) return
    isHandingOver.current = false
    isReportDue.current = true
    tellPlaying(true)
    return () => tellPlaying(false)
  }, [isActive])

  useEffect(() => {
    if (credit.rankInfo) props.update?.()
  }, [credit.rankInfo])

  useEffect(() => {
    // A copy: by its record, the page tells a second end from the first.
    if (hasEnded) props.videoFinished?.(credit.rankInfo && { ...credit.rankInfo })
  }, [hasEnded])

  return {
    playback,
    isInline,
    handOver() {
      isHandingOver.current = true
      playback.pause()
      props.isFullScreenChange?.(video.playhead.get(), credit.seconds())
    },
  }
}
