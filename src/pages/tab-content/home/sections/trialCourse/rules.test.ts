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

test('the countdown runs on through the day and starts again on the next', async () => {
  const HOUR = 3_600_000
  const clock = jest.spyOn(Date, 'now')
  const deadlineAt = (hour: number, day: string) => {
    clock.mockReturnValue(hour * HOUR)
    return trialDeadline(7200, day)
  }
  expect(await deadlineAt(10, '1970-1-1')).toBe(12 * HOUR)
  expect(await deadlineAt(10.5, '1970-1-1')).toBe(12 * HOUR)
  expect(await deadlineAt(34, '1970-1-2')).toBe(36 * HOUR)
  clock.mockRestore()
})

test.each([
  ['9.9元起', '9.9', '元'],
  ['¥0', '¥0', ''],
])('the price %s', (text, amount, unit) => {
  expect(priceOf(text)).toEqual({ amount, unit })
})
