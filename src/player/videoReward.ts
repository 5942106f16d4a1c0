import { completeActivityTask, completeTask, completeTicketTask } from '@/core/user/completeTask'
import { refreshStars } from '@/core/user/stars'
import { numberOf } from '@/core/utils/safe'

/**
 * Completes the tasks of a finished sync video, and returns the stars that it has earned: some at the first time, none
 * afterwards. A repeated report has none either if the first one, whose response was lost, has earned them.
 */
export function takeVideoReward(reward: { stars?: number } | undefined, isRepeated = false) {
  refreshStars()
  const stars = Math.max(numberOf(reward?.stars), 0)
  // Each video counts once.
  if (stars > 0 || isRepeated) {
    completeTask('syncVideoFinished')
    completeTicketTask('syncVideoFinished')
    completeActivityTask('syncVideoFinished')
  }
  return stars
}
