/*
 * Loads a practice record for the given params and hands it on as a report that has already been
 * read.
 */
import { reportApi } from '@/core/api'
import type { PractiseReportParams } from '@/core/navigation'
import { useResult } from '../useResult'
import { attemptOf, readReport, reportQuery } from './rules'

export function useReport(params: PractiseReportParams) {
  const load = () => reportApi.getPracticeReportInfo(reportQuery(params)).then(readReport)
  return useResult({ params, attempt: attemptOf(params), load })
}
