import { clamp } from 'es-toolkit/math/clamp'
import type { RankCourse, RankEntrance } from '@/core/api'
import { fractionOf, numberOf, textOf } from '@/core/utils/safe'

/** The characters that would end a query value, or turn into a space there. `encodeURI` leaves them as they are. */
const escapeDelimiters = (text: string) => text.replace(/[&=?#+]/g, encodeURIComponent)

/** A signed address holds escapes of its own, which must reach the page as they are. */
const escapeAddress = (address: string) => address.replaceAll('%', '%25')

/** The query with which the race page presents the course that was just picked. */
export function pickQuery(course: RankCourse) {
  const fields = {
    courseName: encodeURI(textOf(course.course_pack_name)),
    videoCover: escapeAddress(textOf(course.cover_img)),
    courseLevel: textOf(course.course_level),
    courseDesc: encodeURI(textOf(course.course_pack_desc)),
    videoNum: textOf(course.video_num),
    courseLabel: encodeURI(textOf(course.label)),
  }
  const pairs = Object.entries(fields).map(([name, value]) => `${name}=${escapeDelimiters(value)}`)
  return ['?isChoose=1', ...pairs].join('&')
}

/** How full the rank is. The top rank has a negative maximum and is always full. */
export function rankProgress(rank: NonNullable<RankEntrance['user_rank']>) {
  const [points, most] = [numberOf(rank.points), numberOf(rank.rank_max_points)]
  if (most < 0) return { percent: 100, text: `${points}/MAX` }
  return { percent: clamp(fractionOf(points, most) * 100, 0, 100), text: `${points}/${most}` }
}
