import type {
  PracticeReport,
  PracticeReportNew,
  QuestionReport,
  QuestionReportV2,
  TestReport,
} from '../../src/core/api'
import { accountOf } from '../accountState'
import { type Call, type Family, refuse } from '../family'
import { items, type Result, resultsOf } from '../results'

const countRight = ({ answers }: Result) => answers.filter(({ isRight }) => isRight).length

/** The attempt that is asked for, or the last one. */
function resultOf(call: Call, isMeant: (result: Result) => boolean) {
  const attempt = Number(call.query.finish_num)
  const found = resultsOf(accountOf(call)).findLast(
    (result) => isMeant(result) && (!attempt || result.finish_num === attempt),
  )
  return found ?? refuse(400, 4000019, '历史数据丢失')
}

const answerRecords = ({ answers }: Result) =>
  JSON.stringify({ answers: answers.map(({ isRight, ...given }) => ({ ...given, status: Number(isRight) })) })

const practiceReport = (result: Result): PracticeReport => ({
  practice_volume: result.answers.length,
  correct_volume: countRight(result),
  time_consuming: result.seconds,
  smart_score: result.score,
  answer_records: answerRecords(result),
  term: result.term,
  publisher: result.publisher,
  stars: result.stars,
})

const comments: [score: number, comment: string][] = [
  [100, '全对！你已经把这个知识点学透了，去挑战更难的吧！'],
  [80, '做得很好，只差一点点就全对了。'],
  [60, '大部分都会了，把错题再看一看。'],
  [0, '别着急，先看看讲解，再来试一次。'],
]
const commentOn = (result: Result) => comments.find(([score]) => result.score >= score)?.[1] ?? ''

const practiceReportNew = (result: Result): PracticeReportNew => ({
  rounds_id: result.id,
  all_avg_score: 76,
  answered_num: result.answers.length,
  correct_num: countRight(result),
  time_elapsed: result.seconds,
  smart_score: result.score,
  comment: commentOn(result),
  anslogs: result.answers.map(({ question_id, answer, isRight }) => {
    return { question_id, answers: answer, answer_result: Number(!isRight), fallible_flag: 0 }
  }),
  term: result.term,
  publisher: result.publisher,
  stars: result.stars,
})

const testReport = (result: Result): TestReport => ({
  answer_volume: result.answers.length,
  correct_volume: countRight(result),
  time_consuming: result.seconds,
  now_score: result.score,
  evaluate_id: Number(result.item.split(' ')[1]),
  finish_num: result.finish_num,
  unit_num: result.unit,
  stars: result.stars,
  zsd_results: '[]',
  answer_records: answerRecords(result),
})

const ofBank = (call: Call) => {
  const item = items.bank(Number(call.body.do_type), String(call.body.name_id))
  return resultOf(call, (result) => result.item === item)
}

const questionReport = (result: Result): QuestionReport => ({
  name: result.name,
  timunum: result.answers.length,
  answered_num: result.answers.length,
  correct_num: countRight(result),
  time_elapsed: result.seconds,
  now_score: result.score,
  anslogs: result.answers.map(({ isRight }) => Number(!isRight)),
  btns: [2],
})

const levels: [score: number, level: string][] = [
  [100, 'S'],
  [90, 'A+'],
  [80, 'A'],
  [60, 'A-'],
  [0, 'B'],
]

const questionReportV2 = (result: Result): QuestionReportV2 => ({
  name: result.name,
  timunum: result.answers.length,
  correct_num: countRight(result),
  anslogs: result.answers.map(({ isRight }) => Number(!isRight)),
  have_videos: result.answers.map(() => 0),
  report_type: 1,
  rewards: [],
  time_elapsed: result.seconds,
  level: levels.find(([score]) => result.score >= score)?.[1] ?? '',
  score: { current: result.score, new_unit: result.score, total: 100 },
  precision: result.score,
  comment: commentOn(result),
})

export const reportFamily: Family = {
  'GET report/practice': (call) => {
    const item = items.practice(String(call.query.zsd_title))
    return practiceReport(resultOf(call, (result) => result.item === item))
  },
  'GET report/practice/new': (call) => {
    const item = items.practice(String(call.query.zsd_name))
    return practiceReportNew(resultOf(call, (result) => result.item === item))
  },
  /** Both designs of the report read this one, each its own fields. */
  'GET report/exercise/report/expansion': (call) => {
    const item = items.expansion(String(call.query.zsd_title))
    const result = resultOf(call, (one) => one.item === item)
    return { ...practiceReportNew(result), ...practiceReport(result) }
  },
  'GET report/test': (call) => {
    const { evaluate_id, term, unit_num } = call.query
    return testReport(
      resultOf(
        call,
        (result) =>
          result.item.startsWith(`test ${evaluate_id} `) &&
          (!term || result.term === Number(term)) &&
          (!unit_num || result.unit === Number(unit_num)),
      ),
    )
  },
  'POST aiedu/question/report': (call) => ({ data: questionReport(ofBank(call)) }),
  'POST aiedu/v2/question/report': (call) => ({ data: questionReportV2(ofBank(call)) }),
  'POST aiedu/question/history': () => ({}),
  'POST py/course/feedback/course/report': () => ({}),
  'POST ai/feedback/practise/report': () => ({}),
  'GET ai/next_zsd': () => ({}),
}
