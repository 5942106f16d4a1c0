import { useEffect, useState } from 'react'
import { TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { updateLastZsd, updateUnitList } from '@/core/learning/lists'
import type { PractiseReportParams } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { completeActivityTask, completeTask } from '@/core/user/completeTask'
import { listOf } from '@/core/utils/safe'
import { isGuide, practiseTypeOf } from './rules'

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
    loadGuideStatus().then(
      (before) => {
        if (before === undefined) return
        setStatus(before)
        if (before < TaskStatus.done) completeTask('newbieGuidePractised')
      },
      () => {},
    )
  }, [isOfGuide])

  return status
}

/** Viewing any report completes the seasonal activity task. */
export function useActivityTask() {
  useEffect(() => {
    completeActivityTask('practiceReported')
  }, [])
}

/** Refreshes the list screen below the report so that it shows the new result. */
export function useListBeneath(params: PractiseReportParams) {
  const isLogin = useAppSelector(selectIsLogin)
  useFocusedEffect(() => {
    if (isGuide(params)) return
    if (practiseTypeOf(params)) updateUnitList()
    else updateLastZsd()
  }, [params, isLogin])
}
