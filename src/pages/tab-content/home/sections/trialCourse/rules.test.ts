import type { TrialCourseEntry } from '@/core/api'
import { isOfferOpen, priceOf, trialCourseOf, trialDeadline } from './rules'

test.each<[string, Partial<TrialCourseEntry>, boolean, boolean]>([
  ['no design, time left', {}, true, true],
  ['no time left', { card_type: 2, quota_num: 5 }, false, false],
  ['places but no time', { card_type: 3, quota_num: 5 }, false, true],
  ['time but no places', { card_type: 3, quota_num: 0 }, true, false],
  ['joined', { is_join: true }, true, false],
  ['no course', { course_id: -1 }, true, false],
])('the offer: %s', (_, fields, hasTimeLeft, isOpen) => {
  expect(isOfferOpen(trialCourseOf({ course_id: 1, ...fields } as TrialCourseEntry), hasTimeLeft)).toBe(isOpen)
})

test('the day’s first response sets the deadline, until the next day begins in China', async () => {
  const time = (text: string) => Date.parse(`${text}+08:00`)
  /** The offer lasts until 20:00. The server sends how much is left. */
  const deadlineAt = (day: string, hour: string, left: number) => {
    jest.useFakeTimers({ now: time(`${day}T${hour}:00`), advanceTimers: true })
    return trialDeadline(left * 3600)
  }
  expect(await deadlineAt('2027-01-31', '10:00', 10)).toBe(time('2027-01-31T20:00:00'))
  expect(await deadlineAt('2027-01-31', '15:00', 5)).toBe(time('2027-01-31T20:00:00'))
  expect(await deadlineAt('2027-01-31', '23:59', 0)).toBe(time('2027-01-31T20:00:00'))
  expect(await deadlineAt('2027-02-01', '00:01', 20)).toBe(time('2027-02-01T20:01:00'))
  // One without a course, and then one with it.
  await deadlineAt('2027-02-02', '09:00', 0)
  expect(await deadlineAt('2027-02-02', '10:00', 10)).toBe(time('2027-02-02T20:00:00'))
})

test.each([
  ['9.9元起', '9.9', '元'],
  ['¥0', '¥0', ''],
])('the price %s', (text, amount, unit) => {
  expect(priceOf(text)).toEqual({ amount, unit })
})
