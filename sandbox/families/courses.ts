/*
 * Answers the requests for trial, formal and topic courses. A handler picks a course by the
 * caller's grade, by id or by ownership; lessonsOf then joins its lessons with the account's
 * watching, practice and claims, and packOf adds progress, price and validity around them. trialOf
 * supplies the class times in the same way for the trial answers. Calls without an account are
 * served too, as by someone who owns nothing. Enrolments are read here, not granted, while the
 * count of open-screen requests is kept here and also read by homeOffers.
 */
import type { CourseLesson, FormalPack, TrialCatalogue, TrialCourseEntry, VideoObj } from '../../src/core/api'
import { accountState, DAY, dateOf } from '../accountState'
import {
  type Course,
  formalCourses,
  lessonsIn,
  levelOf,
  questionsAbout,
  topicCourses,
  trialCourses,
} from '../content/courses'
import { courseVideo } from '../content/lessons'
import { IN_PRACTICE } from '../content/questions'
import { claimsOf, hasStudiedToday, isDue, lastLessonOf, practicesOf, RANK_POINTS, startOf } from '../courseProgress'
import { type Call, type Family, refuse } from '../family'
import { hasWatched } from '../watching'
import { allCourses, classOf, coursesFor, coursesOf, gradeOf, ownsCourse } from './enrolments'

/**
 * Stands to the right of `??`, so a failed lookup ends the request there and the code after it can
 * rely on a real course.
 */
const noCourse = () => refuse(404, 4040001, '没有找到这门课程')

/** Each grade has one trial and one formal course. */
const trialFor = (call: Call) => coursesFor(trialCourses, call)[0] ?? noCourse()
const formalFor = (call: Call) => coursesFor(formalCourses, call)[0] ?? noCourse()

/** The app recommends a topic course by this: L1 up to grade 4, L3 for grade 5, L4 for grade 6. */
const stageFor = (call: Call) => (gradeOf(call) < 5 ? 'L1' : `L${gradeOf(call) - 2}`)

const openScreen = { title: '做任务赚星光', page_url: 'taskCenter', param: JSON.stringify({ 来源: '开屏页' }) }

export const coverOf = ({ cover }: Course, { origin }: Call) => `${origin}/app/${cover}.png`

const CLASSMATES = ['1f430', '1f43c', '1f42f', '1f438', '1f435', '1f436', '1f431', '1f43b', '1f428', '1f981']

function rewardsOf({ account }: Call, videoId: string) {
  // The claim key must be spelt as claimRankPoints stores it: the type, a space, the lesson id. A
  // visitor has received nothing.
  const reward = (type: 1 | 2) => ({
    points: RANK_POINTS[type],
    is_received: account !== undefined && claimsOf(account).has(`${type} ${videoId}`),
  })
  return { video: reward(1), question: reward(2) }
}

/** Anybody may try the first lesson. An owner has all of a topic course, and one more lesson a day of the others. */
function lessonsOf(course: Course, call: Call): CourseLesson[] {
  const { account, origin } = call
  // This compares objects, not ids. A copy of a topic course would lose its rewards and open day
  // by day.
  const isTopicCourse = topicCourses.includes(course)
  const isOwned = ownsCourse(account, course.id)
  // The index is the lesson's place in the whole course, not in its topic. It sets the study date,
  // so lesson 0 falls on the start day and lesson 3 three days later. It also cycles the level
  // through 2, 3 and 4, and drops none, one or two of the ten classmates.
  return lessonsIn(course).map(({ id, name, topic, point, gain }, index) => {
    // Built apart from the row because the row carries it as JSON text.
    const video: VideoObj = {
      ...courseVideo(id, name, origin),
      tags: [{ type: 1, name: point, desc: gain, visible: true }],
      questions_desc: '先看视频再做题，做错的题都有讲解。',
      level: 2 + (index % 3),
    }
    return {
      course_name: topic.name,
      module_name: topic.module,
      course_desc: topic.desc,
      tags: [{ type: 4, name: topic.method }],
      video_obj: JSON.stringify(video),
      is_enable: index === 0 || (isOwned && (isTopicCourse || isDue(course, index, call))),
      is_zsd_finish: hasWatched(account, id),
      is_question_finish: practicesOf(account, id).length > 0,
      question_num: IN_PRACTICE,
      user_avatars: CLASSMATES.slice(index % 3).map((face) => `${origin}/app/emoji/${face}.webp`),
      study_date: dateOf(startOf(course, call) + index * DAY),
      rewards: isTopicCourse ? rewardsOf(call, id) : undefined,
    }
  })
}

