/*
 * Plays through the score-raising plan with finished sets put straight into the account's results,
 * without going through an upload. `finish` builds such a result, and the handlers then derive
 * ratings, scores, offers and stars from it. Each test gets a new account at a fixed evening hour,
 * so adding one day to `now` crosses midnight.
 */
import { DAY } from '../accountState'
import { syncId } from '../content/syncPlan'
import type { Account, Family } from '../family'
import { keyPair } from '../keys'
import { createPeople } from '../people'
import { items, keepResult } from '../results'
import { syncQuestionsOf } from '../syncProgress'
import { syncClassFamily } from './syncClass'

const BOOK = { publisher: '1', semester: '5' }
/**
 * The same book and unit as in `BOOK` and the summary query; if they differ, the results belong to
 * another unit and the summary stays empty.
 */
const [TEST, PART] = [syncId(1, 5, 2), syncId(1, 5, 2, 1)]
const keys = keyPair()

let account: Account
let now: number

beforeEach(() => {
  account = createPeople(keys).accountOf('phone_num', '13900000000').account
  now = Date.parse('2024-03-05T20:00:00+08:00')
})

const ask = (path: keyof Family, query = {}, body = {}) =>
  syncClassFamily[path]?.({ account, now, origin: '', query, body })

/**
 * Answers the set's own questions, the first `wrong` of them wrongly: 3 makes indexes 0 to 2 wrong
 * and the rest right.
 */
function finish(doType: number, nameId: number, wrong = 0) {
  const questions = syncQuestionsOf(account, doType, nameId)?.questions ?? []
  const answers = questions.map(({ id }, index) => ({ question_id: id, answer: '', isRight: index >= wrong }))
  const item = items.bank(doType, String(nameId))
  keepResult(account, { id: String(Math.random()), item, name: '', term: 5, unit: 2, answers, seconds: 1, at: now })
}

test("a test rates its unit and earns stars once; today's gain ends at midnight", () => {
  const summary = () => ask('GET aiedu/v2/study/unit/summary', { ...BOOK, unit_number: '2' })
  finish(2103, TEST, 5)
  expect(summary()).toMatchObject({ data: { level: 'B', score: { prediction: 70, improved_today: 0 } } })
  expect(ask('GET aiedu/v2/study/semesterunits', BOOK)).toMatchObject({ data: { last_unit_number: 2 } })
  // The second claim finds the same test already rewarded and pays 0.
  expect([1, 2].map(() => ask('POST aiedu/reward', {}, { type: 1 }))).toEqual([
    { data: { star_value: 50 } },
    { data: { star_value: 0 } },
  ])

  finish(1101, PART)
  expect(summary()).not.toMatchObject({ data: { score: { improved_today: 0 } } })
  // Only the day's gain goes back to 0; the prediction stays off its old 70, as the last check
  // shows.
  now += DAY
  expect(summary()).toMatchObject({ data: { score: { improved_today: 0 } } })
  expect(summary()).not.toMatchObject({ data: { score: { prediction: 70 } } })
})

test('a set stays on offer until it earns a medal, and medals are exchanged once', () => {
  const content = () => ask('GET aiedu/v2/study/partcontent', { part_id: String(PART) })
  finish(1101, PART, 3)
  finish(1102, PART)
  expect(content()).toMatchObject({
    data: { next_questions: [{ do_type: 1101 }, { do_type: 1103 }, { do_type: 1104, q_num: 3 }] },
  })
  const stars = account.stars
  // The flawless set 1102 earns an S medal worth 20 stars. Set 1101, with three wrong, earns none,
  // and the second exchange adds nothing.
  for (const _ of [1, 2]) ask('POST aiedu/reward', {}, { type: 2 })
  expect(account.stars).toBe(stars + 20)
})
