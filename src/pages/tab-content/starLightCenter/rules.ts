import { sectionTop } from '@/components/tab-section-list/rules'
import type { StarActiveInfo } from '@/core/api'
import { prizesOf } from '@/core/rewards/prizes'
import { claimableGroups, type Pass, starPassOf } from '@/core/rewards/seasons'

/** The step that the user reaches next, with all its prizes; none once all are reached. */
export function nextStepOf({ steps, reached }: Pass) {
  const [next] = steps.filter(({ threshold }) => threshold > reached).sort((a, b) => a.threshold - b.threshold)
  return next && { threshold: next.threshold, prizes: prizesOf(next.groups) }
}

export const hasStarPrizes = (season: StarActiveInfo) =>
  season.remain_time !== 0 && claimableGroups(starPassOf(season)).length > 0

/** A wish is still to be picked, or the picked one can be claimed. */
export const isWishPending = ({ lv, is_special_show }: StarActiveInfo, hasPicked: boolean) =>
  is_special_show.wish_choice_id <= 0 && (!hasPicked || lv >= is_special_show.star_lv)

/** The first section whose bottom is at or beyond the offset. Past the last one, as in a bounce, it is the first. */
export const sectionAt = (heights: number[], offset: number) =>
  Math.max(
    0,
    heights.findIndex((_, index) => sectionTop(heights, index + 1) >= offset),
  )
