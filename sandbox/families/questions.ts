import { randomUUID } from 'node:crypto'
import { accountState } from '../accountState'
import { lessonOf } from '../content/bank'
import { paperOf, questionsAcross, reportVersionOf, unitNumberOf } from '../content/papers'
import {
  IN_PRACTICE,
  IN_TEST,
  isRight,
  type Question,
  questionOf,
  questionsFor,
  type Solution,
} from '../content/questions'
import { wrongRankingOf } from '../content/wrongRanking'
import { type Account, type Family, refuse } from '../family'
import { conquer, items, keepResult, mistakesOf, type Result, resultsOf } from '../results'
import { syncQuestionsOf } from '../syncProgress'

/** The parts of a hosted page's URL that select its questions. */
type Place = { path: string; query: Record<string, string | undefined>; account?: Account }

type Opened = {
  title: string
  /** practice: marked per question; test: marked at the end; again: repeated until right; view: read-only. */
  mode: 'practice' | 'test' | 'again' | 'view'
  questions: (Question & Solution & { given?: string; point?: string })[]
  /** Which question shows first. */
  start?: number
  /** Can be sent to a friend. */
  isShared?: boolean
  /** The key that the result is stored under. Without it and `report`, the page shows the result itself. */
  item?: string
  unit?: number
  /** Of the item, where the address doesn't tell it. */
  term?: number
  /** It asks earlier mistakes again: a right answer conquers them. */
  isRepair?: boolean
  report?: (result: Result) => [route: string, params: object]
}

const termOf = ({ query: { grade, updown, term }, account }: Place) =>
  Number(term) || (Number(grade) - 1) * 2 + Number(updown) || account?.user.term || 1

const known = (id = '') => questionOf(id) ?? refuse(404, 4040003, '没有找到这道题')

/** A read-only view of one question, with its solution and the child's answer. */
const looked = (title: string, id?: string, given?: string): Opened => ({
  title,
  mode: 'view',
  questions: [{ ...known(id), given }],
})

const again = (id?: string): Opened => ({ title: '错题回放', mode: 'again', questions: [known(id)] })

const GUIDE = '新手引导'
/** Must match the question count in the app's invitation modal. */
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
      practisetype || reportVersionOf(point) === 1 ? 'unitPractiseReport' : 'unitPractiseReportAB',
      { title: point, practisetype, finish_num, unitid: Number(unitid) || undefined, videoname },
    ],
  }
}

const tests: Record<string, string> = { 1006: '单元模拟考', 1007: '期中模拟考', 1021: '期末冲刺' }

function test(place: Place, id: string): Opened {
  const evaluate_id = Number(id)
  const unit = unitNumberOf(evaluate_id, Number(place.query.unitid) || 0)
  return {
    title: tests[id] ?? '期末模拟考',
    mode: 'test',
    questions: paperOf(evaluate_id, place.account?.user.publisher ?? 1, termOf(place), unit),
    item: items.test(evaluate_id),
    unit,
    report: ({ finish_num }) => ['unitTestReport', { evaluate_id, finish_num, unit_num: unit || undefined }],
  }
}

/** Report route for each page of the newer question bank. */
const reports: Record<string, string> = {
  excellent: 'videoPractiseReport',
  sync: 'videoPractiseReport',
  syncClassV2: 'syncPractiseReport',
  simulation: 'newUnitTextReport',
  simulationV2: 'syncTestReport',
}
const MY_MISTAKES = 1104

/** The questions of a course lesson, or of an item that nobody knows. */
function lessonQuestions(place: Place, isTest: boolean) {
  const { name_id = '', special_name, part_name, unit_name } = place.query
  const name = special_name ?? part_name ?? unit_name ?? '练一练'
  const lesson = lessonOf(name_id) ?? { name, term: termOf(place), points: [name] }
  const questions = questionsAcross(lesson.points, lesson.term, isTest ? IN_TEST : IN_PRACTICE)
  return { title: lesson.name, term: lesson.term, questions }
}

