import { isPlainObject } from 'es-toolkit/predicate'
import type { AnswerRecord, PracticeReport } from '@/core/api'
import type { UserInfo } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'
import type { Answer } from '../AnswerCard'

export type ReportParams = {
  /** The knowledge point. */
  title?: string
  /** 0 after-class check, 1 thinking-advance exercise. */
  practisetype?: number
  /** Which attempt; the last one when left out. */
  finish_num?: number
  unitid?: number
  /** A list opens the report again. */
  reView?: boolean
}

/** The newcomer's practice, which belongs to no textbook. */
export const isGuide = ({ title }: ReportParams) => title === '新手引导'
export const practiseTypeOf = ({ practisetype }: ReportParams) => Number(practisetype) || 0

/** Servers also send numbers as texts, and nothing where one should be. */
function numberIn(value: unknown, otherwise = 0) {
  const number = Number.parseFloat(String(value))
  return Number.isFinite(number) ? number : otherwise
}

/** The child's own answer is kept where it was wrong. */
function answersIn(text?: string) {
  try {
    const records: AnswerRecord[] = JSON.parse(text ?? '').answers.filter(isPlainObject)
    return records.map(({ question_id, status, answer }): Answer => {
      return { questionId: question_id, isRight: Boolean(status), answer: status ? null : answer }
    })
  } catch {
    return []
  }
}

/** A field that can't be read counts as empty. Without a score there is no animation and no sound. */
export const readReport = (record: Partial<PracticeReport>) => ({
  questions: numberIn(record.practice_volume),
  right: numberIn(record.correct_volume),
  seconds: numberIn(record.time_consuming),
  score: numberIn(record.smart_score, Number.NaN),
  answers: answersIn(record.answer_records),
  term: numberIn(record.term),
  publisher: numberIn(record.publisher),
  stars: numberIn(record.stars),
})
export type Report = ReturnType<typeof readReport>

/** Until a record is there. */
export const noReport = readReport({})

/** The same practice once more. Before its record has come, the user's own textbook stands in. */
export function retest(params: ReportParams, report: Report, user: UserInfo) {
  const { term, publisher } = report.term ? report : user
  return {
    zsd: params.title,
    publisher,
    ...computeGradeAndUpdown(term),
    practisetype: practiseTypeOf(params),
    unitid: params.unitid,
  }
}
