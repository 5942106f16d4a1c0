/*
 * Turns the server's record into the report that the page draws, and holds the rules for colouring
 * scores and choosing reasons.
 */
import type { PracticeReportNew } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import type { Answer } from '../AnswerCard'

/**
 * A falsy `answer_result` means right, and the child's own answer is kept for wrong ones alone. A
 * missing score becomes NaN rather than 0, so that it can't be taken for a real zero.
 */
export const readReport = (record: Partial<PracticeReportNew>) => ({
  roundId: record.rounds_id ?? 0,
  questions: numberOf(record.answered_num),
  right: numberOf(record.correct_num),
  seconds: numberOf(record.time_elapsed),
  score: numberOf(record.smart_score, Number.NaN),
  average: numberOf(record.all_avg_score),
  comment: textOf(record.comment),
  answers: listOf(record.anslogs).map(
    ({ question_id, answer_result, answers, fallible_flag }): Answer => ({
      questionId: question_id,
      isRight: !answer_result,
      answer: answer_result ? answers : null,
      isFallible: Boolean(fallible_flag),
    }),
  ),
  term: numberOf(record.term),
  publisher: numberOf(record.publisher),
  stars: numberOf(record.stars),
})
export type Report = ReturnType<typeof readReport>

export const AVERAGE_COLOR = '#09B1FF'

/**
 * With an average of 70, a score of 60 is red, 80 is green and 70 has the colour of the average
 * bar.
 */
export const scoreColor = (score: number, average: number) =>
  score === average ? AVERAGE_COLOR : score < average ? '#E9544D' : '#35D174'

/** 0 not rated, 1 liked, 2 disliked. */
export type FeedbackState = 0 | 1 | 2

/**
 * The position is the identity of a reason: `OPPOSITES` refers to it and the feedback sends it
 * plus one, so a new order would change the meaning of both. With [1, 3] chosen, a tap on 4
 * removes 1 and gives [3, 4].
 */
export const REASONS = ['操作麻烦', '题太难', '题太多', '没解析', '题太简单', '题太少']

/** "Too hard" and "too easy" exclude each other, as do "too many" and "too few". */
const OPPOSITES: Partial<Record<number, number>> = { 1: 4, 4: 1, 2: 5, 5: 2 }

/** The chosen reasons, in ascending order, after a tap on one. */
export const toggleReason = (chosen: number[], index: number) =>
  chosen.includes(index)
    ? chosen.filter((one) => one !== index)
    : [...chosen.filter((one) => one !== OPPOSITES[index]), index].sort((a, b) => a - b)