/** New questions, or in "view" those that the child answered last. */
function bank(place: Place, page: string): Opened {
  const { account, query } = place
  const { name_id = '', showType, param1, isTestingPoint } = query
  const do_type = Number(query.do_type)
  const item = items.bank(do_type, name_id)
  const start = Number(query.index) || 0

  const last = account && resultsOf(account, item).at(-1)
  if (showType === 'view' && last) {
    const questions = last.answers.map(({ question_id, answer }) => ({ ...known(question_id), given: answer }))
    return { title: last.name, mode: 'view', questions, start: Math.min(start, questions.length - 1) }
  }
  const isTest = page.startsWith('simulation')
  const isFixing = query.wrong_types === 'all'
  const sheet = syncQuestionsOf(account, do_type, name_id, isFixing) ?? lessonQuestions(place, isTest)
  if (showType === 'view') return { ...sheet, mode: 'view', start: Math.min(start, sheet.questions.length - 1) }
  return {
    ...sheet,
    mode: isTest ? 'test' : 'practice',
    item,
    isRepair: isFixing || do_type === MY_MISTAKES,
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

/** A commonly missed question, by its index in the ranking. */
const ranked = (place: Place) =>
  looked('题目解析', wrongRankingOf(termOf(place))[Number(place.query.index ?? 0)]?.question_id ?? '')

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
  // The app serialises missing params as "", "null" or "undefined".
  const given = Object.entries(body.query ?? {}).filter(([, value]) => !['', 'null', 'undefined'].includes(value))
  for (const [known, open] of pages) {
    const match = known.exec(path)
    if (match) return open({ path, query: Object.fromEntries(given), account }, match[1] ?? '')
  }
  return refuse(404, 4040004, '没有这个页面')
}

type Answered = { id: string; answer: string }

/** The knowledge point that each question was asked for, by the question's id. */
const pointsAsked = accountState(() => new Map<string, string>())

/** Endpoints for hosted pages. They authenticate with the token from their URL; without one they are anonymous. */
export const questionFamily: Family = {
  'POST /ask/questions': ({ account, body }) => {
    const { title, mode, questions, start = 0, isShared } = openedAt(account, body)
    if (questions.length === 0) refuse(404, 4040005, '错题都攻克啦，没有要订正的题')
    for (const { id, point } of questions) if (account && point) pointsAsked(account).set(id, point)
    const asked = mode === 'view' ? questions : questions.map(({ answer, why, ...question }) => question)
    // On the keypad for all questions of a sheet, or it would give an answer away.
    const hasDecimals = questions.some(({ ask, answer }) => /\d\.\d/.test(`${ask} ${answer}`))
    return { attempt: randomUUID(), title, mode, questions: asked, start, isShared, hasDecimals }
  },

  'POST /ask/mark': ({ body }) => {
    const { answer, why } = known(String(body.id))
    return { isRight: isRight(String(body.id), String(body.answer)), answer, why }
  },

  'POST /ask/result': ({ account, body, now }) => {
    const { title, mode, item, unit = 0, report, isRepair, ...opened } = openedAt(account, body)
    const answers = (body.answers as Answered[]).map(({ id, answer }) => {
      return { question_id: id, answer, isRight: isRight(id, answer), point: account && pointsAsked(account).get(id) }
    })
    const right = answers.filter((one) => one.isRight)
    if (account && (mode === 'again' || isRepair)) for (const { question_id } of right) conquer(account, question_id)
    if (!account || !item || !report) return { right: right.length, all: answers.length }
    const term = opened.term ?? termOf({ path: '', query: body.query as Place['query'], account })
    const attempt = { id: String(body.attempt), item, name: title, term, unit, answers, isRepair }
    const [route, params] = report(keepResult(account, { ...attempt, seconds: Number(body.seconds) || 0, at: now }))
    return { route, params }
  },

  'POST /ask/problem': ({ body }) => {
    if (!body.text) refuse(400, 4000070, '请写一写遇到了什么问题')
  },
}
