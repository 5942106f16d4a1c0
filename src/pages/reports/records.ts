import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import type { AnswerRecord, QuestionReport, QuestionReportV2, TestReport } from '@/core/api'
import { listOf, numberOf, parseJson, textOf } from '@/core/utils/safe'
import type { Answer } from './AnswerCard'

// Report records are made safe here, and those of `unitPractiseReport` and `unitPractiseReportAB` in their `rules`: a
// field that can't be read counts as empty.

/** Parses the answer records. The child's answer is kept only for wrong ones. */
export const answersIn = (text?: string) =>
  listOf(parseJson<{ answers?: AnswerRecord[] }>(text)?.answers)
    .filter((record) => isPlainObject(record))
    .map(({ question_id, status, answer }): Answer => {
      return { questionId: question_id, isRight: Boolean(status), answer: status ? null : answer }
    })

function splitPoints(points: { name: string; isStrong: boolean }[]) {
  const names = (isStrong: boolean) =>
    points.filter((point) => point.isStrong === isStrong && point.name !== '').map(({ name }) => name)
  return { strong: names(true), weak: names(false) }
}

type PointResult = { zsd_name: string; smart_score: number; full_score: number }

/** Without a score there is no animation and no sound. */
export const readTestReport = (record: Partial<TestReport>) => ({
  questions: numberOf(record.answer_volume),
  right: numberOf(record.correct_volume),
  seconds: numberOf(record.time_consuming),
  score: numberOf(record.now_score, Number.NaN),
  stars: numberOf(record.stars),
  attempt: {
    evaluate_id: numberOf(record.evaluate_id),
    finish_num: numberOf(record.finish_num),
    unit_num: numberOf(record.unit_num),
  },
  answers: answersIn(record.answer_records),
  ...splitPoints(
    listOf(parseJson<PointResult[]>(record.zsd_results)).map(({ zsd_name, smart_score, full_score }) => {
      return { name: textOf(zsd_name), isStrong: smart_score / full_score > 0.6 }
    }),
  ),
})

/** In percent, neither rounded nor capped. NaN without questions, so that no band shows and no sound plays. */
const accuracyOf = ({ correct_num, timunum }: Partial<Pick<QuestionReport, 'correct_num' | 'timunum'>>) =>
  numberOf(timunum) > 0 ? (numberOf(correct_num) * 100) / numberOf(timunum) : Number.NaN

/** The index is the question's, so no entry is dropped. 0 is right, 1 wrong, anything else not answered. */
const marksIn = (anslogs?: number[]) => (Array.isArray(anslogs) ? anslogs.map((mark) => numberOf(mark, -1)) : [])

export const readQuestionReport = (record: Partial<QuestionReport>) => ({
  name: textOf(record.name),
  questions: numberOf(record.timunum),
  answered: numberOf(record.answered_num),
  right: numberOf(record.correct_num),
  seconds: numberOf(record.time_elapsed),
  score: numberOf(record.now_score, Number.NaN),
  accuracy: accuracyOf(record),
  marks: marksIn(record.anslogs),
  buttons: listOf(record.btns),
  next: { name_id: record.nextpart?.name_id, do_type: record.nextpart?.do_type },
  ...splitPoints(
    listOf(record.test_points).map(({ name, bad_flag }) => ({ name: textOf(name), isStrong: bad_flag === 0 })),
  ),
})

export const readQuestionReportV2 = (record: Partial<QuestionReportV2>) => ({
  name: textOf(record.name),
  accuracy: accuracyOf(record),
  marks: marksIn(record.anslogs),
  videos: marksIn(record.have_videos),
  report_type: record.report_type,
  awards: listOf(record.rewards)
    .map(({ id, num }) => `${id}:${num}`)
    .join(''),
  seconds: numberOf(record.time_elapsed),
  level: textOf(record.level),
  current: numberOf(record.score?.current),
  unitScore: record.score ? numberOf(record.score.new_unit) : undefined,
  total: numberOf(record.score?.total),
  precision: numberOf(record.precision),
  comment: textOf(record.comment),
})
export type ReportV2 = ReturnType<typeof readQuestionReportV2>
