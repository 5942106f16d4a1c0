import { accountState, DAY, dateOf } from './accountState'
import { describeLessons } from './content/bank'
import { type Course, lessonsIn } from './content/courses'
import { allCourses, ownsCourse } from './families/enrolments'
import type { Account, Call } from './family'
import { items, resultsOf } from './results'
import { lastWatchedAt, playedVideos } from './watching'

const COURSE_PRACTICE = 2002
/** The term whose numbers the courses' questions use. */
const TERM = 5

describeLessons((videoId) => {
  const lesson = allCourses.flatMap(lessonsIn).find(({ id }) => id === videoId)
  return lesson && { name: lesson.name, term: TERM, points: [lesson.point] }
})

const startsOf = accountState(() => new Map<number, number>())

/** When a course's first lesson is, in ms. For its owner that day is fixed; for others it is always today. */
export function startOf(course: Course, { account, now }: Call) {
  if (!account || !ownsCourse(account, course.id)) return now
  const starts = startsOf(account)
  if (!starts.has(course.id)) starts.set(course.id, now)
  return starts.get(course.id) ?? now
}

/** Whether the day of a dated course's lesson has come. */
export const isDue = (course: Course, index: number, call: Call) =>
  dateOf(startOf(course, call) + index * DAY) <= dateOf(call.now)

export const practicesOf = (account: Account | undefined, videoId: string) =>
  account ? resultsOf(account, items.bank(COURSE_PRACTICE, videoId)) : []

export const lastLessonOf = (course: Course, account: Account | undefined) =>
  playedVideos(account).find((videoId) => lessonsIn(course).some(({ id }) => id === videoId))

export const hasStudiedToday = (course: Course, { account, now }: Call) =>
  lessonsIn(course)
    .flatMap(({ id }) => [lastWatchedAt(account, id), ...practicesOf(account, id).map(({ at }) => at)])
    .some((at) => at !== undefined && dateOf(at) === dateOf(now))

/** The rank points of a topic lesson, by the reward's type: 1 its video watched, 2 its practice all right. */
export const RANK_POINTS = { 1: 10, 2: 20 }

/** Claimed rank rewards, as "type videoId". */
export const claimsOf = accountState(() => new Set<string>())
