/*
 * Checks which textbook `retest` picks. Term 6 becomes grade 3, `updown` 2; a report with term 0
 * falls back to the user's term 3, grade 2, `updown` 1.
 */
import { bookOf } from '@/core/learning/useBook'
import { retest } from './rules'

test.each([
  ['the textbook that the report is about', { term: 6, publisher: 2 }, { grade: 3, updown: 2, publisher: 2 }],
  ['the user’s own, before the report has loaded', { term: 0, publisher: 0 }, { grade: 2, updown: 1, publisher: 1 }],
])('a retest is of %s', (_, report, book) => {
  const ownBook = bookOf({ term: 3, publisher: 1 })
  const practice = { zsd: '凑十法', unitid: 4, practisetype: 0 }
  expect(retest({ title: '凑十法', unitid: 4 }, report, ownBook)).toEqual({ ...practice, ...book })
})
