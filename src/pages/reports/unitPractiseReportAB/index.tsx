/*
 * Shows the report of a practice with a score comparison, a teacher's comment and a way to rate
 * the questions. One `useResult` supplies the data: the page draws it, the feedback needs its
 * round id, and the press handlers use it as well. The feedback state lives in `useFeedback`,
 * which feeds both the overlay and the pill at the bottom, so the two agree. A reopened report
 * shows neither of them, and no stars.
 */
import { type ComponentProps, useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { endTrack, startTrack, track } from '@/analytics/events'
import { AchieveModal } from '@/components/achieve-modal'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { reportApi } from '@/core/api'
import { updateLastZsd } from '@/core/learning/lists'
import { type PractiseReportParams, useFocusedEffect, useParams } from '@/core/navigation'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeActivityTask, completeTicketTask } from '@/core/user/completeTask'
import { AnswerCard } from '../AnswerCard'
import { CardLinks, remotePicture } from '../Card'
import { useCompletion } from '../completion'
import { HistoryLostDialog } from '../HistoryLostDialog'
import { namesOf } from '../practiceReport/namesOf'
import { reportQuery } from '../practiceReport/rules'
import { useGuideTask } from '../practiceReport/useGuideTask'
import { ReportScreen } from '../ReportScreen'
import { ResultCard } from '../ResultCard'
import { ScoreAnimation } from '../ScoreAnimation'
import { ScoreStage } from '../ScoreStage'
import { StarBadge } from '../StarBadge'
import { useProgressRefresh } from '../useProgressRefresh'
import { useResult } from '../useResult'
import { OpinionPill } from './OpinionPill'
import { PractiseFeedbackModal } from './PractiseFeedbackModal'
import { readReport } from './rules'
import { ScoreBars } from './ScoreBars'
import { TeacherBubble } from './TeacherBubble'
import { useFeedback } from './useFeedback'
import { usePresses } from './usePresses'

/** The tasks that a fresh report completes, and what happens on each focus. */
function useVisit(params: PractiseReportParams) {
  // Taken out one by one so that the effects below depend on the values and not on the identity of
  // the params object.
  const { reView, title, finish_num } = params
  useGuideTask(params)
  // Another title or `finish_num` on the same mounted page counts as another finished practice. A
  // reopened report completes nothing here.
  useEffect(() => {
    if (reView) return
    completeTicketTask('practiceFinished')
    completeActivityTask('practiceFinished')
  }, [reView, title, finish_num])

  const { page } = namesOf(params)
  // The returned function runs when the screen loses focus, so time spent on a screen above it is
  // not counted as part of the stay.
  useFocusedEffect(() => {
    const source = { 来源: reView ? '手动查看' : '题目跳转' }
    track('进入_课后检测结算页', source)
    startTrack('停留_课后检测结算页')
    updateLastZsd()
    return () => endTrack(`停留_${page}`, source)
  }, [reView, page])
  useProgressRefresh()
}

export default function UnitPractiseReportABPage() {
  const params = useParams('unitPractiseReportAB')
  const { title, reView } = params
  // Decides whether the star badge can be pressed: for a visitor it leads to the login, otherwise
  // it has no handler.
  const isLogin = useAppSelector(selectIsLogin)

  const result = useResult({
    endpoint: reportApi.getPracticeReportInfoNew,
    query: reportQuery(params),
    reView,
    // Reads the record as part of the load, so the parts below share one report with defaults
    // already filled in.
    load: (query) => reportApi.getPracticeReportInfoNew(query).then(readReport),
  })
  const completion = useCompletion(params)
  // The report is undefined until it has loaded, and `useFeedback` keeps the overlay closed for
  // that long.
  const feedback = useFeedback(params, result.data)
  const on = usePresses(params, result.data)
  useVisit(params)

  // A lost report doesn't count as failed for `LoadState`, so the dialog explains it instead of a
  // retry view. The score bars depend on `score >= 0`, which is false for NaN, so a report without
  // a score has no chart. An empty comment leaves out the teacher as well.
  return (
    <ReportScreen
      header={{ showStar: true, from: namesOf(params).header, handleBack: on.leave }}
      overlay={!reView && <PractiseFeedbackModal {...feedback.overlay} />}
    >
      <LoadState request={{ ...result, hasFailed: result.hasFailed && !result.isLost }} tone="dark">
        {(report) => (
          <>
            <ScrollView showsVerticalScrollIndicator={false}>
              <ScoreStage>
                <ScoreAnimation value={report.score} reView={reView} />
              </ScoreStage>
              {report.stars > 0 && !reView && (
                <StarBadge stars={report.stars} onClaim={isLogin ? undefined : on.claim} />
              )}
              {report.comment !== '' && (
                <TeacherBubble imageSrc={remotePicture('teacherSaySrc.png')} text={report.comment} style={s.teacher} />
              )}
              <ResultCard name={title} {...report}>
                {report.score >= 0 && <ScoreBars score={report.score} average={report.average} />}
              </ResultCard>
              <CardLinks />
              <AnswerCard title="答题情况1" answers={report.answers} onPress={on.lookAt} />
            </ScrollView>
            <ReportActionBar pill={reView ? undefined : feedback.pill} onRetest={on.practiseAgain} />
          </>
        )}
      </LoadState>
      <HistoryLostDialog isLost={result.isLost} />
      <AchieveModal {...completion} />
    </ReportScreen>
  )
}

/**
 * Without `pill`, as on a reopened report, the bar holds just the button for practising again.
 */
type BarProps = { pill?: ComponentProps<typeof OpinionPill>; onRetest: () => void }

/**
 * Stays outside the scroll view, so the actions remain in reach however long the report is.
 */
const ReportActionBar = ({ pill, onRetest }: BarProps) => (
  <View style={s.actions}>
    {pill && <OpinionPill {...pill} />}
    <PillButton text="再测一次" fontSize={36} onPress={onRetest} style={s.retest} />
  </View>
)

/**
 * The button takes the width that the pill leaves, or the whole row when there is no pill.
 */
const s = sheet({
  teacher: { marginBottom: 24 },
  actions: { flexDirection: 'row', gap: 24, paddingTop: 20, paddingBottom: 32, paddingHorizontal: SIDE_SPACE },
  retest: { flex: 1 },
})
