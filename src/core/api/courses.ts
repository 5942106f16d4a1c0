import type { JumpTarget } from '@/core/store'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { get, getShared, post, withFields } from './endpoint'
import type { CourseTopic, OrNone } from './records'

export type CourseTag = { name: string; type: number }

/** A question inside a video. `type` "4" is true or false; `answers` is the right option's index; `time` is "mm:ss". */
export type VideoAction = { type: string; options_num?: number; answers: number; time: string }

/** A chapter of a video: its name, and "mm:ss-mm:ss". */
export type VideoStructure = { type: string; time_line: string }

/** The video of a lesson, as the course pages read it. */
export type VideoObj = {
  _id: { $oid: string }
  name: string
  url: string | string[]
  /** Minutes and seconds, as "05:30". */
  time: string
  cover: string
  tags?: { type: number; name: string; desc?: string; visible?: boolean }[]
  questions_desc?: string
  actions?: VideoAction[]
  structures?: VideoStructure[]
  level?: number
}

type Reward = { points: number; is_received: boolean }

/** Consecutive lessons of one topic share a `course_name`. */
export type CourseLesson = {
  course_name: string
  module_name: string
  course_desc: string
  tags?: CourseTag[]
  /** The record, or its JSON text. */
  video_obj: VideoObj | string
  is_enable: boolean
  is_zsd_finish: boolean
  is_question_finish: boolean
  question_num: number
  user_avatars: string[]
  /** Year, month and day, joined by "-". */
  study_date?: string
  rewards?: { video: Reward; question: Reward }
}

export type CoursePack = {
  course_pack_id: number
  course_pack_name: string
  course_pack_desc?: string
  /** 1 trial, 2 formal, 3 topic. */
  course_pack_type?: number
  /** 1 not begun, 2 running, 3 ended, 4 expired. */
  course_pack_status?: number
  class_id: number
  is_buy?: boolean
  cover_img?: string
  shop_img?: string
  course_level?: string
  course_num?: number
  video_num?: number
  students_number?: number
  study_percent?: number
  is_study_today?: boolean
  validity?: string
  courses?: { tags: CourseTag[] }[]
  rcds?: CourseLesson[]
}

/** The trial course's catalogue. Times are in seconds; the lessons follow each other day by day. */
export type TrialCatalogue = {
  is_join: boolean
  landing_url: string
  start_time: number
  end_time: number
  student_id: string | number
  class_id: number
  guide_button_img?: string
  course_pack_name?: string
  rcds: CourseLesson[]
}

export type FormalPack = CoursePack & {
  /** In fen. */
  price?: number
  /** The page where a parent signs up. */
  landing_url?: string
  guide_button_img?: string
  last_learning_video?: string
  student_id?: string | number
}

/** A formal or topic course: either the pack itself, or a list with the pack as its first element. */
export type CourseCatalogue = { student_id?: string | number; students_number?: number } & (
  | { course_packs: FormalPack[] }
  | FormalPack
)

/** The trial course on offer. Times are in seconds; `countdown` is what is left today. */
export type TrialCourseEntry = {
  course_id: number
  class_id: number
  class_name: string
  is_join: boolean
  course_name: string
  label: string
  pic_url: string
  key_msg: string
  btn_txt: string
  btn_bottom_txt: string
  /** The card's design, 1 to 5. */
  card_type: number
  countdown: number
  quota_num: number
  faq_list: { q: string; a: string }[]
  img_list: string[]
  desc_list: string[]
  label_list: string[]
  start_time: number
  end_time: number
  landing_url: string
  student_id: number
  price: number
}

export type EnrolledClass = {
  class_id: number
  class_name: string
  price: number
  course_id: number
  start_time: number
  end_time: number
}

export type NewUserVideo = {
  course_pack_id: number
  course_pack_name: string
  name: string
  intro: string
  cover: string
  time: string
  q_num: number
  user_avatars: string[]
  ad_text?: string
}

/** `rank_max_points` is the number of points that completes the rank; -1 for the top rank. */
type Rank = { rank_name: string; points: number; rank_max_points: number }

