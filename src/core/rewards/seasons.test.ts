import { type AwardGroup, type StarActiveInfo, starMallApi } from '@/core/api'
import { storage } from '@/core/storage'
import { assistPassOf, claimableGroups, loadStarSeason, loadStoredWish, starPassOf, WISH_KEY } from './seasons'

const kite = { id: 14, item_name: '风筝', icon: 'kite.png', count: 1, item_type: 6 }
const group = (id: number, receive_status: number): AwardGroup => ({
  id,
  reward_type: id % 10,
  receive_status,
  award_list: [kite],
})

const starSeason = (lv: number, vip_status: boolean): StarActiveInfo => ({
  ...{ lv, vip_status, remain_time: 60, experience: 0, experience_limit: 100 },
  award_info_list: [
    { star_lv: 1, star_award: [group(11, 255), group(12, 100)] },
    { star_lv: 3, star_award: [group(31, 100), group(32, 100)] },
  ],
  is_special_show: { star_lv: 15, star_award: [group(153, 0)], wish_choice_id: 0 },
})

test.each([
  [0, true, []],
  [2, false, []],
  [2, true, [12]],
  [3, false, [31]],
  [3, true, [12, 31, 32]],
])('at step %d, VIP %s, either pass offers the groups %j', (reached, hasVip, ids) => {
  const tiers = [
    { assist_count: 1, assist_award: [group(11, 1), group(12, 0)] },
    { assist_count: 3, assist_award: [group(31, 0), group(32, 0)] },
  ]
  const is_special_show = { assist_count: 0, assist_award: [] }
  const assists = { season_id: 1, remain_time: 60, annual_vip: hasVip, award_info_list: tiers, is_special_show }
  for (const pass of [assistPassOf(assists, reached), starPassOf(starSeason(reached, hasVip))]) {
    expect(claimableGroups(pass).map(({ id }) => id)).toEqual(ids)
  }
})

test.each([
  [{ id: 14, item_name: '去年的风筝' }, kite],
  [{ id: 99, item_name: '去年的小熊' }, undefined],
])('the stored wish %j counts as %j', async (data, wish) => {
  await storage.save({ key: WISH_KEY, data, expires: null })
  expect(await loadStoredWish(starSeason(1, false))).toEqual(wish)
})

test('an empty response is neither a running nor an ended season, and offers nothing', async () => {
  jest.spyOn(starMallApi, 'getStarActiveInfo').mockResolvedValue(JSON.parse('{"is_special_show": null}'))
  const season = await loadStarSeason()
  expect(season.remain_time).toBe(-1)
  expect(claimableGroups(starPassOf(season))).toEqual([])
})
