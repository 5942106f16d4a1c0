/*
 * Maps the section codes to the components that draw them, so that the home can be put together
 * from codes alone. The components share one props type, which lets a caller render whichever it
 * finds in the same way.
 */
import type { ComponentType } from 'react'
import { CODE } from '../rules'
import { Banners } from './Banners'
import { CourseVideos } from './CourseVideos'
import { DailyQuote } from './DailyQuote'
import { FormalCourses } from './FormalCourses'
import { FrequentWrongQuestion } from './FrequentWrongQuestion'
import { MyCourses } from './MyCourses'
import { NewUserOffer } from './NewUserOffer'
import { Race } from './race'
import type { SectionProps } from './Section'
import { Shortcuts } from './Shortcuts'
import { SyncVideos } from './SyncVideos'
import { TopicCourses } from './TopicCourses'
import { TrialCourse } from './trialCourse'
import { Welfare } from './Welfare'
import { WrongRanking } from './WrongRanking'

/**
 * Partial, because a number need not have a component: a lookup can give undefined, and the caller
 * must handle that. A new section needs its code in `CODE` and an entry here.
 */
export const sections: Partial<Record<number, ComponentType<SectionProps>>> = {
  [CODE.banners]: Banners,
  [CODE.shortcuts]: Shortcuts,
  [CODE.trialCourse]: TrialCourse,
  [CODE.formalCourses]: FormalCourses,
  [CODE.wrongQuestion]: FrequentWrongQuestion,
  [CODE.syncVideos]: SyncVideos,
  [CODE.welfare]: Welfare,
  [CODE.myCourses]: MyCourses,
  [CODE.courseVideos]: CourseVideos,
  [CODE.topicCourses]: TopicCourses,
  [CODE.ranking]: WrongRanking,
  [CODE.quote]: DailyQuote,
  [CODE.newUserOffer]: NewUserOffer,
  [CODE.race]: Race,
}
