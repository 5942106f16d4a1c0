import { onEvent, track } from '@/analytics/events'
import { useBook } from '@/core/learning/useBook'
import { back, navigate, type PractiseReportParams, redirect, useIsOnTop } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import type { Answer } from '../AnswerCard'
import { namesOf } from '../practiceReport/namesOf'
import { practiseTypeOf, retest } from '../practiceReport/rules'
import type { Report } from './rules'

/** What each press on the report does, and its analytics events. */
export function usePresses(params: PractiseReportParams, report?: Report) {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const isOnTop = useIsOnTop()
  const type = practiseTypeOf(params)
  const { page, pressed } = namesOf(params)

  return {
    leave: () => {
      track('点击_巩固结算页_退出')
      back()
    },
    claim: () => {
      track('点击_巩固结算页_领取按钮')
      goLogin('课后检测结算页领取星光按钮')
    },
    lookAt: ({ questionId, answer, isFallible }: Answer) => {
      if (!isLogin) return goLogin(`${page}答题卡`)
      if (type === 1) track('点击_思维进阶结算页_答题卡')
      else track('点击_巩固结算页_答题卡', { 题目类型: isFallible ? '易错题' : '普通题' })
      onEvent(type === 1 ? '5101' : '4201', '查看题目')
      navigate('webContent', { questionId, answer })
    },
    practiseAgain: () => {
      if (!isLogin) return goLogin(`${page}重测按钮`)
      if (!report || !isOnTop()) return
      track(`点击_${pressed}_重测`)
      onEvent(type === 0 ? '5102' : '4202', '点击重测')
      redirect('webContent', retest(params, report, book))
    },
  }
}
