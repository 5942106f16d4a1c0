/** Grade 1 to 6, its half-year (1 or 2) and the textbook edition. */
export type GradePosition = { grade: number; updown: number; publisher: number }

/** The textbook edition and the term, 1 to 12. */
export type TermPosition = { publisher: number; semester: number }

/** For endpoints that report "no data" with a success status and a `detail` field. */
export type OrNone<Answer> = Answer | { detail: { code: number; msg: string } }

/** For which devices an entry is meant: 0 Android, 1 iOS, 3 both. */
export type ForOs = 0 | 1 | 3

/** What a child picks in the welfare offer and in the ranking race: 1 geometry, 2 arithmetic, 3 applied problems. */
export type CourseTopic = 1 | 2 | 3
