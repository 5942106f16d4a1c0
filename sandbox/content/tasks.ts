import type { TaskRecord } from '../../src/core/api'
import { TaskTemplateId } from '../../src/core/api/taskIds'

export const DAILY = 1
const SPECIAL = 2

const task = (type: number, template_id: number, stars: number, name: string, description: string, url: string) => ({
  id: template_id,
  template_id,
  type,
  type_name: type === DAILY ? '日常任务' : '专属任务',
  name,
  description,
  icon: '',
  task_stars: stars,
  url,
  weight: stars,
})

export const tasks: Omit<TaskRecord, 'status'>[] = [
  task(DAILY, TaskTemplateId.starCentreOpened, 5, '逛逛星光中心', '每天来看看有什么新奖品', 'starCenter'),
  task(DAILY, TaskTemplateId.clockedIn, 5, '每日签到', '坚持签到，星光更多', 'starCenter'),
  task(DAILY, TaskTemplateId.syncVideoFinished, 10, '看完一个同步视频', '跟着老师学一个知识点', 'smallClass'),
  task(DAILY, TaskTemplateId.partOpened, 10, '学习一个小节', '在同步课堂里选一个小节', 'syncClass'),
  task(DAILY, TaskTemplateId.coursePractisedPerfectly, 20, '课程练习全对', '认真读题，一次全对', 'myAdvanceClass'),
  task(SPECIAL, TaskTemplateId.newbieGuidePractised, 100, '完成新手练习', '三分钟学会怎样闯关', ''),
  task(SPECIAL, TaskTemplateId.nicknameChanged, 20, '起一个响亮的昵称', '让大家认识你', 'UserPage'),
  task(SPECIAL, TaskTemplateId.testingPointsViewed, 10, '看看考点大纲', '学之前先知道要学什么', 'newTestingPoints'),
  task(SPECIAL, TaskTemplateId.membershipViewed, 10, '了解会员权益', '请爸爸妈妈一起看', 'membership'),
]
