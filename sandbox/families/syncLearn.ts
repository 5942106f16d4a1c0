/*
 * Serves the textbook plan as a tree of units, chapters and parts, together with the pages behind
 * it: part content, unit summary, testing points and papers. `treeOf` builds the part of the tree
 * that both versions share, and callers pass functions that add their own progress. Opening a
 * part's page records the visit, from which the place to continue can later be found. Practice
 * figures are derived from stored attempts; the time spent on pages is the state kept here.
 */
import type { SyncUnit, SyncUnitTree } from '../../src/core/api'
import { accountOf, accountState } from '../accountState'
import {
  countOf,
  FINAL,
  MID_TERM,
  nextLevelOf,
  PART_PRACTICE,
  type PlanPart,
  type PlanUnit,
  placeOf,
  planOf,
  syncId,
  UNIT_TEST,
} from '../content/syncPlan'
import type { Account, Call, Family } from '../family'
import { countRight } from '../results'
import {
  currentPartOf,
  exerciseProgressOf,
  lastStudiedOf,
  partVideosOf,
  testingPointsOf,
  visitPart,
} from '../syncParts'
import { attemptsOf, bestScore, EXERCISE_SETS, openMistakesOf, sum } from '../syncProgress'
import { hasWatched } from '../watching'

/** A part's own practice has questions for so many rounds. */
const PART_QUESTIONS = 3 * countOf(PART_PRACTICE)

/** Seconds spent on each part's page. */
const durationsOf = accountState(() => new Map<number, number>())

const planAsked = ({ query }: Call) => planOf(Number(query.publisher), Number(query.semester))

/**
 * Gives undefined for an unknown or missing unit number, because NaN equals nothing; callers have
 * to handle that.
 */
export const unitAsked = (call: Call) => planAsked(call).find(({ number }) => number === Number(call.query.unit_number))

/**
 * Called only with an account. What they return is spread after the shared fields, so a field of
 * the same name would replace the shared one.
 */
type Extras = {
  ofUnit: (account: Account, unit: PlanUnit) => Partial<SyncUnit>
  ofPart: (account: Account, unit: PlanUnit, part: PlanPart) => object
}

/** Both versions of the tree are the textbook, each with its own fields of progress. */
export function treeOf(call: Call, { ofUnit, ofPart }: Extras): { data: SyncUnitTree } {
  const { account, origin } = call
  const plan = planAsked(call)
  // Guests have no last place and get the plain textbook: spreading undefined adds no fields.
  const last = account && lastStudiedOf(account, plan)
  const units = plan.map((unit) => ({
    number: unit.number,
    show_number: unit.name === '总复习' ? 0 : unit.number,
    name: unit.name,
    ...(account && ofUnit(account, unit)),
    chapters: unit.chapters.map(({ name, parts }, index) => ({
      number: index + 1,
      name,
      parts: parts.map((part) => ({
        id: part.id,
        number: part.number,
        name: part.name,
        video_num: partVideosOf(part, origin).length,
        timu_num: PART_QUESTIONS,
        ...(account && ofPart(account, unit, part)),
      })),
    })),
  }))
  // The last thing studied may be a unit without a part, such as its test; then just the unit
  // number is given.
  const position = { last_chapter_number: last?.part?.chapter, last_part_number: last?.part?.number }
  return { data: { units, last_unit_number: last?.unit.number, ...position } }
}

/**
 * `start_id` knows two states: 0 before the first attempt, and the number of questions once the
 * test has been finished.
 */
function reviewTestOf(account: Account, { id }: PlanUnit) {
  const attempts = attemptsOf(account, id, [UNIT_TEST])
  const [timu_num, is_finished] = [countOf(UNIT_TEST), attempts.length > 0]
  return { id, timu_num, is_finished, max_score: bestScore(attempts), start_id: is_finished ? timu_num : 0 }
}

/**
 * An empty whole gives 0 instead of dividing by zero.
 */
const percentOf = (part: number, whole: number) => (whole > 0 ? Math.round((100 * part) / whole) : 0)

/**
 * Must stay in falling order, because the first row that the precision reaches wins: 78 passes
 * over 95 and 85 and gets B+. The row from 0 catches the rest.
 */
const RATINGS: [from: number, level: string][] = [
  [95, 'A+'],
  [85, 'A'],
  [75, 'B+'],
  [65, 'B'],
  [50, 'C'],
  [0, 'D'],
]

