/*
 * Works out how far a child has got in a textbook, from the stored results each time, without
 * keeping any progress of its own. A request's query selects the units of a book; each knowledge
 * point is then matched to its results through an item key made of kind and name. Points add up to
 * units, and units to summaries and completion. Without an account the same structures come back
 * with nothing done.
 */
import type { SemesterKnowledgeProgress, ZsdVideoTree } from '../../src/core/api'
import type { KnowledgePoint } from '../../src/core/store'
import { TERMS } from '../content/learning'
import { reportVersionOf } from '../content/papers'
import { IN_PRACTICE } from '../content/questions'
import { type Unit, unitsOf } from '../content/textbooks'
import type { Account, Call, Family } from '../family'
import { items, resultsOf } from '../results'
import { videosOf } from '../watching'

type Kind = 'practice' | 'expansion'

/**
 * Practice points are spread over a unit's chapters and keep their order; expansion points belong
 * to the unit as a whole.
 */
const pointsOf = (unit: Unit, kind: Kind) =>
  kind === 'practice' ? unit.chapters.flatMap(({ points }) => points) : unit.advanced

/** A stable pseudo-random number derived from a name. */
const numberFrom = (name: string, below: number) =>
  [...name].reduce((number, letter) => (number * 31 + letter.charCodeAt(0)) % below, 7)

const KINDS_OF_QUESTIONS = 4
/** From this score on, a child has mastered a knowledge point. */
const MASTERED = 60

/**
 * Without an account the point looks untouched. `typedo` scales the best score to the four kinds
 * of questions: 75 gives 3, and 60 gives 2.4, rounded to 2. `all_finish_times` stays the same for
 * a name, except that it rises by one once the best score reaches 60.
 */
function pointOf(name: string, kind: Kind, account?: Account): KnowledgePoint {
  const results = account ? resultsOf(account, items[kind](name)) : []
  // The leading 0 covers a point without results, where `Math.max` of nothing would be -Infinity.
  const max_score = Math.max(0, ...results.map(({ score }) => score))
  return {
    name,
    done_num: results.length,
    max_score,
    timu_num: IN_PRACTICE,
    all_finish_times: 800 + numberFrom(name, 9000) + Number(max_score >= MASTERED),
    typedo: Math.round((max_score / 100) * KINDS_OF_QUESTIONS),
    type_num: KINDS_OF_QUESTIONS,
    report_ver: reportVersionOf(name),
  }
}

/**
 * `finish_num` counts points with at least one attempt, so repeating a point or scoring low on it
 * makes no difference.
 */
function progressIn(unit: Unit, kind: Kind, account?: Account) {
  const zsds = pointsOf(unit, kind).map((name) => pointOf(name, kind, account))
  return {
    unitid: unit.id,
    unitname: unit.name,
    finish_num: zsds.filter(({ done_num }) => done_num > 0).length,
    zsd_num: zsds.length,
    zsds,
  }
}

/** Completed and total knowledge points. */
function summary(units: Unit[], kind: Kind, account?: Account) {
  const all = units.map((unit) => progressIn(unit, kind, account))
  const sum = (field: 'finish_num' | 'zsd_num') => all.reduce((number, unit) => number + unit[field], 0)
  return { finish_num: sum('finish_num'), zsd_num: sum('zsd_num') }
}

/** Reads the textbook and the kind of knowledge points from a request's query. */
function asked({ query }: Call) {
  // Grade 3 gives 6 - 1 = 5 for updown 1 and 6 - 0 = 6 for updown 2, so each grade covers an odd
  // semester and the even one after it.
  const semester = Number(query.grade) * 2 - (Number(query.updown) % 2)
  // Any value but "1", including a missing one, means practice.
  const kind: Kind = query.practice_type === '1' ? 'expansion' : 'practice'
  return { semester, kind, units: unitsOf(Number(query.publisher), semester) }
}

/** The latest practice of any knowledge point in these units. */
function lastPractised(account: Account, units: Unit[]) {
  // Results run from oldest to newest, so the reversed copy makes the first match the latest.
  // Results must stay the outer loop, or the first unit with any practice would win over a later
  // attempt elsewhere. Tests, expansions and points outside these units match nothing, and if no
  // result matches, the function returns undefined.
  for (const { item } of resultsOf(account).toReversed()) {
    for (const unit of units) {
      const name = pointsOf(unit, 'practice').find((point) => items.practice(point) === item)
      if (name) return { unit, name }
    }
  }
}

export const progressFamily: Family = {
  'GET ai/semester_knowledge_progress': (call): SemesterKnowledgeProgress => {
    const { semester, kind, units } = asked(call)
    return { data: { semester, units: units.map((unit) => progressIn(unit, kind, call.account)) } }
  },

  'GET ai/semester/zsd/videos': (call): ZsdVideoTree => {
    // The tree always shows practice points, so the kind read from the query is ignored here.
    const units = asked(call).units.map((unit) => ({
      unitid: unit.id,
      unitname: unit.name,
      chats: unit.chapters.map((chapter) => ({
        chatname: chapter.name,
        zsds: chapter.points.map((name) => pointOf(name, 'practice', call.account)),
        videos: videosOf(chapter, unit, call),
      })),
    }))
    return { data: { units } }
  },

  'GET ai/exercise_info_summary': (call) => {
    const { units } = asked(call)
    return {
      data: {
        practiceinfo: summary(units, 'practice', call.account),
        expandinfo: summary(units, 'expansion', call.account),
      },
    }
  },

  /** With `unitId`, only that unit's practices are considered. */
  'GET user/specified_semester_latest_practice_record': ({ account, query }) => {
    const units = unitsOf(Number(query.publisher), Number(query.semester))
    const meant = query.unitId ? units.filter(({ id }) => id === Number(query.unitId)) : units
    // Without an account, or without a matching practice, the answer is an empty object rather
    // than an error.
    const last = account && lastPractised(account, meant)
    return last ? { q_num: `${query.semester}-${last.unit.id}-1`, knowledge_name: last.name } : {}
  },

  'GET otr/study/completion': ({ account }) => {
    const publisher = account?.user.publisher ?? 1
    const unit_completion = TERMS.flatMap((term) =>
      unitsOf(publisher, term).map((unit) => {
        const { finish_num, zsd_num } = progressIn(unit, 'practice', account)
        // Rounding down keeps 100 for units whose points are all done, which `isDone` relies on: 2
        // of 3 gives 66.
        return { term, publisher, num: unit.id, status: Math.floor((100 * finish_num) / zsd_num) }
      }),
    )
    // Units of other semesters pass at once, so the outcome rests on this semester's own units.
    const isDone = (semester: number) =>
      unit_completion.every(({ term, status }) => term !== semester || status === 100)
    // Units at zero are dropped only from the response. `isDone` has to see them, or a semester
    // with untouched units could pass as complete.
    return {
      semester_completion: TERMS.filter(isDone).map((semester) => ({ semester, publisher })),
      unit_completion: unit_completion.filter(({ status }) => status > 0),
    }
  },

  'GET unit/all_unit_info': ({ query }) => ({
    unit_list: unitsOf(Number(query.publisher), Number(query.term)).map(({ id, name }) => {
      return { unit_num: id, unit_name: name }
    }),
  }),
}
