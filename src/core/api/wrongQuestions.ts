import { get } from './endpoint'
import type { GradePosition } from './records'

/** One page of a notebook. `date_month` has the form 2021-9-01T00:00:00; omit it for all months. */
type Page = { date_month?: string; page_size?: number; page_index?: number; q_status?: number }

type Answered = { question_id: string; answer: string; status: number; update_time: number }

/** `status`: 1 resolved, 0 unresolved. The first part of `q_num` is the term. */
export type WrongQuestion = Answered & { q_num: string; knowledge_name: string }

/** `status` is inverted here: 1 unresolved, 0 resolved. The second part of `name_id` is the term. */
export type NewWrongQuestion = Answered & { id: number; name_id: string; name: string; do_type: number }

export type WrongStatistics = {
  resolved: number
  unresolved: number
  distribution: { sum: number; classification: { name: string; count: number }[] }
}

export const getMonthList = get('wrong/month_list')<{ month_list: string[] }>
export const getNewMonthList = get('wrong/month_list_new')<{ month_list: string[] }>
export const getWrongHistory = get('wrong/history')<{ history: WrongQuestion[] }, Page>
export const getWrongList = get('wrong/wrong_list_new')<{ wrong_list: NewWrongQuestion[] }, Page>
export const getStatistics = get('wrong/statistics')<WrongStatistics>
export const getNewStatistics = get('wrong/wrong_statistics_new')<WrongStatistics>
/** A frequently missed question; `nums` is how many got it wrong. A response without `id` means there is none. */
export const getNewWrongHigh = get('wrong/high_frequency_fallible_new')<Partial<NewWrongQuestion & { nums: number }>>
export const getknowledge_info = get('ai/knowledge_info')<
  { data: Omit<GradePosition, 'publisher'> },
  { knowledge: string }
>
