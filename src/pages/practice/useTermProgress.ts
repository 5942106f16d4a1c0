import type { UnitProgress } from '@/core/api'
import { useCachedRequest } from '@/core/api/useRequest'
import { termProgress } from '@/core/learning/termProgress'
import { useBook } from '@/core/learning/useBook'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

/** Units keep their places in the book, by which routes name them. A point without a name can't be practised. */
const readUnit = (unit: Partial<UnitProgress> | null): UnitProgress => ({
  unitid: numberOf(unit?.unitid),
  unitname: textOf(unit?.unitname),
  finish_num: numberOf(unit?.finish_num),
  zsd_num: numberOf(unit?.zsd_num),
  zsds: listOf(unit?.zsds)
    .filter(({ name }) => textOf(name) !== '')
    .map((point) => ({ ...point, done_num: numberOf(point.done_num), max_score: numberOf(point.max_score) })),
})

/** The child's progress in the textbook, by unit. The unit list and the map share its cache entry; reports refetch it. */
export function useTermProgress() {
  const [endpoint, position] = termProgress(useBook())
  const request = useCachedRequest(endpoint, position)
  const units = request.data?.data?.units
  // A response without units is a failure, not an empty book.
  const data = Array.isArray(units) ? units.map(readUnit) : undefined
  return { ...request, data, hasFailed: !data }
}
