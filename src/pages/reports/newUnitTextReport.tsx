/*
 * Reports the result of a question bank practice: score, weak and strong points, and the ways to
 * go on. One item from the route drives everything, from loading the report to opening its answer
 * sheet and repeating the practice. For a unit test the server's button codes decide the bottom
 * row, while other practices get a single button to the answer sheet.
 */
import lens from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import { ScrollView } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { UNIT_TEST } from '@/core/learning/practiceKinds'
import { navigate, useParams } from '@/core/navigation'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { type Action, ButtonRow, buttonColors } from './BottomButton'
import { itemOf, loadQuestionReport } from './bankReports'
import { Card, CardHead, CardLinks } from './Card'
import { PointSection } from './PointSection'
import { bareArrow, ReportScreen, reportBody } from './ReportScreen'
import { ResultCard } from './ResultCard'
import { useReplaceByQuestions } from './useWaysOut'

export default function NewUnitTextReportPage() {
  const item = itemOf(useParams('newUnitTextReport'))
  // A report that has loaded isn't fetched again while it is cached. The answer sheet uses the
  // same key and loader, so it shares this entry.
  const request = useRequest([reportApi.getVideoPracticeReportInfo, item], () => loadQuestionReport(item), {
    staleTime: 'static',
  })
  // Repeating or moving on replaces this report with the questions, whereas the answer sheet is
  // opened by `navigate`.
  const replaceBy = useReplaceByQuestions()
  const isUnitTest = item.do_type === UNIT_TEST

  const openSheet = () => navigate('newQuestionCard', { ...item })
  const again = () => replaceBy({ ...item, start_id: 0 })
  // Turns a button code from the report into a button. Codes 1 and 2, in that order, give "去下个单元"
  // followed by "再测一次".
  const actionOf = (code: number): Action => {
    if (code === 1)
      return { text: '去下个单元', colors: buttonColors.violet, onPress: () => replaceBy({ ...request.data?.next }) }
    // Repeats the same item, with `start_id` set to 0.
    if (code === 2) return { text: '再测一次', colors: buttonColors.yellow, onPress: again }
    return { text: '', colors: buttonColors.red, onPress: again }
  }
  // Only for practices other than a unit test. A unit test has its bottom row taken by the
  // server's buttons, so its link to the sheet sits in the head of the analysis card.
  const sheetAction = { text: '查看答题卡', colors: buttonColors.lilac, onPress: openSheet, style: s.wide }

  return (
    <ReportScreen header={bareArrow}>
      <LoadState request={request} tone="dark">
        {(report) => (
          <>
            <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={reportBody}>
              <ResultCard {...report} name="测试结果" />
              <CardLinks />
              <Card>
                <CardHead icon={lens} title="考点分析">
                  {isUnitTest && (
                    <PillButton text="查看答题卡" color="#6b7aff" fontSize={26} onPress={openSheet} style={s.small} />
                  )}
                </CardHead>
                <PointSection title="劣势考点" isStrong={false} names={report.weak} />
                <PointSection title="优势考点" isStrong names={report.strong} />
              </Card>
            </ScrollView>
            <ButtonRow actions={isUnitTest ? report.buttons.map(actionOf) : [sheetAction]} />
          </>
        )}
      </LoadState>
    </ReportScreen>
  )
}

/**
 * `small` fits the button into a card's head, and `wide` is for the button that has the bottom row
 * to itself.
 */
const s = sheet({ small: { width: 192, height: 64 }, wide: { width: hd(532, 432), height: hd(96, 82) } })