/** Rank points before and after a reward. */
export type RankInfo = { old: Rank; new: Rank; add_points: number; is_upgrade: boolean }

/** A season of the ranking race. Only participants have `user_rank` and `plan_video`, today's lesson. */
export type RankEntrance = {
  season_name: string
  start_time: number
  end_time: number
  current_reward_stars: number
  user_rank?: Rank
  plan_video?: {
    id: string
    course_pack_id: number
    course_pack_name: string
    name: string
    cover: string
    is_finished: boolean
  }
}

export type RankCourse = Required<
  Pick<CoursePack, 'course_pack_name' | 'cover_img' | 'course_level' | 'course_pack_desc' | 'video_num'>
> & { label: string }

/** A goods id is "class_buy_" and the class id. */
type CoinOrder = { description: string; goods_detail: { merchant_goods_id: string; goods_name: string }[] }

/** Texts of the guide through the trial course, as pictures. */
export type GuideDoc = { doc_1: string; doc_2: string; doc_3: string; doc_4: string }

export type HomePopUp = JumpTarget & {
  act_type: number
  image_url: string
  /** When to show it: 2 on the app's first run, 3 once a day, otherwise once per run. */
  touch_condition: number
}

export const courseEntranceApi = {
  getClass: get('py/course/entrance')<{ class_id: number; course_id: number }>,
  getClassOfficial: get('py/course/entrance/formal')<
    { course_packs: CoursePack[]; student_id: string | number },
    object
  >,
  getEntranceTopV2: get('py/course/entrance/topic/v2')<{ course_packs: CoursePack[] }, object>,
  getClassV2: withFields(get('py/course/entrance/v2')<TrialCourseEntry, { app_version: string }>, () => ({
    app_version: deviceInfoApp._version(),
  })),
  getRecommendPkgs: withFields(
    get('py/course/recommend/pkgs')<{ course_packs?: CoursePack[] }, { course_pack_type: number }>,
    (course_pack_type: number) => ({ course_pack_type }),
  ),
  getOfficialCatalogue: post('py/course/catalogue/formal')<CourseCatalogue, { course_pack_id?: number }>,
  enrollPre: withFields(post('py/course/enroll/pre')<EnrolledClass, { class_id?: number }>, (class_id?: number) => ({
    class_id,
  })),
  buyCourseByTVC: post('wx_pay/app_currency_to_buy')<void, CoinOrder>,
  /** Without `data` there is no welfare offer; with a `video`, one was chosen. */
  getNewUserVideo: post('py/course/new/user/video')<{ data?: { end_timestamp: number; video?: NewUserVideo } }>,
  chooseNewUserVideo: (chose_type: CourseTopic) =>
    post('py/course/new/user/choose/video')<{ data?: { video?: NewUserVideo } }>({ chose_type }),
  getRankEntrance: get('py/course/rank/entrance')<{ data?: RankEntrance | null }>,
  postRankChooseCourse: (chose_type: CourseTopic) =>
    post('py/course/rank/choose/course')<{ data?: RankCourse }>({ chose_type }),
}

export const courseCatalogueApi = {
  getCourseCatalogue: post('py/course/catalogue')<TrialCatalogue, { course_pack_id: number }>,
  getBoughtCourseList: getShared('py/course/bought')<OrNone<{ bought_course_packs: CoursePack[] }>>,
  getGuideDoc: get('py/course/guide_doc')<OrNone<GuideDoc>>,
  getOpenScreenPop: withFields(
    get('py/course/pop_up_banner')<OrNone<HomePopUp>, { app_version: string; os: 0 | 1 }>,
    () => ({ app_version: deviceInfoApp._version(), os: os === 'android' ? 0 : 1 }) as const,
  ),
  /** Without `image_url` there is no banner. */
  getOpenBanner: get('py/course/coopen_banner')<
    JumpTarget & { image_url?: string },
    { app_version: string; os: 0 | 1 }
  >,
  /** `type` 1 for a video watched, 2 for a practice with every answer right. */
  getRankReward: post('py/course/rank/reward')<
    { data?: RankInfo },
    { type: 1 | 2; course_pack_id: number; video_id: string }
  >,
}
