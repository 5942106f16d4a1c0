import type { Family } from '../family'
import { bindingFamily } from './bindings'
import { courseFamily } from './courses'
import { entryFamily } from './entries'
import { homeFamily } from './home'
import { noticeFamily } from './notices'
import { progressFamily } from './progress'
import { questionFamily } from './questions'
import { raceFamily } from './race'
import { reportFamily } from './reports'
import { rightsCentreFamily } from './rightsCentre'
import { starMallFamily } from './starMall'
import { syncLearnFamily } from './syncLearn'
import { taskFamily } from './tasks'
import { userFamily } from './user'
import { videoFamily } from './videos'
import { vipFamily } from './vip'
import { wrongQuestionFamily } from './wrongQuestions'

export const families: Family[] = [
  homeFamily,
  entryFamily,
  userFamily,
  bindingFamily,
  vipFamily,
  rightsCentreFamily,
  taskFamily,
  noticeFamily,
  courseFamily,
  wrongQuestionFamily,
  videoFamily,
  syncLearnFamily,
  starMallFamily,
  questionFamily,
  progressFamily,
  reportFamily,
  raceFamily,
]
