import type { PracticeReport } from '@/core/api'
import { type Book, bookOf, gradePosition } from '@/core/learning/useBook'
import type { PractiseReportParams } from '@/core/navigation'

// What the two designs of the practice report share.

/** The newcomer's practice, which belongs to no textbook. */
export const isGuide = ({ title }: PractiseReportParams) => title === '新手引导'
export const practiseTypeOf = ({ practisetype }: PractiseReportParams) => Number(practisetype) || 0

export const reportQuery = (params: PractiseReportParams) => ({
  zsd_title: params.title ?? '',
  finish_num: params.finish_num || undefined,
  isExpansion: practiseTypeOf(params) !== 0,
})

/** Route params to redo the practice. Uses the user's own textbook until the report has loaded. */
export function retest(
  params: PractiseReportParams,
  report: Pick<PracticeReport, 'term' | 'publisher'>,
  ownBook: Book,
) {
  return {
    zsd: params.title,
    ...gradePosition(report.term ? bookOf(report) : ownBook),
    practisetype: practiseTypeOf(params),
    unitid: params.unitid,
  }
}
