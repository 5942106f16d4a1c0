import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { selectFirstUseGuideStatus, selectIsLogin, setFirstUseGuideStatus, store, useAppSelector } from '@/core/store'
import { takeAnswer } from '@/core/utils/takeAnswer'

/** On the app's first run, invites a child to the newcomer's practice that it has still to do. */
export function useInvitation() {
  const isLogin = useAppSelector(selectIsLogin)
  const isFirstRun = useAppSelector(selectFirstUseGuideStatus)
  const isOnTop = useIsFocused()
  const [isOpen, setIsOpen] = useState(false)

  useEffect(() => {
    if (!isLogin || !isFirstRun) return
    return takeAnswer(taskApi.getTaskList(), ({ tasking_list }) => {
      const task = tasking_list.find(({ template_id }) => template_id === TaskTemplateId.newbieGuidePractised)
      setIsOpen(task !== undefined && task.status < TaskStatus.done)
    })
  }, [isLogin, isFirstRun])

  const close = () => {
    setIsOpen(false)
    store.dispatch(setFirstUseGuideStatus(false))
  }
  return { isShow: isOpen && isOnTop, cancelHandle: close }
}
