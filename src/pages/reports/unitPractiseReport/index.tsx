/*
 * Shows the result of a practice: score animation, stars, figures and answers, followed by buttons
 * for what to do next. The params form the query, `useResult` loads the record and `readReport`
 * turns it into the report that the view and the press handlers share. Until then `noReport`
 * stands in, so the handlers have a complete object from the first render. The effects of a visit
 * run in hooks of their own, and the params tell a guide practice from a normal one and a fresh
 * report from a reopened one.
 */
import { ScrollView } from 'react-native'
import { AchieveModal } from '@/components/achieve-modal'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadFailure, Spinner } from '@/components/ui/layout/LoadState'
import { reportApi, TaskStatus } from '@/core/api'
import { useParams } from '@/core/navigation'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { AnswerCard } from '../AnswerCard'
import { CardLinks } from '../Card'
import { useCompletion } from '../completion'
import { FeedbackLink } from '../FeedbackLink'
import { HistoryLostDialog } from '../HistoryLostDialog'
import { namesOf } from '../practiceReport/namesOf'
import { isGuide, reportQuery } from '../practiceReport/rules'
import { useGuideTask } from '../practiceReport/useGuideTask'
import { ReportScreen } from '../ReportScreen'
import { ResultCard } from '../ResultCard'
import { ScoreAnimation } from '../ScoreAnimation'
import { ScoreStage } from '../ScoreStage'
import { StarBadge } from '../StarBadge'
import { useProgressRefresh } from '../useProgressRefresh'
import { useResult } from '../useResult'
import { useVisit } from './events'
import { useActivityTask, useListBeneath } from './reportEffects'
import { noReport, readReport } from './rules'
import { usePresses } from './usePresses'

export default function UnitPractiseReportPage() {
  const params = useParams('unitPractiseReport')
  // Decides whether the star badge gets a claim handler: a visitor is sent to log in, a logged-in
  // child has nothing left to press.
  const isLogin = useAppSelector(selectIsLogin)
  const { bottom } = useScreenInsets()

  const result = useResult({
    endpoint: reportApi.getPracticeReportInfo,
    query: reportQuery(params),
    reView: params.reView,
    // Reading the record is part of the load, so `result.data` is already a report and the view
    // meets no raw fields.
    load: (query) => reportApi.getPracticeReportInfo(query).then(readReport),
  })
  // The placeholder has 0 stars and no score, so it shows no badge. The view still checks
  // `result.data` itself, or the zeros would pass for a real result.
  const report = result.data ?? noReport
  const completion = useCompletion(params)
  const guideStatus = useGuideTask(params)
  // Needs the guide status from the line above, because leaving a guide report sends it along with
  // the analytics event.
  const on = usePresses(params, report, guideStatus)
  useActivityTask()
  useVisit(params, guideStatus)
  useProgressRefresh()
  useListBeneath(params)

  // A record with 8 stars shows the badge on a fresh report and none on a reopened one. The same
  // flag sets the space below the list, 140 with a badge and 68 without.
  const hasWon = report.stars > 0 && !params.reView
  // The way to the tasks disappears once the guide reward has been claimed.
  const hasReward = isGuide(params) && guideStatus < TaskStatus.claimed

  return (
    <ReportScreen
      header={{ showStar: true, from: namesOf(params).header, handleBack: on.leave }}
      edges={['top']}
      style={s.page}
    >
      {!result.data && result.isFetching ? (
        <Spinner tone="dark" />
      ) : (
        <>
          <ScoreStage>
            <ScoreAnimation value={report.score} reView={params.reView} />
          </ScoreStage>
          {hasWon && <StarBadge stars={report.stars} onClaim={isLogin ? undefined : on.claim} />}
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={s.scroll}
            contentContainerStyle={{ paddingBottom: scaleSize(hasWon ? 140 : 68) + bottom }}
          >
            {result.data ? (
              <>
                <ResultCard name={params.title} {...report} />
                <CardLinks />
                <AnswerCard answers={report.answers} onPress={on.lookAt} />
              </>
            ) : (
              !result.isLost && <LoadFailure tone="dark" onRetry={result.reload} />
            )}
            {!isGuide(params) && <PillButton text="重测" fontSize={36} onPress={on.practiseAgain} style={s.button} />}
            {hasReward && <PillButton text="前往领取任务奖励" fontSize={36} onPress={on.openTasks} style={s.button} />}
            <FeedbackLink />
          </ScrollView>
        </>
      )}
      <HistoryLostDialog isLost={result.isLost} />
      <AchieveModal {...completion} />
    </ReportScreen>
  )
}

/**
 * `hd` takes the phone value first and the tablet value second. With a growth of 0 the scroll view
 * is no taller than its content on a tablet, which leaves free height for the page to centre in.
 */
const s = sheet({
  // On a tablet a short report stands in the middle, stage included.
  page: { justifyContent: hd('flex-start', 'center') },
  scroll: { flexGrow: hd(1, 0) },
  button: { alignSelf: 'center', width: hd(686, 456), height: hd(96, 84), marginTop: 40 },
})
