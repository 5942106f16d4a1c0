import { useEffect, useEffectEvent, useRef } from 'react'
import { sensorsTrack } from '@/analytics/sensors'
import { courseEntranceApi } from '@/core/api'
import { useFirstOfVisit } from '@/core/api/useFirstOfVisit'
import { useRequest } from '@/core/api/useRequest'
import { navigate, type ParamsOf } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import type { CourseVideoPlayerHandle, CourseVideoPlayerProps } from '@/player/course/CourseVideoPlayer'
import { readPackCatalogue } from '../catalogue'
import { groupSizeOf, playerParams, practiceParams } from '../lessonRules'
import { useCourseVisit } from '../useCourseVisit'
import { useSelectedLesson } from '../useSelectedLesson'
import { indexOfVideo, KIND, suitInfoOf } from './rules'
import { useNewUserLesson } from './useNewUserLesson'
import { useUnlock } from './useUnlock'

export function useTopicCourse(packId: number, params: ParamsOf<'advanceClass2'>) {
  const request = useRequest(
    [courseEntranceApi.getOfficialCatalogue, packId],
    async () => readPackCatalogue(await courseEntranceApi.getOfficialCatalogue({ course_pack_id: packId })),
    { onFocus: true, enabled: packId > 0 },
  )
  const catalogue = request.data
  const { pack, lessons = [], syllabusList = [] } = catalogue ?? {}
  useCourseVisit(KIND, packId, params.来源)

  const offer = useNewUserLesson(params, lessons)
  const firstIndex =
    offer.index >= 0 ? offer.index : indexOfVideo(lessons, params.currentVideoId || pack?.last_learning_video)
  const { index, lesson, select } = useSelectedLesson(lessons, firstIndex)

  // Until the full-screen player has opened once, every visit returns to the new user's lesson.
  const followsOffer = useRef(true)
  const visit = useFirstOfVisit(catalogue)
  const followOffer = useEffectEvent(() => select(offer.index))
  useEffect(() => {
    if (visit && offer.index >= 0 && followsOffer.current) followOffer()
  }, [visit, offer.index])

  const isNewUserLesson = index === offer.index
  const isOpen = Boolean(pack?.is_buy) || isNewUserLesson
  const groupSize = groupSizeOf(syllabusList, lesson)
  const suitInfo = suitInfoOf(pack, groupSize)
  const unlocking = useUnlock({ packId, request, lesson, coinNum: suitInfo.coinNum })
  const ids = { course_id: packId, class_id: numberOf(pack?.class_id) || -1 }

  const playerHandle = useRef<CourseVideoPlayerHandle>(null)
  const changeLesson = (next: number) => {
    if (next === index) return
    playerHandle.current?.feedBakHandler()
    select(next)
  }

  const viewing = { course_name: lesson.course_name, isTry: !isOpen, suitInfo, rankGameInfo: lesson.rewards?.video }
  const player: CourseVideoPlayerProps = {
    ...viewing,
    videos: { ...lesson.video_obj, ...ids },
    course_type: KIND,
    btnText: isOpen ? '进入课堂' : '立即试看',
    classStart: true,
    is_enable: true,
    isHomeIn: Boolean(params.currentVideoId),
    onRef: playerHandle,
    update: request.reload,
    videoBtnHandle: (useCoins) => unlocking.unlock(useCoins),
    goPlay: () => {},
    isFullScreenChange(_, watched) {
      followsOffer.current = false
      navigate('newVideoBox', {
        ...playerParams(lesson, ids),
        ...viewing,
        course_pack_type: KIND,
        来源: '专题课详情页',
        isToFull: true,
        validTime: watched || 0,
        is_new_user_video: isNewUserLesson,
      })
    },
  }

  const practise = () => {
    if (!isOpen) return unlocking.priceUnlock()
    sensorsTrack('py_CLICK', {
      btn_name: '专题详情页_做练习',
      special_name: lesson.course_name,
      zsd_name: lesson.video_obj.name,
      course_pack_id: `${KIND}${packId}`,
    })
    navigate('webContentVideo', {
      ...practiceParams(lesson, ids),
      course_pack_type: KIND,
      course_pack_id: packId,
      is_new_user_video: isNewUserLesson,
    })
  }

  return {
    request,
    index,
    lesson,
    isOpen,
    groupSize,
    suitInfo,
    /** Set while the current lesson is the new user's free one. */
    freeUntil: isNewUserLesson ? offer.deadline : undefined,
    unlocking,
    player,
    changeLesson,
    practise,
  }
}
