/*
 * Gathers the request tables of the sandbox into one list. Each family maps a method and path,
 * such as `GET home/banners`, to the handler that answers it with the given call. Importing a
 * family isn't enough: it belongs to the list once it stands in the array.
 */
import type { Family } from '../family'
import { assistPassFamily } from './assistPass'
import { bindingFamily } from './bindings'
import { clockInFamily } from './clockIn'
import { courseRewardFamily } from './courseRewards'
import { courseFamily } from './courses'
import { entryFamily } from './entries'
import { homeFamily } from './home'
import { homeOfferFamily } from './homeOffers'
import { noticeFamily } from './notices'
import { paymentFamily } from './payments'
import { progressFamily } from './progress'
import { questionFamily } from './questions'
import { raceFamily } from './race'
import { reportFamily } from './reports'
import { rightsCentreFamily } from './rightsCentre'
import { shopCodeFamily } from './shopCodes'
import { signInFamily } from './signIn'
import { starMallFamily } from './starMall'
import { starPassFamily } from './starPass'
import { syncClassFamily } from './syncClass'
import { syncLearnFamily } from './syncLearn'
import { taskFamily } from './tasks'
import { uploadFamily } from './uploads'
import { userFamily } from './user'
import { videoFamily } from './videos'
import { vipFamily } from './vip'
import { wrongQuestionFamily } from './wrongQuestions'

/**
 * A path doesn't tell which family holds it: `py/course` keys are spread over home, homeOffers,
 * courses and courseRewards. Search them all before adding a key, so that none is defined twice.
 */
export const families: Family[] = [
  homeFamily,
  homeOfferFamily,
  entryFamily,
  userFamily,
  uploadFamily,
  bindingFamily,
  vipFamily,
  rightsCentreFamily,
  paymentFamily,
  shopCodeFamily,
  taskFamily,
  noticeFamily,
  courseFamily,
  courseRewardFamily,
  wrongQuestionFamily,
  videoFamily,
  syncLearnFamily,
  syncClassFamily,
  starMallFamily,
  signInFamily,
  clockInFamily,
  assistPassFamily,
  starPassFamily,
  questionFamily,
  progressFamily,
  reportFamily,
  raceFamily,
]
