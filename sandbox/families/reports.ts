/*
 * Turns stored results into the report shapes that the app's different report pages read. A
 * handler names the item it wants, `resultOf` finds the attempt or refuses, and a mapper reshapes
 * it. The two overviews of mock tests instead group all matching results by paper and unit. Right
 * and wrong are coded differently from shape to shape, so the flags can't be moved between them
 * unchanged.
 */
import type {
  PracticeReport,
  PracticeReportNew,
  QuestionReport,
  QuestionReportV2,
  TestReport,
} from '../../src/core/api'
import { accountOf } from '../accountState'
import { nextLevelOf, PART_PRACTICE, placeOf } from '../content/syncPlan'
import { type Call, type Family, refuse } from '../family'
import { countRight, items, pointScoresOf, type Result, resultsOf } from '../results'
import { syncVerdictOf } from '../syncProgress'

/** The requested attempt, or the latest one. */
function resultOf(call: Call, isMeant: (result: Result) => boolean) {
  // A missing number becomes NaN and a zero stays 0; both mean that any attempt will do, and
  // `findLast` then picks the latest. The number comes from the query even for the endpoints that
  // name their item in the body.
  const attempt = Number(call.query.finish_num)
  const found = resultsOf(accountOf(call)).findLast(
    (result) => isMeant(result) && (!attempt || result.finish_num === attempt),
  )
  return found ?? refuse(400, 4000019, '历史数据丢失')
}

/**
 * Replaces `isRight` by a `status` of 1 for right and 0 for wrong, passes the other answer fields
 * through, and returns the whole as JSON text.
 */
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

/**
 * Must run from the highest score to the lowest, since the first threshold reached wins: 85 skips
 * 100 and takes the comment for 80. The entry for 0 catches the rest.
 */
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
  anslogs: result.answers.map(({ question_id, answer, isRight }, index) => {
    // `answer_result` is 1 for a wrong answer, the reverse of `status` in `answerRecords`.
    // `fallible_flag` depends on position alone and marks every fourth question.
    return { question_id, answers: answer, answer_result: Number(!isRight), fallible_flag: Number(index % 4 === 3) }
  }),
  term: result.term,
  publisher: result.publisher,
  stars: result.stars,
})

/**
 * `evaluate_id` is read back from the item key, whose second word is the paper's id, so a change
 * to the format of test keys must be made here and in `testsTaken` too. Points are worth ten per
 * question: 3 right of 4 gives 30 of 40.
 */
const testReport = (result: Result): TestReport => ({
  answer_volume: result.answers.length,
  correct_volume: countRight(result),
  time_consuming: result.seconds,
  now_score: result.score,
  evaluate_id: Number(result.item.split(' ')[1]),
  finish_num: result.finish_num,
  unit_num: result.unit,
  stars: result.stars,
  zsd_results: JSON.stringify(
    pointScoresOf(result).map(({ name, right, all }) => ({
      zsd_name: name,
      smart_score: right * 10,
      full_score: all * 10,
    })),
  ),
  answer_records: answerRecords(result),
})

const ofBank = (call: Call) => {
  const item = items.bank(Number(call.body.do_type), String(call.body.name_id))
  return resultOf(call, (result) => result.item === item)
}

/** 1 leads on, 2 repeats the item, 3 repeats it for its mistakes. */
function buttonsFor(result: Result, doType: number, hasNext: boolean) {
  // Moving on takes both a next level and a score of at least 60.
  const onward = hasNext && result.score >= 60 ? [1] : []
  // A part's practice with 80 and a next level gives [1, 3]; with 100 it gives [1, 2], as no
  // mistakes are left to repeat.
  return [...onward, doType === PART_PRACTICE && result.score < 100 ? 3 : 2]
}

/**
 * In `anslogs` 1 marks a wrong answer. A knowledge point is flagged as weak at 60 percent or less,
 * so 3 right of 5 is still flagged.
 */
function questionReport(result: Result, { body }: Call): QuestionReport {
  // Undefined when no level follows, which also removes the button that leads on.
  const nextpart = nextLevelOf(body.name_id)
  return {
    name: result.name,
    timunum: result.answers.length,
    answered_num: result.answers.length,
    correct_num: countRight(result),
    time_elapsed: result.seconds,
    now_score: result.score,
    anslogs: result.answers.map(({ isRight }) => Number(!isRight)),
    test_points: pointScoresOf(result).map(({ name, right, all }) => ({ name, bad_flag: Number(right / all <= 0.6) })),
    btns: buttonsFor(result, Number(body.do_type), nextpart !== undefined),
    nextpart,
  }
}

