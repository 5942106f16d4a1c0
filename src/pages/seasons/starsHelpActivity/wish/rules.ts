import type { AwardGroup, PrizeItem, StarActiveInfo } from '@/core/api'
import { tagsList } from '@/core/rewards/goods'
import { groupsOfType, prizesOf } from '@/core/rewards/prizes'
import { RewardType } from '@/core/rewards/seasons'

export const claimedWishOf = ({ is_special_show: { star_award, wish_choice_id } }: StarActiveInfo) =>
  prizesOf(star_award).find(({ id }) => id === wish_choice_id)

/** The prizes to choose from, by category in order of first appearance, and the group that a claim names. */
export function wishListOf(groups: AwardGroup[]) {
  const wishGroups = groupsOfType(groups, RewardType.wish)
  const prizes = prizesOf(wishGroups)
  const categories = [...new Set(prizes.map(({ item_label_type }) => item_label_type))].map((label) => ({
    title: tagsList.find(({ value }) => value === label)?.text,
    prizes: prizes.filter(({ item_label_type }) => item_label_type === label),
  }))
  return { groupId: wishGroups[0]?.id, prizes, categories }
}

/** A prize as the exchange dialogs take it. */
export const goodsOf = ({ item_name, icon }: PrizeItem) => ({ title: item_name, goodsImgNew: icon })
