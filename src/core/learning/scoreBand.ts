const BOUNDS = [30, 60, 80, 100]

/** How many stars a score is worth, 0 to 5, which also names its animation. None above 100 or for no number. */
export function scoreBand(score: number) {
  if (score === 0) return 0
  if (score === 100) return 5
  const bound = BOUNDS.findIndex((highest) => score <= highest)
  return bound < 0 ? undefined : ((bound + 1) as 1 | 2 | 3 | 4)
}
