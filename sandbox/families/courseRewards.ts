/*
 * Handles two course requests: paying for a topic course with a member's coins, and adding points
 * to the account's ranking race for a video or a full-score practice. Both look courses up in
 * topicCourses, so trial and formal courses get neither. A purchase changes the coin balance and
 * the course set; a reward changes the claim set and the race that homeOffers keeps.
 */
import { accountOf } from '../accountState'
import { coinPriceOf, lessonsIn, topicCourses } from '../content/courses'
import { claimsOf, practicesOf, RANK_POINTS } from '../courseProgress'
import { type Call, type Family, refuse } from '../family'
import { classOf, grantCourse, ownsCourse } from './enrolments'
import { rankingRaceOf, rankOf } from './homeOffers'
import { isMember } from './vip'

function buyWithCoins(call: Call) {
  const account = accountOf(call)
  const [item] = Array.isArray(call.body.goods_detail) ? call.body.goods_detail : []
  // The goods id holds the class id, ten times the course id: `class_buy_3010` finds course 301.
  // Without goods nothing matches, which ends in the 404.
  const course = topicCourses.find((one) => `class_buy_${classOf(one)}` === item?.merchant_goods_id)
  if (!course) refuse(404, 4040001, '没有找到这门课程')
  if (ownsCourse(account, course.id)) refuse(400, 4000060, '已经报名这门课程')
  if (!isMember(account, call.now)) refuse(400, 4000065, '会员才能使用Tavrin币')
  if (account.vip.tvc < coinPriceOf(course)) refuse(400, 4000066, 'Tavrin币不足')
  // The checks stand above, so a refusal leaves coins and courses as they were.
  account.vip.tvc -= coinPriceOf(course)
  grantCourse(account, course.id)
}

/** Each reward is given once. A video's is claimed before its watch report is sent, so only a practice's is checked. */
function claimRankPoints(call: Call) {
  const account = accountOf(call)
  const { type, course_pack_id, video_id } = call.body
  const course = topicCourses.find(({ id }) => id === Number(course_pack_id))
  const lesson = course && lessonsIn(course).find(({ id }) => id === video_id)
  if (!lesson || (type !== 1 && type !== 2)) return {}
  const isEarned = type === 1 || practicesOf(account, lesson.id).some(({ score }) => score === 100)
  // rewardsOf in courses.ts rebuilds this key to show what was received, so both must change
  // together.
  const claim = `${type} ${lesson.id}`
  if (!isEarned || claimsOf(account).has(claim)) return {}

  claimsOf(account).add(claim)
  const race = rankingRaceOf(account)
  const before = rankOf(race.points)
  race.points += RANK_POINTS[type]
  const after = rankOf(race.points)
  const is_upgrade = after.rank_name !== before.rank_name
  return { data: { old: before, new: after, add_points: RANK_POINTS[type], is_upgrade } }
}

export const courseRewardFamily: Family = {
  'POST wx_pay/app_currency_to_buy': buyWithCoins,
  'POST py/course/rank/reward': claimRankPoints,
}
