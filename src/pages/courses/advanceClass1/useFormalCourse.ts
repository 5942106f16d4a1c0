/*
 * Loads a formal course by its pack id and adds playing, practising and enrolling to what
 * useDatedCourse returns. The actions send their analytics before they navigate, and they read the
 * selected lesson of the current render.
 */
import { useState } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, type ParamsOf } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import { readPackCatalogue } from '../catalogue'
import { playerParams, practiceParams } from '../lessonRules'
import { useDatedCourse } from '../useDatedCourse'

const KIND = '正式课'

export function useFormalCourse(params: ParamsOf<'advanceClass1'>) {
  const packId = numberOf(params.course_pack_id, -1)
  // Without a positive pack id no request is sent, and lessons stays an empty array.
  const request = useRequest(
    [courseEntranceApi.getOfficialCatalogue, packId],
    async () => readPackCatalogue(await courseEntranceApi.getOfficialCatalogue({ course_pack_id: packId })),
    { onFocus: true, enabled: packId > 0 },
  )
  const { pack, lessons = [] } = request.data ?? {}
  // The fallback also replaces a class id of 0, so the players get either a usable number or -1.
  const ids = { course_id: packId, class_id: numberOf(pack?.class_id) || -1 }

  // After a video, analytics names the player as the place that the user comes from.
  const [hasPlayed, setHasPlayed] = useState(false)
  const origin = { 来源: hasPlayed ? '视频播放页' : params.来源, 入口类型: params.入口类型 }
  const dated = useDatedCourse({ kind: KIND, packId, isBought: Boolean(pack?.is_buy), lessons, ...origin })
  const { lesson, isOpen, packLabel, trackClick } = dated
  const trackLeaving = (button: string, target_page: string) =>
    sensorsTrack('py_CLICK', {
      btn_name: `正式课详情页_${button}`,
      special_name: lesson.course_name,
      zsd_name: lesson.video_obj.name,
      course_pack_id: packLabel,
      target_page,
    })

  const kind = { course_pack_type: KIND, isOfficial: true }
  return {
    request,
    ...dated,
    // Playing needs a video address as well as an open lesson. setHasPlayed takes effect at the
    // next render, so the events of the first play still carry the origin from the params.
    play() {
      if (!isOpen || !lesson.video_obj.url) return
      trackClick('播放视频')
      trackLeaving('播放视频', '视频播放页')
      setHasPlayed(true)
      navigate('newVideoBox', { ...playerParams(lesson, ids), ...kind, 来源: '培优课程列表页' })
    },
    practise() {
      if (!isOpen) return
      trackClick('去练习')
      trackLeaving('做练习', '培优答题页')
      navigate('webContentVideo', { ...practiceParams(lesson, ids), ...kind })
    },
    // Unlike the two actions above, this one doesn't depend on the lesson being open.
    enrol() {
      dated.trackSignUp()
      navigate('courseAdvView', { 来源: '课程大纲页', webUrl: pack?.landing_url })
    },
  }
}
