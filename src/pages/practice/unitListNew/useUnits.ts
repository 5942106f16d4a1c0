import { unitVideoApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { readUnits } from './rules'

/** The units with their chapters, refetched on focus. */
export function useUnits() {
  const book = gradePosition(useBook())
  return useRequest(
    [unitVideoApi.getUnitList, book],
    async () => readUnits((await unitVideoApi.getUnitList({ ...book, practice_type: 0 })).data?.units),
    { onFocus: true },
  )
}
