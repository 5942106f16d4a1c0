/*
 * Turns a rank from the server into values that are ready to draw and works out how full its bar
 * is. Missing fields get defaults here, so the sequence can read a rank before any reward has
 * arrived.
 */
import { rankUpAnimation1, rankUpAnimation2, rankUpAnimation3, rankUpAnimation4 } from '@/animations'
import type { RankInfo } from '@/core/api'
import { fractionOf, numberOf, textOf } from '@/core/utils/safe'
import { rankPictures } from './rankPictures'

/**
 * Looked up by name, so the order has no effect. The first two ranks share an animation.
 */
const RANKS = [
  { name: '奋斗学酥', animation: rankUpAnimation1 },
  { name: '优秀学民', animation: rankUpAnimation1 },
  { name: '超强学霸', animation: rankUpAnimation2 },
  { name: '智慧学神', animation: rankUpAnimation3 },
  { name: '最强王者', animation: rankUpAnimation4 },
]

/** The maximum of the top rank. */
export const NO_MAXIMUM = -1

/** A rank of the server's, with its pictures; an unknown name has none. */
export function readRank(rank: Partial<RankInfo['old']> | undefined) {
  const known = RANKS.find(({ name }) => name === rank?.rank_name)
  return {
    name: textOf(rank?.rank_name),
    points: numberOf(rank?.points),
    maximum: numberOf(rank?.rank_max_points, NO_MAXIMUM),
    picture: known && rankPictures[known.name],
    animation: known?.animation,
  }
}

/**
 * The top rank has nothing left to fill, so its bar is full instead of being divided by -1.
 */
export const fillOf = (points: number, maximum: number) => (maximum === NO_MAXIMUM ? 1 : fractionOf(points, maximum))
