import { selectDispatch } from '@/core/cache'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { termProgress } from '@/core/termProgress'

/** Whoever shows the user's progress in the textbook gets it anew each time that the report is on top. */
export function useProgressRefresh() {
  const user = useAppSelector(selectUserInfo)
  useFocusedEffect(() => selectDispatch(...termProgress(user))(), [user.term, user.publisher])
}
