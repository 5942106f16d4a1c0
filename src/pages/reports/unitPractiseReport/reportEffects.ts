import { useEffect } from 'react'
import { updateLastZsd, updateUnitList } from '@/core/learning/lists'
import type { PractiseReportParams } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { completeActivityTask } from '@/core/user/completeTask'
import { isGuide, practiseTypeOf } from '../practiceReport/rules'

/** Viewing any report completes the seasonal activity task. */
export function useActivityTask() {
  useEffect(() => {
    completeActivityTask('practiceReported')
  }, [])
}

/** Refreshes the list screen below the report so that it shows the new result. */
export function useListBeneath(params: PractiseReportParams) {
  const isLogin = useAppSelector(selectIsLogin)
  const isOfGuide = isGuide(params)
  const type = practiseTypeOf(params)
  useFocusedEffect(() => {
    if (isOfGuide) return
    if (type) updateUnitList()
    else updateLastZsd()
  }, [isOfGuide, type, isLogin])
}
