import { unitVideoApi, vipApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { numberOf } from '@/core/utils/safe'
import { readUnits } from './rules'

/** A failed request counts as no membership. */
const loadIsMember = () =>
  vipApi
    .isVip()
    .then(({ expiration }) => numberOf(expiration) >= 1)
    .catch(() => false)

/** The units with their chapters, and whether the user is a member. Both are refetched on focus. */
export function useUnits() {
  const book = gradePosition(useBook())
  const units = useRequest(
    ['units', book],
    async () => readUnits((await unitVideoApi.getUnitList({ ...book, practice_type: 0 })).data.units),
    { onFocus: true },
  )
  const { data: isMember = false } = useRequest(['isMember'], loadIsMember, { onFocus: true })
  return { units, isMember }
}
