import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { selectDispatch } from '@/core/cache'
import { computeGradeAndUpdown } from '@/core/format'
import { selectUserInfo, useAppSelector } from '@/core/store'

/** Whoever shows the user's progress in the textbook gets it anew each time that the report is on top. */
export function useProgressRefresh() {
  const { term, publisher } = useAppSelector(selectUserInfo)
  useFocusEffect(
    useCallback(() => {
      selectDispatch('ai/semester_knowledge_progress', { ...computeGradeAndUpdown(term), publisher: publisher || 0 })()
    }, [term, publisher]),
  )
}
