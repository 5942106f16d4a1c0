/*
 * Serves the plan that raises a unit's score: a capability test rates the unit, practice sets on
 * its parts earn medals, and both turn into stars. Nearly everything is derived on request from
 * the account's stored results. The one thing kept here is what has already been claimed, so
 * rewards are paid once while results stay in place. The tree of units comes from `treeOf`, to
 * which this plan adds its ratings and part statuses.
 */
import { accountOf, accountState } from '../accountState'
import { questionsFor } from '../content/questions'
import { CAPABILITY_TEST, type PlanUnit, placeOf, UNIT_TEST } from '../content/syncPlan'
import type { Account, Family } from '../family'
import { type Result, resultsOf } from '../results'
import { partStatusOf, partVideosOf, setsOnOffer, testingPointsOf } from '../syncParts'
import {
  attemptsOf,
  bankItemOf,
  levelOf,
  partScoreOf,
  RAISING_TYPES,
  sum,
  syncQuestionsOf,
  unitScoreOf,
} from '../syncProgress'
import { treeOf, unitAsked } from './syncLearn'

/** For the first time that a unit's test is finished. */
export const TEST_STARS = 50

/**
 * The `type` must match what `levelOf` returns for a score; a level not listed here earns no
 * medal.
 */
const MEDALS = [
  { id: 1, type: 'S', stars: 20 },
  { id: 2, type: 'A+', stars: 15 },
  { id: 3, type: 'A', stars: 10 },
  { id: 4, type: 'A-', stars: 5 },
]

/**
 * The reward text is made from `TEST_STARS`, so the promised sum is the one paid.
 */
const CONFIG = {
  question_module_title: '巧拿高分',
  unit_summary_module_title: '能力小结',
  unit_capability_test_title: '开始能力检测',
  unit_capability_test_reward: String(TEST_STARS),
  unit_score_default: '??',
  reward_module_title: '奖章换星光',
  analysis_module_title: '考点精讲',
}

/** The attempts whose medals, and the tests whose stars, have been claimed. */
const claimedOf = accountState(() => ({ medals: new Set<Result>(), tests: new Set<string>() }))

const resultsOfKinds = (account: Account, doTypes: number[]) =>
  resultsOf(account).filter((result) => doTypes.includes(bankItemOf(result).doType))

/**
 * Counts the medals not yet exchanged. Two S and one A- make 2 × 20 + 5 = 45 stars.
 */
function medalsOf(account: Account) {
  const held = resultsOfKinds(account, RAISING_TYPES).filter((result) => !claimedOf(account).medals.has(result))
  const counted = MEDALS.map((medal) => ({
    ...medal,
    num: held.filter(({ score }) => levelOf(score) === medal.type).length,
  }))
  return {
    total_star_value: sum(counted.map(({ num, stars }) => num * stars)),
    medals: counted.map(({ id, type, num }) => ({ id, type, num })),
  }
}

function claimMedals(account: Account) {
  // Read the total before marking, since marked results no longer count. Results without a medal
  // are marked as well, which changes nothing.
  const { total_star_value } = medalsOf(account)
  for (const result of resultsOfKinds(account, RAISING_TYPES)) claimedOf(account).medals.add(result)
  return total_star_value
}

function claimTest(account: Account) {
  const { tests } = claimedOf(account)
  // Looks at the last finished test alone. Repeating a test gives the same item, so it pays
  // nothing the second time.
  const item = resultsOfKinds(account, [UNIT_TEST, CAPABILITY_TEST]).at(-1)?.item
  if (!item || tests.has(item)) return 0
  tests.add(item)
  return TEST_STARS
}

/**
 * The last attempt decides, not the best one. An unrated unit gives an empty level, which the
 * summary reads as not finished.
 */
function ratingOf(account: Account, { id }: PlanUnit) {
  const test = attemptsOf(account, id, [CAPABILITY_TEST]).at(-1)
  return test ? levelOf(test.score) : ''
}

