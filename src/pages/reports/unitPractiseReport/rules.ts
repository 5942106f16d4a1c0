import type { PracticeReport } from '@/core/api'
import { numberOf } from '@/core/utils/safe'
import { answersIn } from '../records'

/** A field that can't be read counts as empty. Without a score there is no animation and no sound. */
export const readReport = (record: Partial<PracticeReport>) => ({
  questions: numberOf(record.practice_volume),
  right: numberOf(record.correct_volume),
  seconds: numberOf(record.time_consuming),
  score: numberOf(record.smart_score, Number.NaN),
  answers: answersIn(record.answer_records),
  term: numberOf(record.term),
  publisher: numberOf(record.publisher),
  stars: numberOf(record.stars),
})
export type Report = ReturnType<typeof readReport>

/** Placeholder until the report has loaded. */
export const noReport = readReport({})
