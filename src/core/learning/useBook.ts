import { selectUserInfo, type UserInfo, useAppSelector } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** The textbook that the child works in: term 1 to 12, its grade and half-year, and the edition. */
export type Book = { term: number; grade: number; updown: number; publisher: number }

export const bookOf = ({ term, publisher }: Pick<UserInfo, 'term' | 'publisher'>): Book => ({
  term,
  ...computeGradeAndUpdown(term),
  publisher,
})

export function useBook() {
  const term = useAppSelector((state) => selectUserInfo(state).term)
  const publisher = useAppSelector((state) => selectUserInfo(state).publisher)
  return bookOf({ term, publisher })
}

/** Endpoints name a book in one of two ways: `GradePosition` or `TermPosition`. */
export const gradePosition = ({ grade, updown, publisher }: Book) => ({ grade, updown, publisher })
export const termPosition = ({ term, publisher }: Book) => ({ semester: term, publisher })
