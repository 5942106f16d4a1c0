/*
 * Loads the trial course and turns the selected lesson into what the page shows and does. The
 * params lead to a pack id, the id to a catalogue, and its lessons to useDatedCourse, whose result
 * is passed on together with the guide and ready-made props for the player and the practice card.
 */
import { sensorsTrack } from '@/analytics/sensors'
import { courseCatalogueApi, courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, type ParamsOf } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import type { CourseVideoPosterProps } from '@/player/course/CourseVideoPoster'
import { readTrialCatalogue } from '../catalogue'
import { playerParams, practiceParams } from '../lessonRules'
import { useDatedCourse } from '../useDatedCourse'
import { closedText } from './rules'
import { useGuide } from './useGuide'

const KIND = '体验课'

type Params = ParamsOf<'advanceClass'>

/** Loads the pack that the params name; without any id, the trial course on offer. */
function useTrialCatalogue({ course_id, class_id }: Params) {
  // One id of either kind is enough to skip the entrance request.
  const needsEntrance = !course_id && !class_id
  const entrance = useRequest([courseEntranceApi.getClass], () => courseEntranceApi.getClass(), {
    enabled: needsEntrance,
  })
  const packId = numberOf(needsEntrance ? entrance.data?.course_id : course_id, -1)
  const catalogue = useRequest(
    [courseCatalogueApi.getCourseCatalogue, packId],
    async () => readTrialCatalogue(await courseCatalogueApi.getCourseCatalogue({ course_pack_id: packId })),
    { onFocus: true, enabled: packId > 0 },
  )
  // The catalogue's class wins over the entrance's, and that over the one in the params.
  const classId = catalogue.data?.course.class_id ?? entrance.data?.class_id ?? class_id
  // Until there is a pack id, the page follows the entrance request's state. Its data is blanked
  // because it is an entrance answer, not the catalogue that callers read lessons from.
  return {
    request: packId > 0 ? catalogue : { ...entrance, data: undefined },
    ids: { course_id: packId, class_id: numberOf(classId, -1) },
  }
}

export function useTrialCourse(params: Params) {
  const { request, ids } = useTrialCatalogue(params)
  const { course, lessons = [] } = request.data ?? {}
  const isJoined = Boolean(course?.is_join)
  const { 来源, 入口类型 } = params
  const dated = useDatedCourse({ kind: KIND, packId: ids.course_id, isBought: isJoined, lessons, 来源, 入口类型 })
  const { lesson, isStarted, isOpen, packLabel, trackClick } = dated
  const guide = useGuide(params.hasGuide === true && !isJoined)

  const trackLeaving = (button: string, target_page: string) =>
    sensorsTrack('py_CLICK', {
      btn_name: `体验课详情页_${button}`,
      course_pack_id: packLabel,
      special_name: lesson.course_name,
      target_page,
    })

  // Ending the guide first keeps it from showing again when the parent comes back from the landing
  // page. An empty landing_url in the params falls back to the course's own.
  const signUp = () => {
    dated.trackSignUp()
    trackLeaving('解锁体验课', '体验课支付页')
    guide.end()
    navigate('courseAdvView', { 来源: '课程大纲页', webUrl: params.landing_url || course?.landing_url })
  }

  // A closed lesson sends a parent who hasn't joined to sign-up; for one who has joined, the press
  // does nothing.
  const ifOpen = (action: () => void) => () => {
    if (isOpen) action()
    else if (!isJoined) signUp()
  }
  const lockedText = closedText(lesson, { isStarted, isJoined })

  const player: CourseVideoPosterProps = {
    course_type: KIND,
    course_name: lesson.course_name,
    videos: { ...lesson.video_obj, ...ids },
    classStart: isStarted,
    is_enable: lesson.is_enable,
    btnText: isOpen ? '点击播放' : lockedText,
    goPlay: ifOpen(() => {
      // This moves the guide only from step 2 to 3. A later press finds another step and changes
      // nothing.
      guide.advance(2)
      trackClick('播放视频')
    }),
    isFullScreenChange: (_, watched) =>
      navigate('newVideoBox', {
        ...playerParams(lesson, ids),
        course_name: lesson.course_name,
        course_pack_type: KIND,
        来源: '培优课程列表页',
        isToFull: true,
        validTime: watched || 0,
      }),
  }

  const practise = ifOpen(() => {
    guide.advance(3)
    trackClick('去练习')
    trackLeaving('做练习', '培优答题页')
    navigate('webContentVideo', { ...practiceParams(lesson, ids), course_pack_type: KIND, isOfficial: false })
  })

  const practice = { lesson, isOpen, closedText: lockedText, onPress: practise }
  return { ...dated, request, isJoined, guide, player, practice, signUp }
}