function summaryOf(account: Account, { parts }: PlanUnit, origin: string) {
  const videos = parts.flatMap((part) => partVideosOf(part, origin))
  const sets = parts.flatMap((part) => exerciseProgressOf(account, part))
  const attempts = parts.flatMap(({ id }) => attemptsOf(account, id, EXERCISE_SETS))
  // Taken over all attempts, repeats included, not over the best ones: 7 right out of 9 answers is
  // 78.
  const precision = percentOf(sum(attempts.map(countRight)), sum(attempts.map(({ answers }) => answers.length)))
  const all_q_num = sum(sets.map((set) => set.all_q_num))
  const done_q_num = sum(sets.map((set) => set.done_q_num))
  // The seconds of all parts are summed before rounding to minutes: 90 and 100 make 3. Without the
  // check for attempts, an untouched unit would have precision 0 and be rated D.
  return {
    video_num: videos.length,
    finished_video_num: videos.filter(({ id }) => hasWatched(account, id)).length,
    learned_duration: Math.round(sum(parts.map(({ id }) => durationsOf(account).get(id) ?? 0)) / 60),
    all_q_num,
    done_q_num,
    precision,
    level: (attempts.length > 0 && RATINGS.find(([from]) => precision >= from)?.[1]) || '暂无',
    level_percent: Math.round(precision * 0.95),
    finished_percent: percentOf(done_q_num, all_q_num),
  }
}

/**
 * `timu_oknum` is capped because right answers add up over repeated rounds and could pass the
 * number of questions on offer.
 */
function contentOf(account: Account, part: PlanPart, origin: string) {
  const attempts = attemptsOf(account, part.id, [PART_PRACTICE])
  const videos = partVideosOf(part, origin)
  return {
    part_id: part.id,
    name: part.name,
    timu_num: PART_QUESTIONS,
    timu_oknum: Math.min(sum(attempts.map(countRight)), PART_QUESTIONS),
    full_right_num: attempts.filter(({ score }) => score === 100).length,
    timu_failnum: openMistakesOf(account, part.id, [PART_PRACTICE]).length,
    finish_num: attempts.length,
    videos,
    finished_video_num: videos.filter(({ id }) => hasWatched(account, id)).length,
    exercise_progress: exerciseProgressOf(account, part),
    testing_points: testingPointsOf(part),
  }
}

/** The older plans: version 1 of the tree and what its parts lead to. */
export const syncLearnFamily: Family = {
  'GET aiedu/study/semesterunits': (call) =>
    treeOf(call, {
      ofUnit: (account, unit) => ({ index: unit.number, tests: [reviewTestOf(account, unit)] }),
      ofPart: (account, _, part) => ({
        test_point_num: testingPointsOf(part).length,
        exercise_progress: exerciseProgressOf(account, part),
      }),
    }),
  'GET aiedu/study/partcontent': (call) => {
    const account = accountOf(call)
    // A task opens the part page without params.
    const { part } = call.query.part_id ? placeOf(call.query.part_id) : currentPartOf(account)
    if (!part) return {}
    // A read that changes state: it records the visit, and does so before the content is gathered.
    visitPart(account, part)
    return { data: contentOf(account, part, call.origin) }
  },
  'GET aiedu/study/nextzsd': ({ query }) => ({ data: nextLevelOf(query.name_id) }),
  'GET aiedu/study/unit/summary': (call) => {
    const unit = unitAsked(call)
    return { data: unit && summaryOf(accountOf(call), unit, call.origin) }
  },
  'GET aiedu/study/testpoints': (call) => {
    const unit = unitAsked(call)
    const chapters = unit?.chapters.map(({ name, parts }) => ({
      name,
      parts: parts.map((part) => ({ id: part.id, name: part.name, testing_points: testingPointsOf(part) })),
    }))
    return { data: unit && chapters && { name: unit.name, chapters } }
  },
  'GET aiedu/study/paper': ({ query }) => ({
    data: {
      papers: [MID_TERM, FINAL].map((type, index) => ({
        id: syncId(Number(query.publisher), Number(query.semester), 0, index + 1),
        type,
        q_num: countOf(type),
      })),
    },
  }),
  'POST aiedu/learned/duration': (call) => {
    const durations = durationsOf(accountOf(call))
    // The app posts a running total, so the longest visit counts.
    const id = Number(call.body.part_id)
    // Totals of 40, 90 and 30 seconds leave 90. A value that is no number counts as 0; otherwise
    // Math.max would store NaN and spoil the unit's sum for good.
    durations.set(id, Math.max(durations.get(id) ?? 0, Number(call.body.learned_duration) || 0))
  },
}
