/*
 * Holds the child's opinion and whether the overlay is open, and sends the opinion to the server.
 * The overlay and the pill get their props from the same state, so a choice in one shows in the
 * other.
 */
import { useState } from 'react'
import { track } from '@/analytics/events'
import { useAction } from '@/core/actions/useAction'
import { reportApi } from '@/core/api'
import type { PractiseReportParams } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { practiseTypeOf } from '../practiceReport/rules'
import type { FeedbackState, Report } from './rules'

/** The props of the feedback overlay and of its pill. Feedback needs the round id, so it waits for the report. */
export function useFeedback(params: PractiseReportParams, report?: Report) {
  const { user_id } = useAppSelector(selectUserInfo)
  const [state, setState] = useState<FeedbackState>(0)
  // Open from the start, so the overlay appears by itself as soon as the report is there.
  const [isOpen, setIsOpen] = useState(true)

  const feedback = useAction(
    (c_type: 1 | 2, comment: string) => {
      const round = { publisher: report?.publisher ?? 0, rounds_id: report?.roundId ?? 0 }
      const practice = { zsd_name: params.title ?? '', practisetype: practiseTypeOf(params) }
      return reportApi.reportFeedBack({ user_id, ...practice, ...round, c_type, comment })
    },
    {
      // Back to "not rated", unless the server has taken it.
      onEnd: () => setState(0),
      // The types 1 and 2 are also the states for liked and disliked, so the value can be taken
      // over as it is.
      onGranted: (_, c_type) => setState(c_type),
    },
  )
  // Shows the opinion before the server has replied; the end of the request then settles it.
  const hide = (next: FeedbackState) => {
    setState(next)
    setIsOpen(false)
  }
  const confirm = (texts: string[], indexes: number[]) => {
    // Returns before hiding, so the overlay stays open for a choice.
    if (indexes.length === 0) return ToastCustom('您什么都没有选哦～', 2000)
    hide(2)
    track('点击_课后检测列表页_差评提交', { 差评原因: texts.join(',') })
    // The server gets positions that count from 1: the indexes [1, 3] are sent as "2,4".
    feedback.run(2, indexes.map((index) => index + 1).join(','))
  }

  return {
    overlay: { show: isOpen && report !== undefined, state, like: () => feedback.run(1, ''), hide, confirm },
    pill: {
      state,
      isBusy: feedback.isBusy,
      // A tap on a liked pill takes the like back on the screen, without a request. In the other
      // states it opens the overlay again.
      onPress: () => (state === 1 ? setState(0) : setIsOpen(true)),
    },
  }
}
