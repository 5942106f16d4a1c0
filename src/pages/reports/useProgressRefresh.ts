import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { selectDispatch } from '@/core/cache'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { termProgress } from '@/core/termProgress'

/** Whoever shows the user's progress in the textbook gets it anew each time that the report is on top. */
export function useProgressRefresh() {
  const user = useAppSelector(selectUserInfo)
  useFocusEffect(useCallback(() => selectDispatch(...termProgress(user))(), [user.term, user.publisher]))
}
