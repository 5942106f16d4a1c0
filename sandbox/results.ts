import { accountState } from './accountState'
import { questionOf } from './content/questions'
import type { Account } from './family'

/** The child's own answer to a question, and the knowledge point that it was asked for. */
type Given = { question_id: string; answer: string; isRight: boolean; point?: string }

/** A practice or test that a child has finished. Reports, lists and the map are made from these. */
export type Result = {
  /** The attempt's id, so that a duplicate submission counts once. */
  id: string
  item: string
  /** How often the item has been finished, this time included. */
  finish_num: number
  name: string
  term: number
  publisher: number
  /** 0 where it belongs to no unit. */
  unit: number
  answers: Given[]
  seconds: number
  /** 0 to 100. */
  score: number
  stars: number
  at: number
  /** It asked earlier mistakes again, instead of the item's own questions. */
  isRepair?: boolean
}

/** Builders for the `item` keys by which reports and lists look up results. */
export const items = {
  practice: (point: string) => `practice ${point}`,
  /** The advanced practice of a knowledge point. */
  expansion: (point: string) => `expansion ${point}`,
  /** Attempts count on across terms and units: the answer sheet names nothing but the test and the attempt. */
  test: (evaluateId: number) => `test ${evaluateId}`,
  /** An exercise of the newer question bank. */
  bank: (doType: number, nameId: string) => `bank ${doType} ${nameId}`,
}

const all = accountState((): Result[] => [])

/** Oldest first. */
export const resultsOf = (account: Account, item?: string) =>
  item === undefined ? all(account) : all(account).filter((result) => result.item === item)

export const isOfNewBank = ({ item }: Result) => item.startsWith('bank ')

/** Each knowledge point that was asked about, with how many of its questions were answered right. */
export function pointScoresOf({ answers }: Result) {
  const names = new Set(answers.flatMap(({ point }) => point ?? []))
  return [...names].map((name) => {
    const asked = answers.filter(({ point }) => point === name)
    return { name, right: asked.filter(({ isRight }) => isRight).length, all: asked.length }
  })
}

export const countRight = ({ answers }: Result) => answers.filter(({ isRight }) => isRight).length

type Finished = Pick<Result, 'id' | 'item' | 'name' | 'term' | 'unit' | 'answers' | 'seconds' | 'at' | 'isRepair'>

export function keepResult(account: Account, finished: Finished): Result {
  const known = all(account).find(({ id }) => id === finished.id)
  if (known) return known
  const right = finished.answers.filter(({ isRight }) => isRight).length
  const result = {
    ...finished,
    publisher: account.user.publisher,
    finish_num: resultsOf(account, finished.item).length + 1,
    score: Math.round((right / finished.answers.length) * 100),
    stars: right,
  }
  all(account).push(result)
  account.stars += result.stars
  return result
}

const conquered = accountState(() => new Set<string>())

/** A question from the notebook of mistakes was answered right. */
export const conquer = (account: Account, questionId: string) => conquered(account).add(questionId)

/** The mistakes made in both question banks, oldest first. */
export const mistakesOf = (account: Account) =>
  all(account)
    .filter(({ isRepair }) => !isRepair)
    .flatMap((result) =>
      result.answers
        .filter(({ isRight, question_id }) => !isRight && questionOf(question_id))
        .map((given) => ({ ...given, result, isConquered: conquered(account).has(given.question_id) })),
    )

export type Mistake = ReturnType<typeof mistakesOf>[number]
