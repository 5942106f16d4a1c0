import type { PracticeReport } from '@/core/api'
import { type Book, bookOf, gradePosition } from '@/core/learning/useBook'
import type { PractiseReportParams } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import { answersIn } from '../records'

/** The newcomer's practice, which belongs to no textbook. */
export const isGuide = ({ title }: PractiseReportParams) => title === '新手引导'
export const practiseTypeOf = ({ practisetype }: PractiseReportParams) => Number(practisetype) || 0

export const reportQuery = (params: PractiseReportParams) => ({
  zsd_title: params.title ?? '',
  finish_num: params.finish_num || undefined,
  isExpansion: practiseTypeOf(params) !== 0,
})

export const attemptOf = ({ title, finish_num }: PractiseReportParams) => `${title} ${finish_num || ''}`

/** A field that can't be read counts as empty. Without a score there is no animation and no sound. */
export const readReport = (record: Partial<PracticeReport>) => ({
  questions: numberOf(record.practice_volume),
  right: numberOf(record.correct_volume),
  seconds: numberOf(record.time_consuming),
  score: numberOf(record.smart_score, Number.NaN),
  answers: answersIn(record.answer_records),
  term: numberOf(record.term),
  publisher: numberOf(record.publisher),
  stars: numberOf(record.stars),
})
export type Report = ReturnType<typeof readReport>

/** Placeholder until the report has loaded. */
export const noReport = readReport({})

/** Route params to redo the practice. Uses the user's own textbook until the report has loaded. */
export function retest(params: PractiseReportParams, report: Pick<Report, 'term' | 'publisher'>, ownBook: Book) {
  return {
    zsd: params.title,
    ...gradePosition(report.term ? bookOf(report) : ownBook),
    practisetype: practiseTypeOf(params),
    unitid: params.unitid,
  }
}
