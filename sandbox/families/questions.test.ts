import { kinds, type Question, questionOf, questionsFor } from '../content/questions'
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

/** Answers everything that the page at this address asks, the first question wrong. */
function finish(
  path: string,
  query: object,
  answerOf = (id: string, index: number) => (index ? questionOf(id)?.answer : '?'),
) {
  const { attempt, questions } = ask<Sheet>('POST /ask/questions', { path, query })
  const answers = questions.map(({ id }, index) => ({ id, answer: answerOf(id, index) }))
  const result = { path, query, attempt, answers, seconds: 65 }
  return { result, outcome: ask<Outcome>('POST /ask/result', result) }
}

beforeEach(() => {
  account = createPeople(keyPair()).accountOf('phone_num', '13900000000').account
})

test('every kind of question has an answer that can be given, in every term', () => {
  const ids = kinds.flatMap((kind) =>
    Array.from({ length: 240 }, (_, seed) => `${kind}-${(seed % 12) + 1}-0-${seed * 7919}`),
  )
  const faulty = ids.filter((id) => {
    const { ask: words, answer = '', why, choices } = questionOf(id) ?? {}
    const canBeGiven = choices ? choices.length > 1 && choices.includes(answer) : Number(answer) >= 0
    return !canBeGiven || /undefined|NaN|\.\d{4}/.test(`${words}${why}${answer}`)
  })
  expect(faulty).toEqual([])
})

test.each([
  ['20以内的进位加法', 1, /^carry/],
  ['7的乘法口诀', 3, /^multiply-3-7-/],
  ['小数的大小比较', 8, /^compare/],
  ['百分数的应用', 11, /^percent/],
  ['认识钟表', 2, /^clock/],
])('%s asks questions of its own kind, none twice', (point, term, kind) => {
  const questions = questionsFor(point, term, 8)
  expect(new Set(questions.map(({ ask: words, picture }) => words + picture)).size).toBe(8)
  for (const { id } of questions) expect(id).toMatch(kind)
})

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
  expect(ask('POST /ask/result', result)).toEqual(outcome)
  expect(resultsOf(account)).toHaveLength(1)
  const [{ answers = [], score, stars, seconds } = {}] = resultsOf(account)
  expect([score, stars, seconds]).toEqual([Math.round(100 - 100 / answers.length), answers.length - 1, 65])
  expect(account.stars).toBe(stars)
})

test('a mistake stays in the notebook until it is answered right', () => {
  finish('/practise/new/凑十法', { pType: '0' })
  expect(resultsOf(account, items.practice('凑十法'))).toHaveLength(1)
  const [{ question_id = '', isConquered } = {}] = mistakesOf(account)
  expect(isConquered).toBe(false)
  finish(`/take/wrong/${question_id}`, {}, () => '?')
  expect(mistakesOf(account)).toMatchObject([{ isConquered: false }])
  finish(`/take/wrong/${question_id}`, {}, (id) => questionOf(id)?.answer)
  expect(mistakesOf(account)).toMatchObject([{ question_id, isConquered: true }])
})
