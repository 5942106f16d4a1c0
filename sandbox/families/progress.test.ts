/*
 * Checks the textbook content and the progress endpoints, calling the handlers directly without a
 * server. `practise` stores results for the account and `ask` reads back what the handlers make of
 * them. Every test starts with a newly created account, so no results carry over.
 */
import type { Completion, SemesterKnowledgeProgress, ZsdVideoTree } from '../../src/core/api'
import { questionsFor } from '../content/questions'
import { unitsOf } from '../content/textbooks'
import type { Account } from '../family'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { items, keepResult } from '../results'
import { progressFamily } from './progress'

let account: Account
/**
 * The cast only names the expected shape; nothing checks it. A path without a handler yields
 * undefined instead of throwing.
 */
const ask = <Answer>(path: string, query: Record<string, string>) =>
  progressFamily[`GET ${path}`]?.({ account, now: 0, origin: '', query, body: {} }) as Answer

/**
 * Grade 3 with updown 1 is semester 3 * 2 - 1 = 5, the term that `practise` stores and the
 * semester asked for below.
 */
const book = { grade: '3', updown: '1', publisher: '1' }

/**
 * Stores eight answers, the first `right` of them correct, so 6 scores 75 and 8 scores 100. The
 * random id makes each call a separate attempt.
 */
function practise(item: string, right: number) {
  const answers = Array.from({ length: 8 }, (_, index) => ({ question_id: '', answer: '', isRight: index < right }))
  keepResult(account, { id: `${Math.random()}`, item, name: '', term: 5, unit: 0, answers, seconds: 60, at: 0 })
}

beforeEach(() => {
  account = createPeople(keyPair()).accountOf('phone_num', '13900000000').account
})

test.each([1, 2])('the book of edition %i names every point once, and there are questions for each', (publisher) => {
  const terms = Array.from({ length: 12 }, (_, index) => unitsOf(publisher, index + 1))
  // Comparing lists rather than one boolean shows which term has fewer than five units.
  expect(terms.map((units) => units.length >= 5)).toEqual(terms.map(() => true))
  const points = terms.flatMap((units, index) =>
    units.flatMap(({ chapters, advanced }) =>
      [...chapters.flatMap((chapter) => chapter.points), ...advanced].map((name) => ({ name, term: index + 1 })),
    ),
  )
  const names = points.map(({ name }) => name)
  // Leaves only repeated names, so a failure prints them. Names must be unique across all terms
  // and kinds of points, because results are found by point name, not by term.
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
  // Names are used in URLs and delimited lists, so they must not contain separators.
  expect(names.filter((name) => /[?#%/&：；\s]/.test(name))).toEqual([])
  expect(points.filter(({ name, term }) => questionsFor(name, term, 4).length < 4)).toEqual([])
})

test('what the child has practised comes back in every list', () => {
  practise(items.practice('乘加混合运算'), 6)
  practise(items.practice('乘加混合运算'), 4)
  practise(items.expansion('巧添小括号'), 8)
  // Practised last but part of no unit, so the latest record below must pass over it.
  practise(items.practice('新手引导'), 8)

  const unitOf = (practice_type: string) =>
    ask<SemesterKnowledgeProgress>('ai/semester_knowledge_progress', { ...book, practice_type }).data.units[0]
  expect(unitOf('0')).toMatchObject({ unitid: 1, unitname: '混合运算', finish_num: 1, zsd_num: 4 })
  // Two attempts with 75 and 50 count as two done, and the better score is kept. The unit still
  // counts one finished point.
  expect(unitOf('0')?.zsds[0]).toMatchObject({ name: '乘加混合运算', done_num: 2, max_score: 75 })
  expect(unitOf('1')).toMatchObject({ finish_num: 1, zsd_num: 1, zsds: [{ name: '巧添小括号', max_score: 100 }] })
  const [chapter] = ask<ZsdVideoTree>('ai/semester/zsd/videos', book).data.units[0]?.chats ?? []
  expect(chapter).toMatchObject({ chatname: '小熊购物', zsds: [{ max_score: 75 }, { max_score: 0 }] })

  expect(ask('ai/exercise_info_summary', book)).toMatchObject({
    data: { practiceinfo: { finish_num: 1 }, expandinfo: { finish_num: 1, zsd_num: 9 } },
  })
  const latest = 'user/specified_semester_latest_practice_record'
  const last = { q_num: '5-1-1', knowledge_name: '乘加混合运算' }
  expect(ask(latest, { semester: '5', publisher: '1' })).toEqual(last)
  // Unit 2 has no practice, and the one in unit 1 must not be returned in its place.
  expect(ask(latest, { semester: '5', publisher: '1', unitId: '2' })).toEqual({})
})

test('a unit is complete when each of its points has been done', () => {
  account.user.publisher = 2
  // `practise` stores term 5, yet the unit of term 4 counts it, because completion goes by point
  // name alone.
  practise(items.practice('克的认识'), 8)
  const units = () => ask<Completion>('otr/study/completion', {}).unit_completion
  // One point of three is 33.3 percent, rounded down. Units at zero are left out of the list.
  expect(units()).toEqual([{ term: 4, publisher: 2, num: 7, status: 33 }])
  // One right answer of eight is enough: a point counts as done after any attempt, whatever its
  // score.
  practise(items.practice('千克的认识'), 1)
  practise(items.practice('千克和克的换算'), 1)
  expect(units()).toEqual([{ term: 4, publisher: 2, num: 7, status: 100 }])
})