/**
 * The caller supplies the type: 1 for a trial, 2 for a formal and 3 for a topic course. Types 1
 * and 2 change to status 3 once isDue accepts the index one past the last lesson, which is 5 for
 * five lessons; a topic course stays at 2. Two watched lessons of five give a study_percent of 40.
 * The course needs at least one lesson, because that percentage divides by their number.
 */
function packOf(course: Course, type: 1 | 2 | 3, call: Call): FormalPack {
  const rcds = lessonsOf(course, call)
  const start = startOf(course, call)
  return {
    course_pack_id: course.id,
    course_pack_name: course.name,
    course_pack_desc: course.desc,
    course_pack_type: type,
    course_pack_status: type !== 3 && isDue(course, rcds.length, call) ? 3 : 2,
    class_id: classOf(course),
    is_buy: ownsCourse(call.account, course.id),
    cover_img: coverOf(course, call),
    shop_img: coverOf(course, call),
    course_level: stageFor(call),
    validity: dateOf(start + 365 * DAY),
    is_study_today: hasStudiedToday(course, call),
    study_percent: Math.round((100 * rcds.filter(({ is_zsd_finish }) => is_zsd_finish).length) / rcds.length),
    last_learning_video: lastLessonOf(course, call.account),
    course_num: course.topics.length,
    video_num: rcds.length,
    students_number: 1200 + course.id,
    courses: course.topics.map(({ module }) => ({ tags: [{ name: module, type: 1 }] })),
    price: course.price,
    landing_url: `${call.origin}/course/formal?${new URLSearchParams({ price: String(course.price), name: course.name })}`,
    rcds,
  }
}

/** Times are in seconds. */
function trialOf(call: Call, trialCourse = trialFor(call)) {
  // startOf counts in milliseconds, hence the divisions by 1000. A trial of five lessons ends
  // 432,000 seconds after its start, a day for each lesson.
  const start_time = Math.floor(startOf(trialCourse, call) / 1000)
  return {
    is_join: ownsCourse(call.account, trialCourse.id),
    class_id: classOf(trialCourse),
    course_name: trialCourse.name,
    start_time,
    end_time: start_time + (lessonsIn(trialCourse).length * DAY) / 1000,
    landing_url: `${call.origin}/course/trial`,
    student_id: Number(call.account?.user.user_id ?? 0),
    price: trialCourse.price,
  }
}

/**
 * The countdown runs to the next midnight at UTC+8, so a call at 22:00 there leaves 7,200 seconds.
 */
function trialEntry(call: Call): TrialCourseEntry {
  const course = trialFor(call)
  return {
    ...trialOf(call),
    course_id: course.id,
    class_name: '每天一节班',
    label: levelOf(course),
    // Lies over the app's own picture.
    pic_url: `${call.origin}/app/course-sparks.png`,
    key_msg: course.desc,
    btn_txt: '立即报名',
    btn_bottom_txt: '报名当天就能开始',
    card_type: 1,
    countdown: Math.floor((Date.parse(`${dateOf(call.now + DAY)}T00:00:00+08:00`) - call.now) / 1000),
    quota_num: 50,
    faq_list: questionsAbout(course),
    img_list: [],
    desc_list: ['五节动画课', '配套练习', '老师答疑'],
    label_list: ['每天一小课', '动画讲解', '随时回看'],
  }
}

