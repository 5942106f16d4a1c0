/*
 * Builds the handlers for leaving, claiming, opening an answer, practising again and opening the
 * tasks. The event names come from `namesOf`, so one set of handlers serves the different kinds of
 * practice, while a guide report has events of its own for leaving.
 */
import { useNavigation } from '@react-navigation/native'
import { onEvent, track } from '@/analytics/events'
import { useBook } from '@/core/learning/useBook'
import type { PractiseReportParams } from '@/core/navigation'
import { back, entryNavigateFn, navigate, redirect, setParams } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import type { Answer } from '../AnswerCard'
import { namesOf } from '../practiceReport/namesOf'
import { isGuide, retest } from '../practiceReport/rules'
import { guideState } from './events'
import type { Report } from './rules'

/** The report's press handlers, with their analytics events. */
export function usePresses(params: PractiseReportParams, report: Report, guideStatus: number) {
  const book = useBook()
  const isLogin = useAppSelector(selectIsLogin)
  const { page, pressed, look } = namesOf(params)
  // A function rather than a value: it is asked at the moment of the press, so a handler from an
  // older render still gets the current focus.
  const { isFocused } = useNavigation()

  return {
    leave: () => {
      if (isGuide(params)) {
        track('点击_新手引导结算页_退出', guideState(guideStatus))
        onEvent('12502', '点击退出箭头按钮')
      } else track(`点击_${pressed}_退出`)
      back()
    },
    claim: () => {
      track(`点击_${pressed}_领取按钮`)
      goLogin(`${page}领取星光按钮`)
    },
    lookAt: ({ questionId, answer }: Answer) => {
      // Returns before the tracking, so a visitor's tap leads to the login and is not counted as a
      // look at the answer.
      if (!isLogin) return goLogin(`${page}答题卡`)
      track(`点击_${pressed}_答题卡`)
      onEvent(...look)
      navigate('webContent', { questionId, answer })
    },
    practiseAgain: () => {
      // Keep a double tap from starting the practice twice.
      if (!isFocused()) return
      // The redirect takes the focus from this screen, which is why the check above stops the
      // second tap.
      track(`点击_${pressed}_重测`)
      redirect('webContent', retest(params, report, book))
    },
    openTasks: () => {
      track('点击_新手引导结算页_领取按钮')
      onEvent('12501', '点击前往领取任务奖励按钮')
      entryNavigateFn('StarCenter', { setParams }, { 来源: '报告页' }, 'taskList')
    },
  }
}