function questionReportV2(result: Result, call: Call): QuestionReportV2 {
  const { level, improved, prediction } = syncVerdictOf(accountOf(call), result, call.now)
  // A unit without a part means that the item covers the whole unit, so the title names the unit;
  // otherwise the result's own name is used.
  const { unit, part } = placeOf(call.body.name_id)
  return {
    name: unit && !part ? `第${unit.number}单元《${unit.name}》` : result.name,
    timunum: result.answers.length,
    correct_num: countRight(result),
    anslogs: result.answers.map(({ isRight }) => Number(!isRight)),
    have_videos: result.answers.map(() => 0),
    report_type: 1,
    rewards: [{ id: 1, num: result.stars }],
    time_elapsed: result.seconds,
    level,
    // A part's practice tells its gain, a test the score that it predicts.
    score: { current: part ? improved : prediction, new_unit: prediction, total: 100 },
    precision: result.score,
    comment: part && result.score === 100 ? '全对，太厉害啦！' : commentOn(result),
  }
}

/** The mock tests of the book asked for that the child has taken, each with its attempts. */
function testsTaken({ account, query }: Call) {
  // Keyed by paper and unit together, because the same paper id can be taken for several units.
  // The map keeps the order in which each test was first taken.
  const taken = new Map<string, { test: { evaluate_id: number; unit_num: number }; results: Result[] }>()
  for (const result of account ? resultsOf(account) : []) {
    const [kind, id] = result.item.split(' ')
    // A missing term or publisher becomes NaN, which equals nothing, so the list is then empty.
    if (kind !== 'test' || result.term !== Number(query.term) || result.publisher !== Number(query.publisher)) continue
    const key = `${id} ${result.unit}`
    // Each group holds at least one result, so the callers can take a maximum without checking for
    // an empty list.
    const results = [...(taken.get(key)?.results ?? []), result]
    taken.set(key, { test: { evaluate_id: Number(id), unit_num: result.unit }, results })
  }
  return [...taken.values()]
}

export const reportFamily: Family = {
  'GET report/practice': (call) => {
    const item = items.practice(String(call.query.zsd_title))
    return practiceReport(resultOf(call, (result) => result.item === item))
  },
  'GET report/practice/new': (call) => {
    const item = items.practice(String(call.query.zsd_name))
    return practiceReportNew(resultOf(call, (result) => result.item === item))
  },
  /** Serves both report designs; each reads its own fields. */
  'GET report/exercise/report/expansion': (call) => {
    const item = items.expansion(String(call.query.zsd_title))
    const result = resultOf(call, (one) => one.item === item)
    // The fields that both shapes name hold the same values, so the order of the spreads doesn't
    // matter.
    return { ...practiceReportNew(result), ...practiceReport(result) }
  },
  'GET report/test': (call) => {
    // Term and unit narrow the search only when given. A `unit_num` of "0" is a non-empty string,
    // so it does narrow, to results stored with unit 0.
    const { evaluate_id, term, unit_num } = call.query
    return testReport(
      resultOf(
        call,
        (result) =>
          result.item === items.test(Number(evaluate_id)) &&
          (!term || result.term === Number(term)) &&
          (!unit_num || result.unit === Number(unit_num)),
      ),
    )
  },
  'GET unit/semester_test_highest_score': (call) => ({
    test_highest_score: testsTaken(call).map(({ test, results }) => {
      // The best score of all attempts, not the latest.
      return { ...test, max_score: Math.max(...results.map(({ score }) => score)) }
    }),
  }),
  'GET unit/semester/test/stat': (call) => ({
    stat_list: testsTaken(call).map(({ test, results }) => {
      // Pools the answers of all attempts before dividing, so longer attempts weigh more: 5 of 10
      // and 20 of 20 give 25 / 30, about 0.83, not the average of 0.75.
      const answers = results.flatMap((result) => result.answers)
      const correct_rate = answers.filter(({ isRight }) => isRight).length / answers.length
      return { ...test, correct_rate, done_cnt: results.length }
    }),
  }),
  'POST aiedu/question/report': (call) => ({ data: questionReport(ofBank(call), call) }),
  'POST aiedu/v2/question/report': (call) => ({ data: questionReportV2(ofBank(call), call) }),
  'POST py/course/feedback/course/report': () => ({}),
  'POST ai/feedback/practise/report': () => ({}),
}
