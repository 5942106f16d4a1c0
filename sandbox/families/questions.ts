import { randomUUID } from 'node:crypto'
import {
  IN_PRACTICE,
  IN_TEST,
  isRight,
  type Question,
  questionOf,
  questionsFor,
  type Solution,
} from '../content/questions'
import { type Account, type Family, refuse } from '../family'
import { conquer, items, keepResult, mistakesOf, type Result, resultsOf } from '../results'

/** The address under which the app has opened a page, as far as it says what to ask. */
type Place = { path: string; query: Record<string, string | undefined>; account?: Account }

type Opened = {
  title: string
  /** Marked one by one, marked at the end, asked until it is right, or only looked at. */
  mode: 'practice' | 'test' | 'again' | 'view'
  questions: (Question & Solution & { given?: string })[]
  /** Which question shows first. */
  start?: number
  /** Can be sent to a friend. */
  isShared?: boolean
  /** What the result is kept under, and the screen that shows it; without them the page tells it itself. */
  item?: string
  unit?: number
  report?: (result: Result) => [route: string, params: object]
}

const termOf = ({ query: { grade, updown, term }, account }: Place) =>
  Number(term) || (Number(grade) - 1) * 2 + Number(updown) || account?.user.term || 1

const known = (id = '') => questionOf(id) ?? refuse(404, 4040003, '没有找到这道题')

/** One question with its solution, and what the child answered. */
const looked = (title: string, id?: string, given?: string): Opened => ({
  title,
  mode: 'view',
  questions: [{ ...known(id), given }],
})

const again = (id?: string): Opened => ({ title: '错题回放', mode: 'again', questions: [known(id)] })

const GUIDE = '新手引导'
/** The app's invitation says so. */
const IN_GUIDE = 8

function practised(point: string, term: number, isExpansion: boolean) {
  if (point === GUIDE) return questionsFor(point, 1, IN_GUIDE)
  if (!isExpansion) return questionsFor(point, term, IN_PRACTICE)
  return [...questionsFor(point, term, IN_PRACTICE / 2), ...questionsFor('思维', term, IN_PRACTICE / 2)]
}

function practice(place: Place, point: string): Opened {
  const { pType, unitid, videoname } = place.query
  const practisetype = Number(pType) || 0
  return {
    title: point,
    mode: 'practice',
    questions: practised(point, termOf(place), practisetype !== 0),
    item: practisetype ? items.expansion(point) : items.practice(point),
    unit: Number(unitid) || 0,
    report: ({ finish_num }) => [
      'unitPractiseReport',
      { title: point, practisetype, finish_num, unitid: Number(unitid) || undefined, videoname },
    ],
  }
}

const tests: Record<string, string> = { 1006: '单元模拟考', 1007: '期中模拟考', 1021: '期末冲刺' }

function test(place: Place, id: string): Opened {
  const [evaluate_id, unit, term] = [Number(id), Number(place.query.unitid) || 0, termOf(place)]
  return {
    title: tests[id] ?? '期末模拟考',
    mode: 'test',
    questions: questionsFor('', term, IN_TEST),
    item: items.test(evaluate_id, term, unit),
    unit,
    report: ({ finish_num }) => ['unitTestReport', { evaluate_id, finish_num, unit_num: unit || undefined }],
  }
}

/** The screen that shows a result of the newer question bank, by the page that asked. */
const reports: Record<string, string> = {
  excellent: 'videoPractiseReport',
  sync: 'videoPractiseReport',
  syncClassV2: 'syncPractiseReport',
  simulation: 'newUnitTextReport',
  simulationV2: 'syncTestReport',
}
const MY_MISTAKES = '1104'

/** New questions, or in "view" those that the child answered last. */
function bank(place: Place, page: string): Opened {
  const { account, query } = place
  const { name_id = '', part_name, unit_name, showType, param1, isTestingPoint } = query
  const do_type = Number(query.do_type)
  const title = part_name ?? unit_name ?? '练一练'
  const item = items.bank(do_type, name_id)
  const start = Number(query.index) || 0

  const last = account && resultsOf(account, item).at(-1)
  if (showType === 'view' && last) {
    const questions = last.answers.map(({ question_id, answer }) => ({ ...known(question_id), given: answer }))
    return { title, mode: 'view', questions, start }
  }
  const isTest = page.startsWith('simulation')
  const isMine = query.do_type === MY_MISTAKES
  const mistakes = account && isMine ? mistakesOf(account).filter((one) => !one.isConquered) : []
  const questions = mistakes.length
    ? mistakes.slice(-IN_PRACTICE).map(({ question_id }) => known(question_id))
    : questionsFor(title, termOf(place), isTest ? IN_TEST : IN_PRACTICE)
  if (showType === 'view') return { title, mode: 'view', questions, start }
  return {
    title,
    mode: isTest ? 'test' : 'practice',
    questions,
    item,
    report: () => [reports[page] ?? '', { do_type, name_id, param1, isTestingPoint }],
  }
}

