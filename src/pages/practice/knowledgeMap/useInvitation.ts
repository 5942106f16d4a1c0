/*
 * Decides whether to show the newcomer's invitation, from two store flags and the task list, which
 * is requested only for a logged-in user on the first run.
 */
import { TaskStatus, TaskTemplateId, taskApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { selectFirstUseGuideStatus, selectIsLogin, setFirstUseGuideStatus, store, useAppSelector } from '@/core/store'
import { listOf } from '@/core/utils/safe'

/**
 * A list without the newcomer's task counts as not open, so nobody is invited to a task they don't
 * have.
 */
async function isGuideTaskOpen() {
  const { tasking_list } = await taskApi.getTaskList()
  const task = listOf(tasking_list).find(({ template_id }) => template_id === TaskTemplateId.newbieGuidePractised)
  return task !== undefined && task.status < TaskStatus.done
}

/** On the app's first run, invites the child to the newcomer's practice if it isn't done yet. */
export function useInvitation() {
  const isLogin = useAppSelector(selectIsLogin)
  const isFirstRun = useAppSelector(selectFirstUseGuideStatus)
  const { data: isOpen } = useRequest([taskApi.getTaskList], isGuideTaskOpen, { enabled: isLogin && isFirstRun })

  // Clearing the flag hides the invitation at once, although the fetched `isOpen` may still be
  // true.
  const close = () => {
    store.dispatch(setFirstUseGuideStatus(false))
  }
  return { isShow: isOpen === true && isFirstRun, cancelHandle: close }
}
