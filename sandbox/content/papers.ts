import { IN_TEST, questionsFor } from './questions'
import { unitsOf } from './textbooks'

const UNIT_TEST = 1006
const MID_TERM = 1007

/** The number under which a test of the older question bank is listed. */
export const unitNumberOf = (evaluateId: number, unit: number) =>
  evaluateId === UNIT_TEST ? unit : evaluateId === MID_TERM ? 100 : 200

/** `count` questions spread evenly over the points, each with the name of its point. */
export const questionsAcross = (points: string[], term: number, count: number) =>
  points.flatMap((point, place) => {
    const upTo = (end: number) => Math.round((end * count) / points.length)
    return questionsFor(point, term, upTo(place + 1) - upTo(place)).map((question) => ({ ...question, point }))
  })

/** A test asks about its unit, the first half of the book, or all of it. */
export function paperOf(evaluateId: number, publisher: number, term: number, unit: number) {
  const book = unitsOf(publisher, term)
  const own = evaluateId === UNIT_TEST ? book.filter(({ id }) => id === unit) : []
  const units = own.length ? own : evaluateId === MID_TERM ? book.slice(0, Math.ceil(book.length / 2)) : book
  const points = units.flatMap(({ chapters }) => chapters.flatMap((chapter) => chapter.points))
  return questionsAcross(points, term, IN_TEST)
}

/** Word problems end on the second design of the practice report. */
export const reportVersionOf = (point: string) => (/应用|解决|估|里程|经过的时间/.test(point) ? 2 : 1)
