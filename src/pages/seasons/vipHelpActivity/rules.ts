import { fractionOf } from '@/core/utils/safe'

/**
 * The height of the progress fill in one row of the ladder, in percent of the row. The bar runs from node to node,
 * each in the middle of its row. The first row's fill starts at its node, any other's at the row's top.
 */
export function ladderFill(thresholds: number[], row: number, count: number) {
  const [previous, own = 0, next] = [thresholds[row - 1], thresholds[row], thresholds[row + 1]]
  if (count < own)
    return previous === undefined ? 0 : Math.max(0, fractionOf(count - previous, own - previous) * 100 - 50)

  const aboveNode = previous === undefined ? 0 : 50
  if (count === own) return aboveNode
  const isLastStretch = next === undefined || next <= own
  return aboveNode + (isLastStretch ? 50 : Math.min(50, fractionOf(count - own, next - own) * 100))
}
