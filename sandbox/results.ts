import { accountState } from './accountState'
import { questionOf } from './content/questions'
import type { Account } from './family'

/** The child's own answer to a question. */
export type Given = { question_id: string; answer: string; isRight: boolean }

/** A practice or test that a child has finished. Reports, lists and the map are made from these. */
export type Result = {
  /** Of the attempt: one that is handed in twice counts once. */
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
}

/** What a result is of, as reports and lists ask for it. */
export const items = {
  practice: (point: string) => `practice ${point}`,
  /** The same point, a step further. */
  expansion: (point: string) => `expansion ${point}`,
  test: (evaluateId: number, term: number, unit: number) => `test ${evaluateId} ${term} ${unit}`,
  /** Of the newer question bank. */
  bank: (doType: number, nameId: string) => `bank ${doType} ${nameId}`,
}

const all = accountState((): Result[] => [])

/** Oldest first. */
export const resultsOf = (account: Account, item?: string) =>
  item === undefined ? all(account) : all(account).filter((result) => result.item === item)

type Finished = Pick<Result, 'id' | 'item' | 'name' | 'term' | 'unit' | 'answers' | 'seconds' | 'at'>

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

/** The notebook of mistakes, oldest first. */
export const mistakesOf = (account: Account) =>
  all(account).flatMap((result) =>
    result.answers
      .filter(({ isRight, question_id }) => !isRight && questionOf(question_id))
      .map((given) => ({ ...given, result, isConquered: conquered(account).has(given.question_id) })),
  )
