import type { AwardGroup, PrizeItem } from '@/core/api'
import { type Pass, RewardType } from './seasons'

const PHYSICAL = 6

export const isPhysical = ({ item_type }: PrizeItem) => item_type === PHYSICAL

export const prizesOf = (groups: AwardGroup[]) => groups.flatMap(({ award_list }) => award_list)

export const groupsOfType = (groups: AwardGroup[], type: number) =>
  groups.filter(({ reward_type }) => reward_type === type)

/** Sums the counts of equal prizes, each at the place of its first appearance. Returns copies. */
export function mergePrizeItems(items: PrizeItem[], physicalFirst = false) {
  const totals = new Map<number, PrizeItem>()
  for (const item of items) {
    const total = totals.get(item.id)
    if (total) total.count += item.count
    else totals.set(item.id, { ...item })
  }
  const merged = [...totals.values()]
  return physicalFirst ? [...merged.filter(isPhysical), ...merged.filter((item) => !isPhysical(item))] : merged
}

/** The VIP prizes of the whole pass, and those of the steps already reached. */
export function vipTotalsOf(pass: Pass | undefined) {
  const { steps = [], reached = 0 } = pass ?? {}
  const totalOf = (counted: Pass['steps']) =>
    mergePrizeItems(prizesOf(counted.flatMap(({ groups }) => groupsOfType(groups, RewardType.vip))), true)
  return { allList: totalOf(steps), canGetList: totalOf(steps.filter(({ threshold }) => threshold <= reached)) }
}
