const BOUNDS = [30, 60, 80, 100]

/** A score's star count, which is also the index of its animation. */
type ScoreBand = 0 | 1 | 2 | 3 | 4 | 5

/** Undefined above 100 and for NaN. */
export function scoreBand(score: number): ScoreBand | undefined {
  if (score === 0) return 0
  if (score === 100) return 5
  const bound = BOUNDS.findIndex((highest) => score <= highest)
  return bound < 0 ? undefined : ((bound + 1) as ScoreBand)
}