function trialCatalogue(call: Call): TrialCatalogue {
  // The comparison is strict, so an id sent as text gets the 404. The grade isn't checked: the
  // trial of another grade can be opened by its id.
  const course = trialCourses.find(({ id }) => id === call.body.course_pack_id) ?? noCourse()
  return { ...trialOf(call, course), course_pack_name: course.name, rcds: lessonsOf(course, call) }
}

/** The student number stands in a topic course's pack, and beside a formal one. */
function catalogue(call: Call) {
  // The default applies when the id is absent; an explicit null stays null and ends in the 404.
  const { course_pack_id: id = formalFor(call).id } = call.body
  const student_id = Number(call.account?.user.user_id ?? 0)
  const formal = formalCourses.find((one) => one.id === id)
  if (formal) {
    const pack = packOf(formal, 2, call)
    return { course_packs: [pack], student_id, students_number: pack.students_number }
  }
  // Trial courses aren't searched here, so their ids are refused; trialCatalogue serves them.
  const course = topicCourses.find((one) => one.id === id) ?? noCourse()
  return { course_packs: [{ ...packOf(course, 3, call), student_id }] }
}

/** The class that is asked for; without an id, that of the course which the account got last. */
function enrolledClass(call: Call) {
  // A Set keeps the order of insertion, so the last id is the newest course, and granting an owned
  // course again doesn't move it. An account without courses has no newest one and gets the 404
  // unless it names a class.
  const newest = call.account && [...coursesOf(call.account)].at(-1)
  const { class_id } = call.body
  const course = allCourses.find((one) => (class_id ? classOf(one) === class_id : one.id === newest)) ?? noCourse()
  const { start_time, end_time } = trialOf(call)
  const { id, price } = course
  return { class_id: classOf(course), class_name: '每天一节班', course_id: id, price, start_time, end_time }
}

/**
 * The packs follow allCourses, trial before formal before topic, and not the order of purchase. A
 * visitor gets an empty list.
 */
const boughtPacks = (call: Call) =>
  allCourses
    .filter(({ id }) => ownsCourse(call.account, id))
    .map((course) => packOf(course, trialCourses.includes(course) ? 1 : formalCourses.includes(course) ? 2 : 3, call))

const topicPacks = (call: Call) => ({
  course_packs: coursesFor(topicCourses, call).map((course) => packOf(course, 3, call)),
})

/** The app asks once after a login, and twice at each later start. */
export const openScreenRequestsOf = accountState(() => ({ times: 0 }))

export const courseFamily: Family = {
  'GET py/course/entrance': (call) => ({ class_id: classOf(trialFor(call)), course_id: trialFor(call).id }),
  'GET py/course/entrance/formal': (call) => ({
    course_packs: [packOf(formalFor(call), 2, call)],
    student_id: Number(call.account?.user.user_id ?? 0),
  }),
  'GET py/course/entrance/topic/v2': topicPacks,
  'GET py/course/entrance/v2': trialEntry,
  'GET py/course/recommend/pkgs': (call) =>
    call.query.course_pack_type === '3' ? topicPacks(call) : { course_packs: [] },
  'GET py/course/bought': (call) => ({ bought_course_packs: boughtPacks(call) }),
  'POST py/course/catalogue': trialCatalogue,
  'POST py/course/catalogue/formal': catalogue,
  'POST py/course/enroll/pre': enrolledClass,

  'GET py/course/coopen_banner': ({ account, origin }) => {
    // A visitor isn't counted, so requests from before the login can't use up the one that shows
    // the banner.
    if (!account) return {}
    const asked = openScreenRequestsOf(account)
    asked.times++
    // The first request, after login, only preloads the image. The second, at the next launch, shows the banner.
    return asked.times === 2 ? { ...openScreen, image_url: `${origin}/app/openScreen.png` } : {}
  },
}
