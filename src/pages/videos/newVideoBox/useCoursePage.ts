import { useIsFocused } from '@react-navigation/native'
import { useEffectEvent, useState } from 'react'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { sensorsTrack } from '@/analytics/sensors'
import { useBackHandler } from '@/components/hooks/systemBars'
import { useLandscape } from '@/components/hooks/useLandscape'
import { type NewVideoBoxParams, useBack, useFocusedEffect } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { fractionOf, numberOf, textOf } from '@/core/utils/safe'
import { positionPercentage, resumePosition } from '@/player/course/rules'
import { useCoursePlayback } from '@/player/course/useCoursePlayback'
import { useReportDue } from '@/player/course/useReportDue'
import { coursePosition } from '@/player/storedPosition'
import { useOnBackground } from '@/player/useOnBackground'
import { useIsTrial } from './useIsTrial'

export function useCoursePage(params: NewVideoBoxParams) {
  const { name, videonumber, isToFull, name_id } = params
  const id = params._id?.$oid
  const goBack = useBack()
  const [isExitShown, setIsExitShown] = useState(false)
  const isTry = useIsTrial(params)
  const playback = useCoursePlayback({
    lesson: params,
    videoId: textOf(videonumber ?? id),
    courseType: params.course_pack_type,
    courseName: params.course_name,
    isTry,
    watchedBefore: isToFull ? numberOf(params.validTime) : 0,
  })
  const { video, credit, isTrialOver } = playback
  const { playhead, duration } = video

  useLandscape(useIsFocused(), { isViewFull: true })
  useZhugeEnterPage('视频_开始播放', { 视频类型: '培优', 视频名称: name, 视频编号: videonumber })

  const resume = useEffectEvent((stored?: number) => {
    if (stored !== undefined && !playback.hasEnded) playback.seek(resumePosition(stored, duration))
  })
  // Not again after a retry, which goes on where the video broke off.
  useFocusedEffect(() => {
    if (isToFull && id && duration > 0 && playhead.get() === 0) coursePosition.load(id).then(resume)
  }, [duration])

  const report = (isTracked: boolean) => {
    const byPosition = name_id
      ? { nameId: name_id, percentage: positionPercentage(playhead.get(), duration) }
      : undefined
    credit.report({ feedbackType: params.feedback_type || 1, byPosition, isTracked })
  }
  useReportDue(isTrialOver, () => report(true))
  useOnBackground(() => {
    if (!isTrialOver && credit.hasUnreported()) report(false)
  })

  const leave = () => {
    if (params.is_new_user_video) {
      sensorsTrack('video_new_user_PLAY', {
        video_process: Math.ceil(100 * fractionOf(credit.seconds(), duration)),
        video_pack_name: params.course_name,
        video_name: name,
      })
    }
    setIsExitShown(false)
    goBack()
  }
  const pressBack = () => {
    playback.pause()
    if (playback.hasEnded || isTrialOver || video.isLoading) leave()
    else setIsExitShown(true)
  }
  useBackHandler(() => {
    if (playback.questions.open) ToastCustom('答题途中不可返回哦～', 2000)
    else pressBack()
    return true
  })

  return {
    playback,
    isExitShown,
    leave,
    pressBack,
    stay() {
      setIsExitShown(false)
      playback.play()
    },
  }
}
