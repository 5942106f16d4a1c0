import { questionsFor } from './questions'

/** The term's most often missed questions; the same ones at every call. */
export function wrongRankingOf(term: number) {
  let turn = 0
  const random = () => ((++turn * 7919 + term * 104729) % 1000003) / 1000003
  return questionsFor('', term, 5, random).map(({ id, ask }, at) => ({
    question_id: id,
    name: ask,
    nums: 26800 - at * 4730,
  }))
}
