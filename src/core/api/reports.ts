import { pick } from 'es-toolkit/object/pick'
import * as http from '@/core/api/http'
import { get, post } from './endpoint'
import type { GradePosition } from './records'

/** `status` is truthy for a right answer. */
export type AnswerRecord = { question_id: string | number; status: number | boolean; answer: string }

type Won = { term: number; publisher: number; stars: number }

/** A practice of one knowledge point. Times are in seconds, scores go from 0 to 100. */
export type PracticeReport = Won & {
  practice_volume: number
  correct_volume: number
  time_consuming: number
  smart_score: number
  /** JSON: `{ answers: AnswerRecord[] }`, in the order of the questions. */
  answer_records?: string
}

export type PracticeReportNew = Won & {
  rounds_id: string | number
  /** Average score of all learners on this knowledge point. */
  all_avg_score: number
  answered_num: number
  correct_num: number
  time_elapsed: number
  smart_score: number
  comment: string
  /** `answer_result` is truthy for a wrong answer. */
  anslogs?: { question_id: string | number; answer_result: number; answers: string; fallible_flag: number }[]
}

export type TestReport = {
  answer_volume: number
  correct_volume: number
  time_consuming: number
  now_score: number
  evaluate_id: number
  finish_num: number
  /** 100 for the middle of the term, 200 for its end. */
  unit_num: number
  stars: number
  /** JSON: `{ zsd_name, smart_score, full_score }[]`. */
  zsd_results: string
  answer_records?: string
}

/** A report from the newer question bank. */
export type QuestionReport = {
  name: string
  timunum: number
  answered_num: number
  correct_num: number
  time_elapsed: number
  now_score: number
  /** 0 for each right answer. */
  anslogs?: number[]
  /** `bad_flag` is 0 for a strong point. */
  test_points?: { name: string; bad_flag: number }[]
  /** The buttons under the result; 1 leads to `nextpart`. */
  btns?: number[]
  nextpart?: { name_id: string | number; do_type: number }
}

export type QuestionReportV2 = {
  name: string
  timunum: number
  correct_num: number
  /** 0 right, 1 wrong, else not answered. */
  anslogs: number[]
  /** Parallel to `anslogs`: 1 if the question has an explanation video. */
  have_videos: number[]
  report_type: string | number
  rewards: { id: string | number; num: number }[]
  time_elapsed: number
  level: string
  score: { current: number; new_unit: number; total: number }
  /** In percent. */
  precision: number
  comment: string
}

type Item = { do_type: number; name_id: string | number }
/** For a course practice, `param1` is the class id. */
type ClassItem = Item & { param1?: string | number }

/** Without `finish_num` the last attempt is meant. */
type Attempt = { zsd_title: string; finish_num?: number; isExpansion?: boolean }

/** 0 to 5 stars from the child, 0 for none given. */
type PracticeRating = ClassItem & { question_score: number; explain_score: number; video_score: number }

type Opinion = {
  user_id: string
  publisher: number
  zsd_name: string
  practisetype: number
  rounds_id: string | number
  /** 1 like, 2 dislike. */
  c_type: 1 | 2
  comment: string
}

const EXPANSION = 'report/exercise/report/expansion'

/** @public */
export const reportApi = {
  getPracticeReportInfo: Object.assign(
    ({ isExpansion, zsd_title, finish_num }: Attempt) =>
      http.get<PracticeReport>(isExpansion ? EXPANSION : 'report/practice', { zsd_title, finish_num }),
    { path: 'report/practice' },
  ),
  getPracticeReportInfoNew: Object.assign(
    ({ isExpansion, zsd_title, finish_num }: Attempt) =>
      isExpansion
        ? http.get<PracticeReportNew>(EXPANSION, { zsd_title, finish_num })
        : get('report/practice/new')<PracticeReportNew>({ zsd_name: zsd_title, finish_num }),
    { path: 'report/practice/new' },
  ),
  getTestReportInfo: get('report/test')<
    TestReport,
    { evaluate_id?: number; finish_num?: number; term?: number; unit_num?: number }
  >,
  getVideoPracticeReportInfo: post('aiedu/question/report')<{ data?: QuestionReport }, ClassItem>,
  getPracticeReportInfoV2: post('aiedu/v2/question/report')<
    { data?: QuestionReportV2 },
    Item & { app_version: string }
  >,
  videoReportFeedBack: post('py/course/feedback/course/report')<void, PracticeRating>,
  /** Callers pass extra fields; only those that the server accepts are sent. */
  reportFeedBack: (opinion: Opinion) =>
    post('ai/feedback/practise/report')<void>(
      pick(opinion, ['user_id', 'publisher', 'zsd_name', 'practisetype', 'rounds_id', 'c_type', 'comment']),
    ),
  getHistoryReportList: ({ url, ...page }: { url: string; page_index: number; page_size: number }) =>
    http.get<unknown>(url, page),
  getKnowLedgeInfo: ({ knowledge }: { knowledge: string }) =>
    get('ai/knowledge_info')<unknown>({ knowledge, dontNeedAuth: true }),
  getNextZsd: get('ai/next_zsd')<
    { data?: { unitid: number; zsd_name: string } },
    GradePosition & { unitid: number; practisetype: number; zsd_name: string }
  >,
  getHistory: post('aiedu/question/history')<unknown, object>,
}
