import { dateOf } from './accountState'
import { questionOf, questionsFor } from './content/questions'
import {
  CAPABILITY_TEST,
  MID_TERM,
  MISTAKES_SET,
  type PlanPart,
  type PlanUnit,
  placeOf,
  syncKinds,
} from './content/syncPlan'
import type { Account } from './family'
import { items, mistakesOf, type Result, resultsOf } from './results'

export const EXERCISE_SETS = [1002, 1003, 1004]
/** Each score-raising set with its share of what the part can give. */
const RAISING_SETS = [
  { doType: 1101, share: 0.5 },
  { doType: 1102, share: 0.3 },
  { doType: 1103, share: 0.2 },
]
export const RAISING_TYPES = [...RAISING_SETS.map(({ doType }) => doType), MISTAKES_SET]

export const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
const tenths = (number: number) => Math.round(number * 10) / 10

/** The `do_type` and `name_id` that a result was kept under; NaN for one of the older bank. */
export function bankItemOf({ item }: Result) {
  const [bank, doType, nameId] = item.split(' ')
  return bank === 'bank'
    ? { doType: Number(doType), nameId: Number(nameId) }
    : { doType: Number.NaN, nameId: Number.NaN }
}

/** Oldest first. */
export const attemptsOf = (account: Account, nameId: number, doTypes: number[]) =>
  resultsOf(account).filter(
    ({ item, isRepair }) => !isRepair && doTypes.some((doType) => item === items.bank(doType, String(nameId))),
  )

export const bestScore = (attempts: Result[]) => Math.max(0, ...attempts.map(({ score }) => score))

/** Ids of the questions of these sets that were answered wrong and have not been answered right since. */
export function openMistakesOf(account: Account, partId: number, doTypes: number[]) {
  const attempts = attemptsOf(account, partId, doTypes)
  const right = resultsOf(account).flatMap(({ answers }) => answers.filter(({ isRight }) => isRight))
  const open = mistakesOf(account).filter(
    ({ result, isConquered, question_id }) =>
      attempts.includes(result) && !isConquered && !right.some((given) => given.question_id === question_id),
  )
  return [...new Set(open.map(({ question_id }) => question_id))]
}

/** Below "A-" there is no medal. */
export const levelOf = (score: number) =>
  score === 100 ? 'S' : score >= 90 ? 'A+' : score >= 75 ? 'A' : score >= 60 ? 'A-' : 'B'

/** What the capability test predicts before any practice: 50 to 90. */
function baseOf(account: Account, unit: PlanUnit) {
  const test = attemptsOf(account, unit.id, [CAPABILITY_TEST]).at(-1)
  return 50 + (test?.score ?? 0) * 0.4
}

/** The points that a part can give and has given, counting the attempts that `counts` lets through. */
export function partScoreOf(account: Account, unit: PlanUnit, part: PlanPart, counts = (_: Result) => true) {
  const improvable = (100 - baseOf(account, unit)) / unit.parts.length
  const sets = RAISING_SETS.map(({ doType, share }) => {
    const best = bestScore(attemptsOf(account, part.id, [doType]).filter(counts))
    const improved = (improvable * share * best) / 100
    return { doType, improved, left: tenths(improvable * share - improved), isDone: levelOf(best) !== 'B' }
  })
  return { sets, improvable, improved: sum(sets.map(({ improved }) => improved)) }
}

export function unitScoreOf(account: Account, unit: PlanUnit, now: number) {
  const gained = (counts?: (result: Result) => boolean) =>
    sum(unit.parts.map((part) => partScoreOf(account, unit, part, counts).improved))
  const prediction = tenths(baseOf(account, unit) + gained())
  return { prediction, improved_today: tenths(gained() - gained(({ at }) => dateOf(at) !== dateOf(now))) }
}

/** What a report tells beside the answers: the attempt's medal level, its gain, and the unit's score after it. */
export function syncVerdictOf(account: Account, result: Result, now: number) {
  const { unit, part } = placeOf(bankItemOf(result).nameId)
  const results = resultsOf(account)
  const gainedBefore = (end: number) =>
    unit && part ? partScoreOf(account, unit, part, (one) => results.indexOf(one) < end).improved : 0
  const place = results.indexOf(result)
  return {
    level: levelOf(result.score),
    improved: tenths(gainedBefore(place + 1) - gainedBefore(place)),
    partImproved: tenths(gainedBefore(results.length)),
    partImprovable: unit && part ? tenths(partScoreOf(account, unit, part).improvable) : 0,
    ...(unit ? unitScoreOf(account, unit, now) : { prediction: result.score, improved_today: 0 }),
  }
}

/**
 * The questions of a sync practice or test; undefined for a kind or an id that the plans don't have.
 * `isFixing` asks for the open mistakes of the part's exercise sets instead.
 */
export function syncQuestionsOf(account: Account | undefined, doType: number, nameId: unknown, isFixing = false) {
  const kind = syncKinds[doType]
  const { term, plan, unit, part } = placeOf(nameId)
  const units = unit ? [unit] : doType === MID_TERM ? plan.slice(0, Math.ceil(plan.length / 2)) : plan
  const parts = part ? [part] : units.flatMap((one) => one.parts)
  if (!kind || parts.length === 0) return undefined
  const about = { title: `${(part ?? unit)?.name ?? ''} ${kind.title}`.trim(), term, unit: unit?.number ?? 0 }

  if (isFixing || doType === MISTAKES_SET) {
    const ids = account && part ? openMistakesOf(account, part.id, isFixing ? EXERCISE_SETS : RAISING_TYPES) : []
    return { ...about, questions: ids.flatMap((id) => questionOf(id) ?? []) }
  }
  // Spread evenly over the parts, in the order of the book.
  const questions = parts.flatMap(({ name }, place) => {
    const upTo = (end: number) => Math.round((end * kind.count) / parts.length)
    return questionsFor(name, term, upTo(place + 1) - upTo(place)).map((question) => ({ ...question, point: name }))
  })
  return { ...about, questions }
}
