import { useState } from 'react'
import { useCountdown } from '@/components/hooks/useCountdown'

type Timed = { remain_time: number; deadline: number | undefined }

/** Adds the season's end as a `Date.now()` time. Call it when the response arrives. */
export const withDeadline = <Season extends { remain_time: number }>(season: Season): Season & Timed => ({
  ...season,
  deadline: season.remain_time < 0 ? undefined : Date.now() + season.remain_time * 1000,
})

/** Whether the season has ended, and whether the user has yet to be told. It doesn't re-render while time runs. */
export function useSeasonEnd(season: Timed | undefined) {
  const deadline = season?.deadline
  const [passed, setPassed] = useState<number>()
  // Not by season: each reload of one that has ended brings another deadline.
  const [isDismissed, setIsDismissed] = useState(false)
  useCountdown(deadline, { isPaused: true, onEnd: () => setPassed(deadline) })

  const hasEnded = deadline !== undefined && (passed === deadline || season?.remain_time === 0)
  return { hasEnded, showsNotice: hasEnded && !isDismissed, dismissNotice: () => setIsDismissed(true) }
}
