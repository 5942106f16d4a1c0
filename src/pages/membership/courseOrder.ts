import { useEffect } from 'react'
import { track } from '@/analytics/events'
import { useZhugePageTime } from '@/analytics/pageHooks'
import { reset } from '@/core/navigation'
import { textOf } from '@/core/utils/safe'

export const courseKindOf = (isOfficial?: boolean) => (isOfficial ? '正式课' : '体验课')

/** Sends a course pay page's enter and stay events. Returns the activity label, which its other events carry too. */
export function useCourseEvents(page: string, isOfficial: boolean | undefined, courseId: number | undefined) {
  const activity = { 活动名称: courseKindOf(isOfficial) + textOf(courseId) }
  useEffect(() => track('活动_进入子页面&弹窗', { ...activity, '子页面&弹窗名称': page }))
  useZhugePageTime('活动_页面停留', { 子页面名称: page, ...activity })
  return activity
}

/** Leaves only the root tabs, under the enrolment page. */
export const showEnrolment = (isOfficial?: boolean) =>
  reset(1, [
    { name: 'index', params: {} },
    { name: 'coursePaySuccess', params: { 来源: '课程支付页', isOfficial } },
  ])
