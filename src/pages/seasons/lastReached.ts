import type { Pass } from '@/core/rewards/seasons'

/** The row of the highest step that the user has reached; -1 for none. */
export const lastReached = (steps: Pass['steps'], reached: number) =>
  steps.findLastIndex(({ threshold }) => threshold <= reached)
