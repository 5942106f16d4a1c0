import { useEffect, useState } from 'react'
import { TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import type { PractiseReportParams } from '@/core/navigation'
import { send } from '@/core/session/send'
import { completeTask } from '@/core/user/completeTask'
import { listOf } from '@/core/utils/safe'
import { isGuide } from './rules'

async function loadGuideStatus() {
  const { tasking_list } = await taskApi.getTaskList()
  return listOf(tasking_list).find((task) => task.template_id === TaskTemplateId.newbieGuidePractised)?.status
}

/** Reaching the report completes the newcomer's practice task. Returns the task's status from before. */
export function useGuideTask(params: PractiseReportParams) {
  const isOfGuide = isGuide(params)
  const [status, setStatus] = useState(0)

  // Not `useRequest`: the task must be completed even if the child leaves before the response.
  useEffect(() => {
    if (!isOfGuide) return
    send(loadGuideStatus).then((sent) => {
      if (sent.end !== 'granted' || sent.answer === undefined) return
      setStatus(sent.answer)
      if (sent.answer < TaskStatus.done) completeTask('newbieGuidePractised')
    })
  }, [isOfGuide])

  return status
}