function shared(place: Place): Opened {
  const { questions, start = 0 } = bank({ ...place, query: { ...place.query, showType: 'view' } }, '')
  const question = questions[start % questions.length] ?? refuse(404, 4040003, '没有找到这道题')
  return { title: '考考朋友', mode: 'view', questions: [question], isShared: true }
}

const mistakeIn = (account: Account, id: string) =>
  mistakesOf(account).findLast(({ question_id }) => question_id === id)?.answer

/** The question that many got wrong, by its place in the ranking. */
const ranked = ({ query: { index = '0' } }: Place) => looked('题目解析', `multiply-5-0-${Number(index) + 1}`)

const pages: [path: RegExp, open: (place: Place, id: string) => Opened][] = [
  [/^\/practise\/new\/(.+)/, practice],
  [/^\/evaluate\/new\/(\d+)/, test],
  [
    /^\/plan\/test$/,
    (place) => ({ title: '入学小测', mode: 'test', questions: questionsFor('', termOf(place), IN_PRACTICE) }),
  ],
  [/^\/check\/question\/(.+)/, ({ query }, id) => looked('正确答案', id, query.answer ?? known(id).answer)],
  [/^\/take\/wrong\/(.+)/, (_, id) => again(id)],
  [/^\/check\/wrong\/(.+)/, ({ account }, id) => looked('错题回放', id, account && mistakeIn(account, id))],
  [/^\/practice\/(excellent|sync|syncClassV2|simulationV2|simulation)$/, bank],
  [/^\/shareQuestion$/, shared],
  [
    /^\/wrongNote$/,
    ({ query }) =>
      query.showType === 'operate' ? again(query.questionId) : looked('错题回放', query.questionId, query.answer),
  ],
  [/^\/(wrong|question)Preview$/, ({ query }) => looked('题目预览', query.questionId)],
  [/^\/rankJx$/, ranked],
]

function openedAt(account: Account | undefined, body: Record<string, unknown>) {
  const path = String(body.path)
  // Addresses write a param that is missing as a text.
  const given = Object.entries(body.query ?? {}).filter(([, value]) => !['', 'null', 'undefined'].includes(value))
  for (const [known, open] of pages) {
    const match = known.exec(path)
    if (match) return open({ path, query: Object.fromEntries(given), account }, match[1] ?? '')
  }
  return refuse(404, 4040004, '没有这个页面')
}

type Answered = { id: string; answer: string }

/** What hosted pages ask for. They show the token of their address; one without a token asks as nobody. */
export const questionFamily: Family = {
  'POST /ask/questions': ({ account, body }) => {
    const { title, mode, questions, start = 0, isShared } = openedAt(account, body)
    const asked = mode === 'view' ? questions : questions.map(({ answer, why, ...question }) => question)
    return { attempt: randomUUID(), title, mode, questions: asked, start, isShared }
  },

  'POST /ask/mark': ({ body }) => {
    const { answer, why } = known(String(body.id))
    return { isRight: isRight(String(body.id), String(body.answer)), answer, why }
  },

  'POST /ask/result': ({ account, body, now }) => {
    const { title, mode, item, unit = 0, report } = openedAt(account, body)
    const answers = (body.answers as Answered[]).map(({ id, answer }) => {
      return { question_id: id, answer, isRight: isRight(id, answer) }
    })
    const right = answers.filter((one) => one.isRight)
    if (account && mode === 'again') for (const { question_id } of right) conquer(account, question_id)
    if (!account || !item || !report) return { right: right.length, all: answers.length }
    const term = termOf({ path: '', query: body.query as Place['query'], account })
    const attempt = { id: String(body.attempt), item, name: title, term, unit, answers }
    const [route, params] = report(keepResult(account, { ...attempt, seconds: Number(body.seconds) || 0, at: now }))
    return { route, params }
  },

  'POST /ask/problem': ({ body }) => {
    if (!body.text) refuse(400, 4000070, '请写一写遇到了什么问题')
  },
}
