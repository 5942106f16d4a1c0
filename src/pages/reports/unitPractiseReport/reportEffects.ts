import { useEffect, useState } from 'react'
import { ActivityTaskTemplateId, TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { updateLastZsd, updateUnitList } from '@/core/ports/lists'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { isGuide, practiseTypeOf, type ReportParams } from './rules'

/** The newcomer's practice is a task, done by having come here. Gives its status from before. */
export function useGuideTask(params: ReportParams) {
  const isWanted = isGuide(params)
  const [status, setStatus] = useState(0)

  useEffect(() => {
    if (!isWanted) return
    const finish = async () => {
      const template_id = TaskTemplateId.newbieGuidePractised
      const { tasking_list } = await taskApi.getTaskList()
      const task = tasking_list.find((one) => one.template_id === template_id)
      if (!task) return
      setStatus(task.status)
      if (task.status < TaskStatus.done) {
        await taskApi.updateTaskStatusByTemplateId({ template_id, tasking_status: TaskStatus.done })
      }
    }
    finish().catch(() => {})
  }, [isWanted])

  return status
}

/** Any look at a report counts in the season's activities. */
export function useActivityTask() {
  useEffect(() => {
    const template_id = ActivityTaskTemplateId.practiceReported
    taskApi.addActivityTaskStatus({ template_id, tasking_status: TaskStatus.done }).catch(() => {})
  }, [])
}

/** The list beneath shows what has just been practised. */
export function useListBeneath(params: ReportParams) {
  const isLogin = useAppSelector(selectIsLogin)
  useFocusedEffect(() => {
    if (isGuide(params)) return
    if (practiseTypeOf(params)) updateUnitList()
    else updateLastZsd()
  }, [params, isLogin])
}
