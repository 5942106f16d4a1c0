import { completeActivityTask, completeTask, completeTicketTask } from '@/core/user/completeTask'
import { refreshStars } from '@/core/user/stars'
import { numberOf } from '@/core/utils/safe'

/** A sync video earns stars the first time that it is finished, and completes tasks with them. Returns the stars. */
export function takeVideoReward(reward: { stars?: number } | undefined) {
  // Also without stars: an earlier attempt, whose response was lost, may have earned them.
  refreshStars()
  const stars = numberOf(reward?.stars)
  if (stars <= 0) return 0
  completeTask('syncVideoFinished')
  completeTicketTask('syncVideoFinished')
  completeActivityTask('syncVideoFinished')
  return stars
}
