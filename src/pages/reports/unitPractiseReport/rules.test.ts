/*
 * Checks that a raw practice record becomes a report in which one unreadable field leaves the
 * others intact, and that accuracy is written as a percentage.
 */
import type { PracticeReport } from '@/core/api'
import { accuracy } from '../ResultCard'
import { readReport } from './rules'

/**
 * A complete record with one right and one wrong answer; the broken cases below replace one field
 * of it at a time.
 */
const record: PracticeReport = {
  practice_volume: 3,
  correct_volume: 2,
  time_consuming: 65,
  smart_score: 67,
  answer_records: JSON.stringify({
    answers: [
      { question_id: 'a', status: 1, answer: '12' },
      { question_id: 'b', status: 0, answer: '7' },
    ],
  }),
  term: 6,
  publisher: 2,
  stars: 2,
}

test('the child’s answer is kept only when it is wrong', () => {
  expect(readReport(record).answers).toEqual([
    { questionId: 'a', isRight: true, answer: null },
    { questionId: 'b', isRight: false, answer: '7' },
  ])
})

test.each([
  ['a list that is no list', { answer_records: '{"answers":7}' }, { answers: [] }],
  ['a text that breaks off', { answer_records: '{"answers":[{' }, { answers: [] }],
  ['no list', { answer_records: undefined }, { answers: [] }],
  ['stars that came as a text', { stars: '2' }, { stars: 2 }],
  ['no stars', { stars: null }, { stars: 0 }],
  ['no score', { smart_score: null }, { score: Number.NaN }],
])('%s does not break the rest of a report', (_, broken, read) => {
  // Compared with the reading of the intact record, so the case fails if a broken field changes
  // anything besides its own value.
  expect(readReport({ ...record, ...broken } as PracticeReport)).toEqual({ ...readReport(record), ...read })
})

// 2 of 3 is rounded to one decimal, a full score has none, and 0 of 0 must not end in NaN.
test.each([
  [3, 3, '100'],
  [2, 3, '66.7'],
  [0, 4, '0.0'],
  [0, 0, '0.0'],
])('%d right of %d are %s %%', (right, questions, percent) => {
  expect(accuracy(right, questions)).toBe(percent)
})
