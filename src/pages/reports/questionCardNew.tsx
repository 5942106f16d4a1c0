/*
 * Shows the answer sheet of one attempt at a mock test, and opens a question together with the
 * user's answer when it is pressed.
 */
import { onEvent } from '@/analytics/events'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { TestId } from '@/core/learning/mockTests'
import { navigate, useParams } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import { type Answer, AnswerCard } from './AnswerCard'
import { AnswerSheet } from './answerSheet/AnswerSheet'
import { testLabel } from './answerSheet/rules'
import { readTestReport } from './records'

function lookAt({ questionId, answer }: Answer) {
  onEvent('6201', '查看题目')
  navigate('webContent', { questionId, answer })
}

export default function QuestionCardNewPage() {
  // `unit_num` only goes into the label; the request is identified by `evaluate_id` and
  // `finish_num`.
  const { finish_num, unit_num, ...params } = useParams('questionCardNew')
  // Converted first because `===` against `TestId.sprint` fails for a number sent as text.
  const evaluate_id = numberOf(params.evaluate_id)
  // With `finish_num` in the key, each attempt keeps its own report.
  const request = useRequest(
    [reportApi.getTestReportInfo, evaluate_id, finish_num],
    () => reportApi.getTestReportInfo({ evaluate_id, finish_num }).then(readTestReport),
    { onFocus: true },
  )
  return (
    <AnswerSheet
      title={evaluate_id === TestId.sprint ? '期末冲刺答题卡' : '单元模拟考答题卡'}
      label={testLabel(evaluate_id, numberOf(unit_num))}
      request={request}
    >
      {({ answers }) => <AnswerCard answers={answers} onPress={lookAt} />}
    </AnswerSheet>
  )
}
