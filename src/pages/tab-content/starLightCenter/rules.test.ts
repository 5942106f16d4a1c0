/*
 * Checks the rules for steps, claimable star prizes, wishes and the section in view, mostly with
 * tables of cases placed at the borders where an answer changes.
 */
import type { StarActiveInfo } from '@/core/api'
import { hasStarPrizes, isWishPending, nextStepOf, sectionAt } from './rules'

/**
 * By default a running season at level 1 with one claimable prize. Given fields replace whole
 * top-level entries and aren't merged into nested ones, so the wish id has its own parameter.
 */
const season = (fields: Partial<StarActiveInfo>, wish_choice_id = 0): StarActiveInfo => ({
  ...{ lv: 1, vip_status: false, remain_time: 60, experience: 0, experience_limit: 100 },
  award_info_list: [{ star_lv: 1, star_award: [{ id: 1, reward_type: 1, receive_status: 100, award_list: [] }] }],
  is_special_show: { star_lv: 15, star_award: [], wish_choice_id },
  ...fields,
})

test.each([
  [0, 1],
  [1, 3],
  [4, 8],
  [8, undefined],
])('after step %d of unsorted steps comes %s', (reached, next) => {
  // A threshold equal to reached counts as passed: from 1 the next is 3.
  const steps = [8, 1, 3].map((threshold) => ({ threshold, groups: [] }))
  expect(nextStepOf({ steps, reached, hasVip: false, waitingStatus: 0 })?.threshold).toBe(next)
})

test('an ended season has no prizes to claim', () => {
  expect([60, 0].map((remain_time) => hasStarPrizes(season({ remain_time })))).toEqual([true, false])
})

test.each([
  [3, false, 0, true],
  [14, true, 0, false],
  [15, true, 0, true],
  [15, false, 7, false],
])('level %d, picked %s, claimed wish %d: pending is %s', (lv, hasPicked, wishId, isPending) => {
  expect(isWishPending(season({ lv }, wishId), hasPicked)).toBe(isPending)
})

test.each([
  [-20, 0],
  [100, 0],
  [101, 1],
  [301, 2],
  [999, 0],
])('at offset %d the strip selects section %d', (offset, index) => {
  // The bottoms lie at 100, 300 and 350. No bottom reaches 999, so the search fails and the first
  // section is taken.
  expect(sectionAt([100, 200, 50], offset)).toBe(index)
})
