import { useEffect, useState } from 'react'
import type { PractiseReportParams } from '@/core/navigation'
import { completeGuideTask } from '@/core/user/completeTask'
import { isGuide } from './rules'

/** Reaching the report completes the newcomer's practice task. Returns the task's status from before. */
export function useGuideTask(params: PractiseReportParams) {
  const isOfGuide = isGuide(params)
  const [status, setStatus] = useState(0)

  useEffect(() => {
    if (isOfGuide) completeGuideTask().then((before) => setStatus(before ?? 0))
  }, [isOfGuide])

  return status
}
