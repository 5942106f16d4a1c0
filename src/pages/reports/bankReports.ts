import { reportApi } from '@/core/api'
import { numberOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { readQuestionReport, readQuestionReportV2 } from './records'

type Item = { do_type: number; name_id: string | number }

/** The item that a route names. Hosted pages may send `do_type` as text. */
export const itemOf = ({ do_type, name_id = '' }: Partial<Item>): Item => ({ do_type: numberOf(do_type), name_id })

/** A response without its record is a failure, not a result of 0. */
function recordIn<Record>({ data }: { data?: Record }) {
  if (!data) throw new Error('The response holds no report')
  return data
}

export const loadQuestionReport = async (item: Item & { param1?: string | number }) =>
  readQuestionReport(recordIn(await reportApi.getVideoPracticeReportInfo(item)))

export const loadQuestionReportV2 = async (item: Item) =>
  readQuestionReportV2(
    recordIn(await reportApi.getPracticeReportInfoV2({ ...item, app_version: deviceInfoApp._version() })),
  )
