/*
 * Serves the parts of the home screen that depend on the caller: recommended videos, the new-user
 * lesson, the ranking race, wrong-question lists, the guide and the pop-up. Topic courses for the
 * caller's grade feed the first three, and chosenCourse turns a picked subject into one of them
 * for both the offer and the race. Two records are kept per account: the offer's end and course,
 * and the race's course and points. courseRewards adds the points that raceEntrance later shows as
 * a rank.
 */
import type { NewUserVideo, RankEntrance, RecommendedVideo } from '../../src/core/api'
import { formatTime } from '../../src/core/utils/format'
import { accountOf, accountState, DAY, dateOf, nothing } from '../accountState'
import { type Course, lessonsIn, levelOf, topicCourses } from '../content/courses'
import { lessonVideo } from '../content/lessons'
import { IN_PRACTICE } from '../content/questions'
import { wrongRankingOf } from '../content/wrongRanking'
import { type Call, type Family, refuse } from '../family'
import { isReadyMade } from '../people'
import { pictureOf } from '../prizes'
import { hasWatched, watchedPercentage } from '../watching'
import { coverOf, openScreenRequestsOf } from './courses'
import { coursesFor } from './enrolments'

/** Topic course ids by `chose_type`: geometry, arithmetic, word problems. Each grade has one of each. */
const subjects: Record<string, number[]> = { 1: [306, 302, 307], 2: [305, 301, 308], 3: [304, 309, 305] }

/**
 * The grade narrows the courses first, then the subject's ids pick the first match in the order of
 * topicCourses, not of the ids. An unknown chose_type has no ids and is refused.
 */
function chosenCourse(call: Call) {
  const ids = subjects[String(call.body.chose_type)] ?? []
  return coursesFor(topicCourses, call).find(({ id }) => ids.includes(id)) ?? refuse(400, 4000060, '请选择一个专题')
}

/**
 * Gives bare videos, without the unlocking and progress that the function of the same name in
 * courses.ts adds.
 */
const lessonsOf = (course: Course, { origin }: Call) =>
  lessonsIn(course).map(({ id, name }) => lessonVideo(id, name, origin))

const firstLessonOf = (course: Course, call: Call) =>
  lessonsOf(course, call)[0] ?? refuse(404, 4040001, '课程还没有内容')

function recommendedVideos(call: Call): RecommendedVideo[] {
  // Each course gives at most its first two lessons. The position counts through the joined list,
  // so the views fall from 38,600 to 34,250 to 29,900 and stay above zero for nine videos.
  const all = coursesFor(topicCourses, call).flatMap((course) =>
    lessonsOf(course, call)
      .slice(0, 2)
      .map((lesson) => ({ course, lesson })),
  )
  return all.map(({ course, lesson: { id, name, cover, url, structures } }, at) => ({
    id,
    name,
    cover,
    urls: [url],
    structures,
    views_num: 38600 - at * 4350,
    play_percentage: call.account ? watchedPercentage(call.account, id) : 0,
    course_pack_id: course.id,
    course_id: course.id,
  }))
}

/** The new-user offer runs for a day from the account's first request. */
const newUserOfferOf = accountState((): { end?: number; course?: Course } => ({}))

/**
 * Splitting on any white space also breaks at the line end, so both rows form one list of 20
 * faces.
 */
const FACES = `1f430 1f43c 1f42f 1f438 1f435 1f436 1f431 1f43b 1f428 1f981
1f437 1f42e 1f439 1f42d 1f427 1f424 1f984 1f433 1f419 1f989`.split(/\s+/)

function freeLesson(course: Course, call: Call): NewUserVideo {
  // A course without lessons is refused here, before any field is read.
  const { name, cover, duration } = firstLessonOf(course, call)
  return {
    course_pack_id: course.id,
    course_pack_name: course.name,
    name,
    intro: course.topics[0]?.desc ?? course.desc,
    cover,
    time: formatTime(duration),
    q_num: IN_PRACTICE,
    user_avatars: FACES.map((face) => pictureOf(call, face)),
  }
}

/** The account's part in the ranking race: its subject, once picked, and its points. */
export const rankingRaceOf = accountState((): { course?: Course; points: number } => ({ points: 0 }))

/**
 * The bounds are exclusive and must rise, because rankOf takes the first one above the points.
 */
const RANKS = [
  ['奋斗学酥', 100],
  ['优秀学民', 300],
  ['超强学霸', 600],
  ['智慧学神', 1000],
] as const

