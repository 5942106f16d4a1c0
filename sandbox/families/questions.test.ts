/*
 * Plays hosted pages from opening to result by calling the handlers directly, then checks what was
 * stored for the account. `finish` fetches a sheet, answers it and submits it, by default with
 * only the first answer wrong. Each test begins with a new account, so results, stars and mistakes
 * start afresh.
 */
import { type Question, questionOf } from '../content/questions'
import type { Account } from '../family'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { items, mistakesOf, resultsOf } from '../results'
import { questionFamily } from './questions'

type Sheet = { attempt: string; mode: string; questions: Question[] }
type Outcome = { route?: string; params?: object; right?: number }

let account: Account
const ask = <Answer>(what: keyof typeof questionFamily, body: object) =>
  questionFamily[what]?.({ account, now: 0, origin: '', query: {}, body: { ...body } }) as Answer

/** Answers all questions of the page at this URL, the first one wrongly. */
function finish(
  path: string,
  query: object,
  answerOf = (id: string, index: number) => (index ? questionOf(id)?.answer : '?'),
) {
  // The result repeats the path and query because its handler opens the page anew from them. The
  // attempt id ties the submission to this sheet.
  const { attempt, questions } = ask<Sheet>('POST /ask/questions', { path, query })
  const answers = questions.map(({ id }, index) => ({ id, answer: answerOf(id, index) }))
  const result = { path, query, attempt, answers, seconds: 65 }
  return { result, outcome: ask<Outcome>('POST /ask/result', result) }
}

beforeEach(() => {
  account = createPeople(keyPair()).accountOf('phone_num', '13900000000').account
})

// Each row gives a page, its query, and the report route and params expected. A `videoname` of
// "undefined" must be treated as missing; `toEqual` accepts params where that field is absent or
// undefined.
test.each([
  [
    '/practise/new/凑十法',
    { pType: '0', unitid: '3', videoname: 'undefined' },
    'unitPractiseReport',
    { title: '凑十法', practisetype: 0, finish_num: 1, unitid: 3 },
  ],
  ['/practise/new/凑十法', { pType: '1' }, 'unitPractiseReport', { title: '凑十法', practisetype: 1, finish_num: 1 }],
  ['/evaluate/new/1006', { unitid: '3' }, 'unitTestReport', { evaluate_id: 1006, finish_num: 1, unit_num: 3 }],
  ['/practice/excellent', { do_type: '2002', name_id: 'v' }, 'videoPractiseReport', { do_type: 2002, name_id: 'v' }],
  ['/practice/simulationV2', { do_type: '2003', name_id: 'u' }, 'syncTestReport', { do_type: 2003, name_id: 'u' }],
])('%s %j ends at %s', (path, query, route, params) => {
  const { result, outcome } = finish(path, query)
  expect(outcome).toEqual({ route, params })
  // Submitting the same attempt again must return the same outcome without a second stored result
  // or more stars, as the checks below confirm.
  expect(ask('POST /ask/result', result)).toEqual(outcome)
  expect(resultsOf(account)).toHaveLength(1)
  const [{ answers = [], score, stars, seconds } = {}] = resultsOf(account)
  // One wrong answer costs its share of 100, and each right one earns a star: ten answers would
  // give a score of 90 and 9 stars.
  expect([score, stars, seconds]).toEqual([Math.round(100 - 100 / answers.length), answers.length - 1, 65])
  expect(account.stars).toBe(stars)
})

test('a mistake stays in the notebook until it is answered right', () => {
  finish('/practise/new/凑十法', { pType: '0' })
  expect(resultsOf(account, items.practice('凑十法'))).toHaveLength(1)
  const [{ question_id = '', isConquered } = {}] = mistakesOf(account)
  expect(isConquered).toBe(false)
  finish(`/take/wrong/${question_id}`, {}, () => '?')
  // Matching an array also fixes its length, so a second wrong answer must not add another entry.
  expect(mistakesOf(account)).toMatchObject([{ isConquered: false }])
  finish(`/take/wrong/${question_id}`, {}, (id) => questionOf(id)?.answer)
  // A conquered mistake stays in the list and is only flagged.
  expect(mistakesOf(account)).toMatchObject([{ question_id, isConquered: true }])
})
