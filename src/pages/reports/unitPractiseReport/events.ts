import { endTrack, onEventEnd, onEventStart, onEventWithAttributes, startTrack, track } from '@/analytics/events'
import { TaskStatus } from '@/core/api'
import type { PractiseReportParams } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { type NumberedEvent, namesOf } from '../practiceReport/namesOf'
import { isGuide, practiseTypeOf } from '../practiceReport/rules'

const GUIDE_STAY: NumberedEvent = ['12500', '体验结算页停留']

/** Analytics property: whether this is the first completion of the guide or a repeat. */
export const guideState = (taskStatus: number) => ({
  引导状态: taskStatus < TaskStatus.claimed ? '达成任务' : '重刷',
})

function visitGuide(taskStatus: number) {
  track('进入_新手引导结算页', guideState(taskStatus))
  onEventStart(...GUIDE_STAY)
  return () => {
    onEventEnd(...GUIDE_STAY)
  }
}

function visitReport(params: PractiseReportParams) {
  const { page, stay } = namesOf(params)
  const source = { 来源: params.reView ? '手动查看' : '题目跳转' }
  track(`进入_${page}`, source)
  startTrack(`停留_${page}`)
  onEventStart(...stay)
  return () => {
    endTrack(`停留_${page}`, source)
    onEventEnd(...stay)
  }
}

/** Tracks the report's enter and stay events. A change of their properties starts a new visit. */
export function useVisit(params: PractiseReportParams, guideStatus: number) {
  const isLogin = useAppSelector(selectIsLogin)
  useFocusedEffect(() => {
    if (!params.reView) {
      const loginStatus = isLogin ? '已登录' : '未登录'
      onEventWithAttributes('4204', '知识点练习', { source: namesOf(params).practice, loginStatus })
    }
    return isGuide(params) ? visitGuide(guideStatus) : visitReport(params)
  }, [params.reView, isGuide(params), practiseTypeOf(params), isLogin, guideStatus])
}
