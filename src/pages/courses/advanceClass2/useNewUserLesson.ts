import { useState } from 'react'
import { useCountdown } from '@/components/hooks/useCountdown'
import type { AdvanceClassParams } from '@/core/navigation'
import { numberOf } from '@/core/utils/safe'
import type { Lesson } from '../catalogue'

/** The lesson that a new user may take for free until `deadline`. `index` is -1 when there is none, or no longer. */
export function useNewUserLesson({ is_new_user_video, is_new_end_timestamp }: AdvanceClassParams, lessons: Lesson[]) {
  const end = numberOf(is_new_end_timestamp)
  const deadline = is_new_user_video && end > 0 ? end * 1000 : undefined
  const [hasEnded, setHasEnded] = useState(false)
  useCountdown(deadline, { isPaused: true, onEnd: () => setHasEnded(true) })

  const isRunning = deadline !== undefined && !hasEnded
  const index = isRunning ? lessons.findIndex(({ video_obj }) => video_obj.name === is_new_user_video?.name) : -1
  return { index, deadline }
}
