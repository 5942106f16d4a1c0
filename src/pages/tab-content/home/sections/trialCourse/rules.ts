import type { GuideDoc, TrialCourseEntry } from '@/core/api'
import { serverDay } from '@/core/session/serverDay'
import { loadOr, storage } from '@/core/storage'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { dayText } from '../../rules'

/** By `card_type`: the design's name in analytics. */
export const designLabels: Partial<Record<number, string>> = { 1: '常规', 2: '倒数', 3: '名额', 4: '价格', 5: '礼包' }

/** Makes the response safe to render. An unknown design counts as the first. */
export const trialCourseOf = (body: TrialCourseEntry): TrialCourseEntry => ({
  ...body,
  card_type: designLabels[body.card_type] ? numberOf(body.card_type) : 1,
  countdown: numberOf(body.countdown),
  quota_num: numberOf(body.quota_num),
  start_time: numberOf(body.start_time),
  key_msg: textOf(body.key_msg),
  faq_list: listOf(body.faq_list),
  img_list: Array.isArray(body.img_list) ? body.img_list.map(textOf) : [],
  desc_list: Array.isArray(body.desc_list) ? body.desc_list.map(textOf) : [],
  label_list: listOf(body.label_list),
})

const COUNTDOWN_KEY = 'advExpCountdown'

type Countdown = { day: string; startTime: number; countdown: number }

/**
 * When today's offer ends, by the day's first response, also after a restart. `countdown` is the time left in seconds, so
 * each later response brings a shorter one.
 */
export async function trialDeadline(countdown: number) {
  const day = dayText(serverDay())
  let first = await loadOr<Partial<Countdown> | null>(COUNTDOWN_KEY, null)
  if (first?.day !== day || !first.startTime || !first.countdown) {
    first = { day, startTime: Date.now(), countdown }
    // A response without time, such as one without a course, ends no later offer.
    if (countdown > 0) storage.save({ key: COUNTDOWN_KEY, data: first, expires: null })
  }
  // On a whole second, like the other deadlines, so that all clocks of the home change in the same frame.
  return (Math.floor(numberOf(first.startTime) / 1000) + numberOf(first.countdown)) * 1000
}

type Offer = Pick<TrialCourseEntry, 'course_id' | 'is_join' | 'card_type' | 'quota_num'>

/** Design 3 is open while places are left, the others while today's time lasts. A joined course is under "我的课程". */
export const isOfferOpen = ({ course_id, is_join, card_type, quota_num }: Offer, hasTimeLeft: boolean) =>
  canJoin({ course_id, is_join }) && (card_type === 3 ? quota_num >= 1 : hasTimeLeft)

const CHINESE = /[\u4E00-\u9FA5]/g

/** Splits design 4's price text, such as "9.9元", into its large and its small part. */
export const priceOf = (text: string) => ({ amount: text.replace(CHINESE, ''), unit: text.match(CHINESE)?.[0] ?? '' })

/** The server offers a course that the user hasn't joined. */
export const canJoin = (course?: Pick<Offer, 'course_id' | 'is_join'>) =>
  course !== undefined && course.course_id > 0 && !course.is_join

/** The trial course page takes the whole record, with its start in ms. */
export const trialPageParams = (course: TrialCourseEntry, hasGuide: boolean, guideDoc: GuideDoc | undefined) => ({
  ...course,
  start_time: course.start_time * 1000,
  hasGuide,
  guideDoc: guideDoc ?? {},
})
