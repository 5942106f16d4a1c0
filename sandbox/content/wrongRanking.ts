import { questionsFor } from './questions'

const RANKED = 5

/** The term's most often missed questions; the same ones at every call. Each is shown as a text alone. */
export function wrongRankingOf(term: number) {
  let turn = 0
  const random = () => ((++turn * 7919 + term * 104729) % 1000003) / 1000003
  return questionsFor('', term, RANKED * 8, random)
    .filter(({ picture, choices }) => !picture && !choices)
    .slice(0, RANKED)
    .map(({ id, ask }, at) => ({
      question_id: id,
      name: ask,
      nums: 26800 - at * 4730,
    }))
}
