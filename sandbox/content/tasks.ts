/*
 * Builds the list of daily and special tasks as plain records. A two-step builder first fixes the
 * type and its label, then takes a row's own values, so that the table below stays one line per
 * task. Most ids come from the shared TaskTemplateId; PRACTISED is defined here and must not
 * collide with them.
 */
import { TaskTemplateId } from '../../src/core/api/taskIds'

export const DAILY = 1
const SPECIAL = 2

/** Marked by the servers themselves, when a practice is reported. */
export const PRACTISED = 50

/** `icon` names a file of the emoji set. */
const task =
  (type: number, type_name: string) =>
  (template_id: number, stars: number, icon: string, name: string, description: string, url: string) => ({
    id: template_id,
    template_id,
    type,
    type_name,
    name,
    description,
    icon,
    task_stars: stars,
    url,
    weight: stars,
  })
const daily = task(DAILY, '日常任务')
const special = task(SPECIAL, '专属任务')

const ids = TaskTemplateId

/**
 * Each row gives template id, stars, icon, name, description and url, in that order; `id` and
 * `template_id` get the same number, so a row's id must be unique.
 */
export const tasks = [
  daily(ids.starCentreOpened, 5, '1f381', '逛逛星光中心', '每天来看看有什么新奖品', 'starCenter'),
  daily(ids.clockedIn, 5, '1f4c5', '每日打卡', '在首页“今天学什么”里打卡', 'home'),
  daily(PRACTISED, 30, '270f-fe0f', '完成一次练习', '挑一个知识点练一练', 'unitlist'),
  daily(ids.syncVideoFinished, 10, '1f4fa', '看完一个同步视频', '跟着老师学一个知识点', 'smallClass'),
  daily(ids.partOpened, 10, '1f4d6', '学习一个小节', '看看这一节的重难点', 'syncClassInfo'),
  daily(ids.partVideoWatched, 10, '1f3ac', '看完小节的视频', '先听懂，再练习', 'syncClassInfo'),
  daily(ids.courseVideoWatched, 15, '1f393', '上一节课', '看完一节课程视频', 'myAdvanceClass'),
  daily(ids.coursePractisedPerfectly, 20, '1f4af', '课程练习全对', '认真读题，一次全对', 'myAdvanceClass'),
  special(ids.newbieGuidePractised, 100, '1f680', '完成新手练习', '三分钟学会怎样闯关', ''),
  special(ids.courseVideoWatchedToo, 50, '1f3c5', '上完第一节课', '选一门喜欢的课程', 'myAdvanceClass'),
  special(ids.questionnaireOpened, 30, '1f4dd', '说说你的想法', '填一份小问卷', '/questionnaire'),
  special(ids.nicknameChanged, 20, '1f98a', '起一个响亮的昵称', '让大家认识你', 'UserPage'),
  special(ids.testingPointsViewed, 10, '1f9ed', '看看考点大纲', '在同步课堂的小节里打开它', 'syncClassInfo'),
  special(ids.membershipViewed, 10, '1f451', '了解会员权益', '请爸爸妈妈一起看', 'membership'),
]
