import type { PrizeItem } from '@/core/api'
import { mergePrizeItems, vipTotalsOf } from './prizes'

/** Ids from 10 are physical. */
const prize = (id: number, count = 1): PrizeItem => ({ id, count, item_name: '', icon: '', item_type: id < 10 ? 1 : 6 })
const summary = (items: PrizeItem[]) => items.map(({ id, count }) => `${id}×${count}`).join(' ')

test.each([
  [false, '1×9 11×1 2×1 10×1'],
  [true, '11×1 10×1 1×9 2×1'],
])('equal prizes are summed in copies (physical first: %s)', (physicalFirst, expected) => {
  const items = [prize(1, 2), prize(11), prize(1, 3), prize(2), prize(10), prize(1, 4)]
  expect(summary(mergePrizeItems(items, physicalFirst))).toBe(expected)
  expect(items[0]?.count).toBe(2)
})

test('the VIP totals count only VIP groups, and the reached steps separately', () => {
  const step = (threshold: number, vipPrizes: PrizeItem[]) => ({
    threshold,
    groups: [[prize(1, 1000)], vipPrizes].map((award_list, index) => ({
      id: index,
      reward_type: index + 1,
      receive_status: 0,
      award_list,
    })),
  })
  const steps = [step(1, [prize(1, 5)]), step(3, [prize(1, 7)]), step(4, [prize(1, 20), prize(10)])]
  const { allList, canGetList } = vipTotalsOf({ steps, reached: 3, hasVip: false, waitingStatus: 0 })
  expect([summary(allList), summary(canGetList)]).toEqual(['10×1 1×32', '1×12'])
})