/**
 * Type 1 counts questions with choices, type 2 those without; a type with no questions is left
 * out. No account is passed, so the counts don't depend on who asks.
 */
function questionTypesOf({ id }: PlanUnit) {
  const questions = syncQuestionsOf(undefined, CAPABILITY_TEST, id)?.questions ?? []
  const withChoices = questions.filter(({ choices }) => choices).length
  const types = [
    { type: 1, num: withChoices },
    { type: 2, num: questions.length - withChoices },
  ]
  return types.filter(({ num }) => num > 0)
}

function commentOn(prediction: number) {
  if (prediction >= 95) return '这个单元学得真扎实，继续保持！'
  return prediction >= 80 ? '基础很不错，再练一练就离满分更近啦！' : '别着急，一节一节练，分数会涨起来！'
}

/** The score-raising plan: version 2 of the tree, capability tests, medals and their stars. */
export const syncClassFamily: Family = {
  'GET aiedu/v2/study/semesterunits': (call) =>
    treeOf(call, {
      ofUnit: (account, unit) => ({ summary: { level: ratingOf(account, unit) } }),
      ofPart: (account, unit, part) => ({ score: { status: partStatusOf(account, unit, part) } }),
    }),
  'GET aiedu/v2/study/unit/summary': (call) => {
    const [account, unit] = [accountOf(call), unitAsked(call)]
    if (!unit) return {}
    const level = ratingOf(account, unit)
    const score = unitScoreOf(account, unit, call.now)
    return {
      data: {
        last_tests: { id: unit.id, is_finished: level !== '', question: { types: questionTypesOf(unit) } },
        score: { ...score, status: level ? 1 : 0 },
        level,
        comment: level && commentOn(score.prediction),
      },
    }
  },
  'GET aiedu/v2/study/partcontent': (call) => {
    const account = accountOf(call)
    const { term, plan, unit, part } = placeOf(call.query.part_id)
    if (!unit || !part) return {}
    const { improved, improvable } = partScoreOf(account, unit, part)
    const sets = setsOnOffer(account, unit, part)
    // May be a set that has since left the offer; then `last_questions` below finds nothing and
    // stays undefined.
    const last = attemptsOf(account, part.id, RAISING_TYPES).at(-1)
    // Joined across the whole plan, so a unit's last part leads to the first part of the next
    // unit. After the very last part the next id is undefined.
    const parts = plan.flatMap((one) => one.parts)
    // Fewer questions than testing points are reused in turn through the remainder below. With
    // none at all, index % 0 is NaN and the optional access falls back to the default id.
    const questions = questionsFor(part.name, term, 3)
    return {
      data: {
        part_id: part.id,
        score: { improved, improvable, status: partStatusOf(account, unit, part) },
        next_questions: sets,
        last_questions: last && sets.find(({ do_type }) => do_type === bankItemOf(last).doType),
        next_part: { id: parts[parts.indexOf(part) + 1]?.id },
        videos: partVideosOf(part, call.origin),
        testing_points: testingPointsOf(part).map(({ testing_point }, index) => ({
          testing_point,
          difficult_question: {
            question_id: questions[index % questions.length]?.id ?? '',
            is_frequent: index !== 1,
            is_fallible: index === 1,
            level: index === 2 ? 0.3 : 0.7,
          },
        })),
      },
    }
  },
  'GET aiedu/medals': (call) => ({ data: medalsOf(accountOf(call)) }),
  'POST aiedu/reward': (call) => {
    const account = accountOf(call)
    // Any type other than 1 exchanges medals. The claim marks what it pays, so a repeated request
    // adds 0.
    const star_value = call.body.type === 1 ? claimTest(account) : claimMedals(account)
    account.stars += star_value
    return { data: { star_value } }
  },
  'GET aiedu/config': () => ({
    data: { configs: Object.entries(CONFIG).map(([name, content]) => ({ name, content })) },
  }),
}
