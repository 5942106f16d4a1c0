/*
 * Shows the marks of a question bank item as a grid, where pressing one opens that question's
 * explanation. The route's params are reduced to an item, which serves as request key, query and
 * params of the page opened next.
 */
import memo from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { replaceTop, useIsOnTop, useParams } from '@/core/navigation'
import { MarkGrid } from './AnswerCard'
import { AnswerSheet } from './answerSheet/AnswerSheet'
import { itemOf, loadQuestionReport } from './bankReports'
import { Card, CardHead } from './Card'

export default function NewQuestionCardPage() {
  const item = itemOf(useParams('newQuestionCard'))
  // Asked at the moment of the press, so a second quick press, with the new page already on top,
  // opens nothing.
  const isOnTop = useIsOnTop()
  const request = useRequest([reportApi.getVideoPracticeReportInfo, item], () => loadQuestionReport(item), {
    onFocus: true,
  })
  // Stacked on top: `navigate` would go back to a hosted page that lies further down.
  const lookAt = (index: number) => isOnTop() && replaceTop(0, 'webContentVideo', { ...item, isJx: true, index })

  return (
    <AnswerSheet title="单元测试答题卡" label="单元测试" request={request}>
      {({ marks }) => (
        <Card>
          <CardHead icon={memo} title="答题卡" />
          <MarkGrid marks={marks} onPress={lookAt} />
        </Card>
      )}
    </AnswerSheet>
  )
}
