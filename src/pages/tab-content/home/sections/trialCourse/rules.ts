import type { GuideDoc, TrialCourseEntry } from '@/core/api'
import { loadOr, storage } from '@/core/storage'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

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

/** When today's offer ends. The countdown starts at the first load of the day and runs on across restarts. */
export async function trialDeadline(countdown: number, today: string) {
  const stored = await loadOr<{ day?: string; startTime?: number } | null>(COUNTDOWN_KEY, null)
  let startTime = stored?.day === today ? numberOf(stored.startTime) : 0
  if (!startTime) {
    startTime = Date.now()
    storage.save({ key: COUNTDOWN_KEY, data: { day: today, startTime }, expires: null })
  }
  // On a whole second, like the other deadlines, so that all clocks of the home change in the same frame.
  return (Math.floor(startTime / 1000) + countdown) * 1000
}

type Offer = Pick<TrialCourseEntry, 'course_id' | 'is_join' | 'card_type' | 'quota_num'>

/** Design 3 is open while places are left, the others while today's time lasts. A joined course is under "我的课程". */
export const isOfferOpen = ({ course_id, is_join, card_type, quota_num }: Offer, hasTimeLeft: boolean) =>
  course_id > 0 && !is_join && (card_type === 3 ? quota_num >= 1 : hasTimeLeft)

const CHINESE = /[\u4E00-\u9FA5]/g

/** Splits design 4's price text, such as "9.9元", into its large and its small part. */
export const priceOf = (text: string) => ({ amount: text.replace(CHINESE, ''), unit: text.match(CHINESE)?.[0] ?? '' })

/** The trial course page takes the whole record, with its start in ms. */
export const trialPageParams = (course: TrialCourseEntry, hasGuide: boolean, guideDoc: GuideDoc | null) => ({
  ...course,
  start_time: course.start_time * 1000,
  hasGuide,
  guideDoc: guideDoc ?? {},
})
