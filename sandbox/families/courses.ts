import type { CourseLesson, FormalPack, TrialCatalogue, TrialCourseEntry, VideoObj } from '../../src/core/api'
import { accountState, DAY, dateOf, nothing } from '../accountState'
import { type Course, formalCourse, topicCourses, trialCourse, trialQuestions } from '../content/courses'
import { type Call, type Family, refuse } from '../family'

const noCourse = () => refuse(404, 4040001, '没有找到这门课程')

const openScreen = { title: '做任务赚星光', page_url: 'taskCenter', param: JSON.stringify({ 来源: '开屏页' }) }

const coverOf = ({ cover }: Course, { origin }: Call) => `${origin}/app/${cover}.png`
/** Each course has one class. */
const classOf = ({ id }: Course) => id * 10

/** One lesson a day from today on; who hasn't bought the course may try the first. */
function lessonsOf(course: Course, call: Call): CourseLesson[] {
  const lessons = course.topics.flatMap((topic) => topic.lessons.map(([name, time]) => ({ topic, name, time })))
  return lessons.map(({ topic, name, time }, index) => {
    const id = `${course.id}-${index + 1}`
    const video: VideoObj = {
      _id: { $oid: id },
      name,
      url: `${call.origin}/app/video/${id}.mp4`,
      time,
      cover: coverOf(course, call),
      tags: [{ type: 1, name: topic.module, desc: topic.desc, visible: true }],
      level: 2 + (index % 3),
    }
    return {
      course_name: topic.name,
      module_name: topic.module,
      course_desc: topic.desc,
      tags: [{ type: 1, name: topic.module }],
      video_obj: JSON.stringify(video),
      is_enable: index === 0,
      is_zsd_finish: false,
      is_question_finish: false,
      question_num: 5,
      user_avatars: [],
      study_date: dateOf(call.now + index * DAY),
    }
  })
}

function packOf(course: Course, type: 2 | 3, call: Call): FormalPack {
  const rcds = lessonsOf(course, call)
  return {
    course_pack_id: course.id,
    course_pack_name: course.name,
    course_pack_desc: course.desc,
    course_pack_type: type,
    course_pack_status: 2,
    class_id: classOf(course),
    is_buy: false,
    cover_img: coverOf(course, call),
    course_level: course.level,
    course_num: course.topics.length,
    video_num: rcds.length,
    students_number: 1200 + course.id,
    courses: course.topics.map(({ module }) => ({ tags: [{ name: module, type: 1 }] })),
    price: course.price,
    landing_url: `${call.origin}/course/formal?price=${course.price}`,
    rcds,
  }
}

/** The trial begins on the day that it is asked for. Times are in seconds. */
function trialOf(call: Call) {
  const start_time = Date.parse(`${dateOf(call.now)}T00:00:00+08:00`) / 1000
  return {
    is_join: false,
    class_id: classOf(trialCourse),
    course_name: trialCourse.name,
    start_time,
    end_time: start_time + (trialCourse.topics.flatMap(({ lessons }) => lessons).length * DAY) / 1000,
    landing_url: `${call.origin}/course/trial`,
    student_id: Number(call.account?.user.user_id ?? 0),
    price: trialCourse.price,
  }
}

const trialEntry = (call: Call): TrialCourseEntry => ({
  ...trialOf(call),
  course_id: trialCourse.id,
  class_name: '每天一节班',
  label: trialCourse.level,
  pic_url: coverOf(trialCourse, call),
  key_msg: trialCourse.desc,
  btn_txt: '立即报名',
  btn_bottom_txt: '报名当天就能开始',
  card_type: 1,
  countdown: 0,
  quota_num: 50,
  faq_list: trialQuestions,
  img_list: [],
  desc_list: [],
  label_list: ['每天十分钟', '真人老师讲', '随时回看'],
})

const trialCatalogue = (call: Call): TrialCatalogue => ({
  ...trialOf(call),
  course_pack_name: trialCourse.name,
  rcds: lessonsOf(trialCourse, call),
})

function catalogue(call: Call) {
  const { course_pack_id: id = formalCourse.id } = call.body
  const course = [formalCourse, ...topicCourses].find((one) => one.id === id) ?? noCourse()
  const pack = packOf(course, course === formalCourse ? 2 : 3, call)
  return {
    course_packs: [pack],
    student_id: Number(call.account?.user.user_id ?? 0),
    students_number: pack.students_number,
  }
}

const topicPacks = (call: Call) => ({ course_packs: topicCourses.map((course) => packOf(course, 3, call)) })

const openScreenRequestsOf = accountState(() => ({ times: 0 }))

export const courseFamily: Family = {
  'GET py/course/entrance': () => ({ class_id: classOf(trialCourse), course_id: trialCourse.id }),
  'GET py/course/entrance/formal': () => ({ course_packs: [], student_id: '' }),
  'GET py/course/entrance/topic/v2': topicPacks,
  'GET py/course/entrance/v2': trialEntry,
  'GET py/course/recommend/pkgs': (call) =>
    call.query.course_pack_type === '3' ? topicPacks(call) : { course_packs: [] },
  'GET py/course/bought': () => ({ bought_course_packs: [] }),
  'POST py/course/catalogue': (call) =>
    call.body.course_pack_id === trialCourse.id ? trialCatalogue(call) : noCourse(),
  'POST py/course/catalogue/formal': catalogue,
  'POST py/course/enroll/pre': noCourse,
  'POST wx_pay/app_currency_to_buy': noCourse,

  'POST py/course/new/user/video': () => ({}),
  'POST py/course/new/user/choose/video': () => ({}),
  'GET py/course/rank/entrance': () => ({}),
  'POST py/course/rank/choose/course': () => ({}),
  'POST py/course/rank/reward': () => ({}),

  'GET py/course/guide_doc': () => nothing('没有课程引导'),
  'GET py/course/pop_up_banner': () => nothing('没有弹窗'),
  'GET py/course/coopen_banner': ({ account, origin }) => {
    if (!account) return {}
    const asked = openScreenRequestsOf(account)
    asked.times++
    // After a login the app only loads the picture: whoever then starts it again sees the banner, once.
    return asked.times === 2 ? { ...openScreen, image_url: `${origin}/app/openScreen.png` } : {}
  },
}
