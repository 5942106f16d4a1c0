import { type Family, refuse } from '../family'
import { kept, nothing } from './kept'

const noCourse = () => refuse(404, 4040001, '没有找到这门课程')

const openScreen = { title: '做任务赚星光', page_url: 'taskCenter', param: JSON.stringify({ 来源: '开屏页' }) }

export const courseFamily: Family = {
  'GET py/course/entrance': () => ({ class_id: 0, course_id: 0 }),
  'GET py/course/entrance/formal': () => ({ course_packs: [], student_id: '' }),
  'GET py/course/entrance/topic/v2': () => ({ course_packs: [] }),
  'GET py/course/entrance/v2': () => ({ class_id: 0, course_id: 0, is_join: false, countdown: 0 }),
  'GET py/course/recommend/pkgs': () => ({ course_packs: [] }),
  'GET py/course/bought': () => ({ bought_course_packs: [] }),
  'POST py/course/catalogue': noCourse,
  'POST py/course/catalogue/formal': noCourse,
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
    const asked = kept(account, 'openScreen', () => ({ times: 0 }))
    asked.times++
    // After a login the app only loads the picture: whoever then starts it again sees the banner, once.
    return asked.times === 2 ? { ...openScreen, image_url: `${origin}/app/openScreen.png` } : {}
  },
}
