import type { Family } from '../family'
import { courseFamily } from './courses'
import { homeFamily } from './home'
import { noticeFamily } from './notices'
import { starMallFamily } from './starMall'
import { syncLearnFamily } from './syncLearn'
import { taskFamily } from './tasks'
import { userFamily } from './user'
import { videoFamily } from './videos'
import { vipFamily } from './vip'
import { wrongQuestionFamily } from './wrongQuestions'

export const families: Family[] = [
  homeFamily,
  userFamily,
  vipFamily,
  taskFamily,
  noticeFamily,
  courseFamily,
  wrongQuestionFamily,
  videoFamily,
  syncLearnFamily,
  starMallFamily,
]
