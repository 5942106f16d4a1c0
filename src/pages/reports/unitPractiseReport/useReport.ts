import { reportApi } from '@/core/api'
import { useResult } from '../useResult'
import { noReport, practiseTypeOf, type ReportParams, readReport } from './rules'

async function load(params: ReportParams) {
  const record = await reportApi.getPracticeReportInfo({
    zsd_title: params.title ?? '',
    finish_num: params.finish_num || undefined,
    isExpansion: practiseTypeOf(params) !== 0,
  })
  return readReport(record)
}

export function useReport(params: ReportParams) {
  const attempt = `${params.title} ${params.finish_num || ''}`
  const { report = noReport, isLost } = useResult({ params, attempt, load: () => load(params) })
  return { report, isLost }
}
