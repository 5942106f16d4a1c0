import { useEffect, useRef, useState } from 'react'
import { track } from '@/analytics/events'
import { useZhugePageTime } from '@/analytics/pageHooks'
import { NOWHERE } from '@/bridge/ownHost'
import { assignment } from '@/bridge/startScript'
import { TitledPage } from '@/bridge/TitledPage'
import { usePage } from '@/bridge/usePage'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { syllabusOf } from '@/core/learning/syllabus'
import { back, navigate, redirect, useParams } from '@/core/navigation'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { BuyExperienceModal } from './BuyExperienceModal'
import { courseIn, noCourse, source, videoParams } from './rules'

/** @public */
export { BuyExperienceModal }

/** Where a parent reads about a formal course, tries a lesson and signs up. */
export default function CourseAdvView1Page() {
  const { course_pack_id: askedId } = useParams('courseAdvView1')
  const isLogin = useAppSelector(selectIsLogin)
  const [course, setCourse] = useState(noCourse)
  const [exposure, setExposure] = useState<unknown>(0)
  const [isTrialOffered, setIsTrialOffered] = useState(false)
  const hasSeenCheckout = useRef(false)

  const { course_id, course_pack_id, landing_url = '' } = course
  const lessons = JSON.stringify(syllabusOf(course.rcds))
  const globals = {
    __isLogin__: String(isLogin),
    __activeName__: 'Tavrindeza【阶段一】',
    __courseList__: lessons,
  }

  const {
    data: found,
    hasFailed,
    reload,
  } = useRequest(
    [courseEntranceApi.getOfficialCatalogue, askedId, isLogin],
    async () => courseIn(await courseEntranceApi.getOfficialCatalogue(askedId ? { course_pack_id: askedId } : {})),
    { onFocus: true },
  )
  const page = usePage({
    host: 'courseAdvView1',
    // Without the course there is no address: the failure view shows, and its retry requests the course again.
    address: landing_url || (hasFailed ? NOWHERE : ''),
    onRetry: reload,
    globals,
    on: {
      changeExposure: ({ h }) => setExposure(h),
      goAppPay: () => {
        hasSeenCheckout.current = true
        navigate('coursePay', { courseInfo: course, ...source, isOfficial: true })
      },
      goVideo: ({ params: video }) => {
        const watched = videoParams(video, course)
        if (watched) navigate('newVideoBox', watched)
      },
    },
  })

  // The page keeps its course while a login reloads it.
  useEffect(() => {
    if (!found || !page.isOnTop()) return
    setCourse(found)
    // A parent who left the checkout without buying is offered the trial course.
    if (hasSeenCheckout.current && !found.is_buy) setIsTrialOffered(true)
    hasSeenCheckout.current = false
  }, [found])

  useEffect(() => {
    page.view.current?.run(assignment(globals))
    if (!page.isCovered) page.call('updateList', lessons)
  }, [lessons, isLogin, page.isCovered])

  useEffect(() => {
    if (course_id === 0 || course_pack_id === 0) page.call('changeJoin')
    if (!course.is_buy) return
    page.call('changeIsJoin')
    if (page.isOnTop()) redirect('advanceClass1', { ...source, ...course, isOfficial: true })
  }, [course, page.isCovered])

  const active = { 活动名称: `正式课${course_id}` }
  useZhugePageTime('活动_页面停留', { 子页面名称: '正式课落地页', ...active })
  useEffect(() => {
    if (!page.isFocused) track('活动_页面滑动', { ...active, 滑动百分比: `${exposure}%`, 子页面名称: '正式课落地页' })
  }, [page.isFocused, course_id, exposure])

  return (
    <>
      <TitledPage title="正式课报名页" onBack={back} page={page} />
      <BuyExperienceModal
        show={isTrialOffered}
        course_pack_id={course_pack_id}
        close={() => setIsTrialOffered(false)}
        confirm={() => {
          setIsTrialOffered(false)
          navigate('courseAdvView', { 来源: '体验课报名弹窗', webUrl: landing_url, courseInfo: course })
        }}
      />
    </>
  )
}
