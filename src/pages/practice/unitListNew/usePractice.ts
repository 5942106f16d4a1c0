import { gradePosition, useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { type KnowledgePoint, selectIsLogin, useAppSelector } from '@/core/store'
import { offerMembership } from '@/core/user/useIsMember'
import { useRestartOrReport } from '../RestartReportModal'

export const SOURCE = '课后检测'

type Chosen = { point: KnowledgePoint; unitid: number }

/** Handles a tap on a knowledge point. One done before offers redo or report. */
export function usePractice() {
  const book = gradePosition(useBook())
  const isLogin = useAppSelector(selectIsLogin)

  const practise = ({ point, unitid }: Chosen) => {
    navigate('webContent', { zsd: point.name, unitid, ...book, practisetype: 0 })
  }
  const viewReport = ({ point, unitid }: Chosen) => {
    const route = point.report_ver === 1 ? 'unitPractiseReport' : 'unitPractiseReportAB'
    navigate(route, { title: point.name, reView: true, unitid })
  }
  const { ask, choice } = useRestartOrReport({ restart: practise, report: viewReport })

  return {
    choice,
    open: (chosen: Chosen) => (chosen.point.max_score > 0 ? ask(chosen) : practise(chosen)),
    unlock: () => (isLogin ? offerMembership(() => navigate('payCenter', { 来源: SOURCE })) : goLogin(SOURCE)),
  }
}
