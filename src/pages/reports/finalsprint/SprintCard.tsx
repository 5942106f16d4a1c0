import hundred from '@lobehub/fluent-emoji-3d/assets/1f4af.webp'
import chart from '@lobehub/fluent-emoji-3d/assets/1f4ca.webp'
import { View } from 'react-native'
import { extendWithZhuge } from '@/analytics/pageHooks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import type { Book } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { detailOf } from '@/core/session/client'
import { isUnanswered } from '@/core/session/send'
import { sheet } from '@/core/style/sheet'
import { CardHead } from '../Card'
import { PointSection } from '../PointSection'
import { practisePoint } from '../practisePoint'
import { Figures, Score } from '../ResultCard'
import { readTestReport } from '../records'
import { sprintAccuracy, sprintPaperOf } from './rules'
import { SprintSection } from './SprintSection'

const ORANGE = '#FF7A1F'
/**
 * Shown for an untaken paper, and its score also while loading. The score is -1 because 0 is a
 * result that a user can really get.
 */
const UNTESTED = { questions: 20, right: 0, seconds: 0, score: -1 }
const PLACEHOLDER = ['待测试']

/** The last result. The server's refusal means that the paper hasn't been taken; a lost connection says nothing. */
async function loadResult(term: number) {
  // The `await` has to stay inside the `try`: if the promise were passed on, its rejection would
  // bypass the `catch`.
  try {
    return readTestReport(await reportApi.getTestReportInfo({ evaluate_id: sprintPaperOf(term), term }))
  } catch (failure) {
    // Throwing leaves `data` undefined, so the card offers a retry. Returning null here would tell
    // a user without a connection that the paper is untaken.
    if (detailOf(failure) === undefined || isUnanswered(failure)) throw failure
    return null
  }
}

/** The last result of the sprint paper, and the button that starts it. */
export function SprintCard({ book, onTest }: { book: Book; onTest: () => void }) {
  const { term } = book
  // The result is requested again on focus, so a test finished on another screen shows up on
  // return.
  const request = useRequest([reportApi.getTestReportInfo, term], () => loadResult(term), { onFocus: true })
  const result = request.data
  // `??` treats null and undefined alike, so the score has a value in every state.
  const { questions, right, seconds, score } = result ?? UNTESTED
  // Stays undefined without a result, so the placeholder "待测试" can't be opened as if it were a
  // knowledge point.
  const practise = result ? (name: string) => practisePoint(name, book, result.attempt.unit_num) : undefined

  // The check is for undefined alone, since `!result` would leave an untaken paper in the loading
  // row for good. With a record of 17 right out of 20, the figures show 85 percent. The start
  // button is there in every state, while the answer sheet needs the record's `attempt`.
  return (
    <SprintSection
      title="期末满分必练"
      text="由Tavrin教研团队精心挑选的知识点题型组成的期末冲刺卷，通过测试发现自己的优劣势知识点并针对性进行练习提升~"
      icon={hundred}
      tint="#FFE7D1"
    >
      <CardHead icon={chart} title="测试结果">
        <Score score={score} unknown="?" />
      </CardHead>
      {result === undefined ? (
        <LoadRow isLoading={!request.hasFailed} onRetry={request.reload} />
      ) : (
        <>
          <Figures {...{ questions, right, seconds }} percent={sprintAccuracy(right, questions)} />
          <PointSection title="优势知识点" isStrong names={result?.strong ?? PLACEHOLDER} onPress={practise} />
          <PointSection
            title="劣势知识点"
            hint="点击知识点可去训练"
            isStrong={false}
            names={result?.weak ?? PLACEHOLDER}
            onPress={practise}
          />
        </>
      )}
      <View style={s.buttons}>
        {result && (
          <PillButton
            text="查看答题卡"
            kind="outlined"
            color={ORANGE}
            onPress={() => navigate('questionCardNew', { ...result.attempt })}
            style={s.button}
          />
        )}
        <PillButton
          text={result ? '再次测试' : '立刻测试'}
          color={ORANGE}
          onPress={extendWithZhuge(onTest, result ? '点击_期末冲刺页_再次测试按钮' : '点击_期末冲刺页_立即测试按钮')}
          style={s.button}
        />
      </View>
    </SprintSection>
  )
}

/**
 * Two buttons share the row equally. A single one grows to 448 at most and stays centred.
 */
const s = sheet({
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 24, marginTop: 40 },
  button: { flex: 1, maxWidth: 448 },
})
