/*
 * Checks the ranking of all twelve terms through the question ids it returns, so an id that leads
 * to no question fails too.
 */
import { questionOf } from './questions'
import { wrongRankingOf } from './wrongRanking'

test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12])('term %i ranks five questions that need no picture', (term) => {
  const questions = wrongRankingOf(term).map(({ question_id }) => questionOf(question_id))
  expect(questions).toHaveLength(5)
  expect(questions.filter((question) => !question || question.picture || question.choices)).toEqual([])
})
