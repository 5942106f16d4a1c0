import { accountState } from '../accountState'
import { type Course, formalCourses, STARTER_COURSE, topicCourses, trialCourses } from '../content/courses'
import type { Account, Call } from '../family'
import { isReadyMade } from '../people'

export const allCourses: Course[] = [...trialCourses, ...formalCourses, ...topicCourses]

/** A visitor is taken for a third-grader. */
export const gradeOf = ({ account }: Call) => Math.ceil((account?.user.term ?? 5) / 2)

/** The courses that are meant for the caller's grade. */
export const coursesFor = (courses: Course[], call: Call) =>
  courses.filter(({ grades: [first, last] }) => first <= gradeOf(call) && gradeOf(call) <= last)

/** Each course has one class. */
export const classOf = ({ id }: Course) => id * 10

/** Ids of the account's courses, in the order in which it got them. */
export const coursesOf = accountState((account) => new Set<number>(isReadyMade(account) ? [STARTER_COURSE] : []))

export const ownsCourse = (account: Account | undefined, courseId: number) =>
  account !== undefined && coursesOf(account).has(courseId)

/** The one way in which an account gets a course, whatever paid for it. */
export function grantCourse(account: Account, courseId: number) {
  coursesOf(account).add(courseId)
}