export function rankOf(points: number) {
  // 99 points are still in the first rank and 100 reach the second. From 1000 on no bound is
  // found, and -1 stands in for the missing maximum.
  const [rank_name, rank_max_points] = RANKS.find(([, most]) => points < most) ?? ['最强王者', -1]
  return { rank_name, points, rank_max_points }
}

/** A season is a calendar month. Today's lesson is the first one that the account hasn't watched. */
function raceEntrance(call: Call): RankEntrance {
  const [year = 0, month = 0] = dateOf(call.now).split('-').map(Number)
  // Date.UTC counts months from 0, and taking off a third of a day moves midnight to UTC+8. For
  // March, startOf(2) is the start and startOf(3) less one second is the end. In December, index
  // 12 rolls over into January of the next year.
  const startOf = (index: number) => (Date.UTC(year, index) - DAY / 3) / 1000
  const season = {
    season_name: `${month}月赛季`,
    start_time: startOf(month - 1),
    end_time: startOf(month) - 1,
    current_reward_stars: 128500,
  }
  const { account } = call
  const { course, points } = account ? rankingRaceOf(account) : { course: undefined, points: 0 }
  // A visitor, or an account that hasn't picked a subject, sees the season without a rank or a
  // lesson.
  if (!account || !course) return season

  const next = lessonsOf(course, call).find(({ id }) => !hasWatched(account, id))
  // Once all lessons are watched there is no next one, so the first is shown again and marked as
  // finished.
  const { id, name, cover } = next ?? firstLessonOf(course, call)
  return {
    ...season,
    user_rank: rankOf(points),
    plan_video: { id, name, cover, course_pack_id: course.id, course_pack_name: course.name, is_finished: !next },
  }
}

export const homeOfferFamily: Family = {
  'GET py/course/recommend/videos': (call) => ({ videos: recommendedVideos(call) }),

  'POST py/course/new/user/video': (call) => {
    const offer = newUserOfferOf(accountOf(call))
    // `??=` sets the end once, so later requests don't extend it. A first request at second
    // 1,000,000 ends the offer at 1,086,399. The video stays undefined until a course is chosen.
    offer.end ??= Math.floor((call.now + DAY) / 1000) - 1
    if (offer.end * 1000 <= call.now) return {}
    return { data: { end_timestamp: offer.end, video: offer.course && freeLesson(offer.course, call) } }
  },
  'POST py/course/new/user/choose/video': (call) => {
    const offer = newUserOfferOf(accountOf(call))
    // The first choice stands. Later calls skip chosenCourse altogether, so even an unknown
    // chose_type returns the lesson already chosen.
    offer.course ??= chosenCourse(call)
    return { data: { video: freeLesson(offer.course, call) } }
  },

  'GET py/course/rank/entrance': (call) => ({ data: raceEntrance(call) }),
  'POST py/course/rank/choose/course': (call) => {
    const race = rankingRaceOf(accountOf(call))
    if (race.course) refuse(400, 4000061, '本赛季已经选过专题了')
    // The choice is resolved before it is stored, so a refused subject leaves the race open for
    // another try.
    const course = chosenCourse(call)
    race.course = course
    return {
      data: {
        course_pack_name: course.name,
        cover_img: coverOf(course, call),
        course_level: levelOf(course),
        course_pack_desc: course.desc,
        video_num: lessonsOf(course, call).length,
        label: course.topics[0]?.module ?? '',
      },
    }
  },

  'GET wrong/wrong_rank_list': (call) => ({ wrong_rank_list: wrongRankingOf(accountOf(call).user.term) }),
  'GET wrong/high_frequency_fallible_new': (call) => {
    const { publisher, term } = accountOf(call).user
    // The fixed fields come after the spread and win over those of the last ranking entry.
    return { ...wrongRankingOf(term).at(-1), id: 1, do_type: 1001, name_id: `${publisher}-${term}-1`, status: 1 }
  },

  // The ready-made accounts arrive on a plain home: only a new account is guided.
  'GET py/course/guide_doc': ({ account, origin }) =>
    account && !isReadyMade(account)
      ? { doc_1: `${origin}/app/guide-1.png`, doc_2: '', doc_3: '', doc_4: '' }
      : nothing('没有课程引导'),
  // From the third start on; the second belongs to the open-screen banner.
  'GET py/course/pop_up_banner': ({ account, origin }) =>
    account && openScreenRequestsOf(account).times > 3
      ? {
          title: '亲子数学周',
          act_type: 2,
          touch_condition: 3,
          image_url: `${origin}/app/popup-family-type1.png`,
          h5_url: `${origin}/activity/familyMaths`,
        }
      : nothing('没有弹窗'),
}
