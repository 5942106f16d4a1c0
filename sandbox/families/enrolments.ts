import { accountState } from '../accountState'
import { type Course, formalCourse, STARTER_COURSE, topicCourses, trialCourse } from '../content/courses'
import type { Account } from '../family'
import { isReadyMade } from '../people'

export const allCourses: Course[] = [trialCourse, formalCourse, ...topicCourses]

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
