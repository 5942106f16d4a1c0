import { selectDispatch } from '@/core/api/cache'
import { termProgress } from '@/core/learning/termProgress'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectUserInfo, useAppSelector } from '@/core/store'

/** Whoever shows the user's progress in the textbook gets it anew each time that the report is on top. */
export function useProgressRefresh() {
  const user = useAppSelector(selectUserInfo)
  useFocusedEffect(() => selectDispatch(...termProgress(user))(), [user.term, user.publisher])
}
