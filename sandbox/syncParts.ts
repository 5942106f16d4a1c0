import type { ExerciseProgress, ImprovementSet } from '../src/core/api'
import { accountState } from './accountState'
import { hasLesson, lessonVideo } from './content/lessons'
import { countOf, MISTAKES_SET, type PlanPart, type PlanUnit, placeOf, planOf, UNIT_TEST } from './content/syncPlan'
import type { Account } from './family'
import { resultsOf } from './results'
import { attemptsOf, bankItemOf, EXERCISE_SETS, openMistakesOf, partScoreOf, RAISING_TYPES } from './syncProgress'

export const partVideosOf = ({ id, name }: PlanPart, origin: string) =>
  (hasLesson(name) ? [name, `${name}例题`] : []).map((title, index) => {
    const { url, cover } = lessonVideo(`${id}-${index + 1}`, name, origin)
    return { id: `${id}-${index + 1}`, name: title, url, cover }
  })

export const testingPointsOf = ({ name }: PlanPart) => [
  { knowledge: '理解概念', testing_point: `理解${name}` },
  { knowledge: '理解概念', testing_point: `易错：${name}` },
  { knowledge: '解决问题', testing_point: `运用${name}` },
]

export const exerciseProgressOf = (account: Account, { id }: PlanPart) =>
  EXERCISE_SETS.map((doType, index): ExerciseProgress => {
    const isDone = attemptsOf(account, id, [doType]).length > 0
    const wrong_q_num = openMistakesOf(account, id, [doType]).length
    const all_q_num = countOf(doType)
    const status = !isDone ? 1 : wrong_q_num > 0 ? 2 : 4
    return { type: index + 1, all_q_num, done_q_num: isDone ? all_q_num : 0, wrong_q_num, status }
  })

/** A set stays on offer until it has earned a medal, the part's mistakes until they are corrected. */
export function setsOnOffer(account: Account, unit: PlanUnit, part: PlanPart): ImprovementSet[] {
  const mistakes = openMistakesOf(account, part.id, RAISING_TYPES).length
  const sets = partScoreOf(account, unit, part)
    .sets.filter(({ isDone }) => !isDone)
    .map(({ doType, left }) => ({ do_type: doType, q_num: countOf(doType), improvable: left }))
  return mistakes > 0 ? [...sets, { do_type: MISTAKES_SET, q_num: mistakes, improvable: 0 }] : sets
}

/** 0 not started, 1 in progress, 2 complete. */
export function partStatusOf(account: Account, unit: PlanUnit, part: PlanPart) {
  if (attemptsOf(account, part.id, RAISING_TYPES).length === 0) return 0
  return setsOnOffer(account, unit, part).length > 0 ? 1 : 2
}

/** The part that was opened last, and how many results there were at that time. */
const visitOf = accountState((): { partId?: number; results: number } => ({ results: 0 }))

export function visitPart(account: Account, { id }: PlanPart) {
  Object.assign(visitOf(account), { partId: id, results: resultsOf(account).length })
}

/** The unit and part of a book that were opened or practised last. */
export function lastStudiedOf(account: Account, plan: PlanUnit[]) {
  const { partId, results } = visitOf(account)
  const steps = resultsOf(account).map(bankItemOf)
  if (partId) steps.splice(results, 0, { doType: 0, nameId: partId })
  for (const { doType, nameId } of steps.reverse()) {
    const { unit, part } = placeOf(nameId)
    // The capability test opens a unit, the review test closes it.
    if (unit && plan.some(({ id }) => id === unit.id))
      return { unit, part: part ?? unit.parts.at(doType === UNIT_TEST ? -1 : 0) }
  }
  return undefined
}

/** Where the child is in its own book: the part studied last, or the very first. */
export function currentPartOf(account: Account) {
  const plan = planOf(account.user.publisher, account.user.term)
  const last = lastStudiedOf(account, plan)
  return { unitIndex: (last?.unit.number ?? 1) - 1, part: last?.part ?? plan[0]?.parts[0] }
}
