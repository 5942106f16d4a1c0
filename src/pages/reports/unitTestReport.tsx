import { useState } from 'react'
import { ScrollView } from 'react-native'
import { endTrack, onEvent, onEventEndWithAttributes, onEventStart, startTrack, track } from '@/analytics/events'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { VipRightsModal } from '@/components/vip-rights-modal'
import { reportApi } from '@/core/api'
import { updateFinalSprint, updateMockTest } from '@/core/learning/lists'
import { TestId } from '@/core/learning/mockTests'
import { useBook } from '@/core/learning/useBook'
import { back, navigate, navigationRef, type ParamsOf, useFocusedEffect, useParams } from '@/core/navigation'
import { sheet } from '@/core/style/sheet'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import { FeedbackLink } from './FeedbackLink'
import { PointSection } from './PointSection'
import { practisePoint } from './practisePoint'
import { ReportScreen, reportBody } from './ReportScreen'
import { ResultCard } from './ResultCard'
import { readTestReport } from './records'
import { ScoreAnimation } from './ScoreAnimation'
import { ScoreStage } from './ScoreStage'
import { StarBadge } from './StarBadge'
import { useResult } from './useResult'

const STAY = ['6100', '模拟测试报告页停留'] as const

/** On each focus: the analytics events, and fresh results for the lists beneath. */
function useVisit(reView: boolean | undefined, evaluateId: number) {
  useFocusedEffect(() => {
    const beneath = navigationRef.current?.getRootState()?.routes.at(-2)?.name
    const source = {
      来源: reView ? '手动查看' : '题目跳转',
      功能来源: beneath === 'mockTest' ? '全真模拟考' : '期末冲刺',
    }
    const type = evaluateId === TestId.midTerm ? 'middleText' : evaluateId === TestId.final ? 'finalText' : 'unitText'
    onEventStart(...STAY)
    track('进入_模拟考报告页', source)
    startTrack('停留_模拟考报告页')
    updateMockTest()
    updateFinalSprint()
    return () => {
      onEventEndWithAttributes(...STAY, { type, source: '模拟测试页' })
      endTrack('停留_模拟考报告页', source)
    }
  }, [reView, evaluateId])
}

function leave() {
  track('点击_模拟考报告页_退出')
  back()
}

function openAnswerSheet(attempt: ParamsOf<'questionCardNew'>) {
  onEvent('6101', '查看答题卡')
  track('点击_模拟考报告页_查看答题卡')
  navigate('questionCardNew', { ...attempt })
}

export default function UnitTestReportPage() {
  const { reView, ...params } = useParams('unitTestReport')
  const book = useBook()
  const [isPrompting, setIsPrompting] = useState(false)

  const result = useResult({
    endpoint: reportApi.getTestReportInfo,
    query: {
      evaluate_id: params.evaluate_id || undefined,
      finish_num: params.finish_num || undefined,
      unit_num: params.unit_num || undefined,
      term: book.term,
    },
    reView,
    load: (query) => reportApi.getTestReportInfo(query).then(readTestReport),
  })
  const isMember = useIsMember()
  const { evaluate_id = 0, unit_num = 0 } = result.data?.attempt ?? {}
  useVisit(reView, evaluate_id)

  const practise = (name: string) =>
    isMember ? practisePoint(name, book, unit_num) : offerMembership(() => setIsPrompting(true))

  return (
    <ReportScreen header={{ showStar: true, from: '模拟测试结算页', handleBack: leave }}>
      <LoadState request={result} tone="dark">
        {(report) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={reportBody}>
            <ScoreStage>
              <ScoreAnimation value={report.score} reView={reView} />
            </ScoreStage>
            {report.stars > 0 && !reView && <StarBadge stars={report.stars} />}
            <ResultCard {...report} name="测试结果">
              <PointSection title="优势知识点" isStrong names={report.strong} onPress={practise} />
              <PointSection
                title="劣势知识点"
                hint="*点击知识点可去训练"
                isStrong={false}
                names={report.weak}
                onPress={practise}
              />
              <PillButton text="查看答题卡" onPress={() => openAnswerSheet(report.attempt)} style={s.button} />
            </ResultCard>
            <FeedbackLink />
          </ScrollView>
        )}
      </LoadState>
      <VipRightsModal show={isPrompting} sourcePage="unitTestReport" onBcakdropPress={() => setIsPrompting(false)} />
    </ReportScreen>
  )
}

const s = sheet({ button: { alignSelf: 'center', width: 480, marginTop: 48 } })
