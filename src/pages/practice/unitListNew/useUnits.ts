import { isEqual } from 'es-toolkit/predicate'
import { useCallback, useRef, useState } from 'react'
import { unitVideoApi, vipApi, type ZsdVideoUnit } from '@/core/api'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { selectUserInfo, useAppSelector } from '@/core/store'
import { computeGradeAndUpdown } from '@/core/utils/format'

/** The units with their chapters, and whether the user is a member. Both are asked for each time that the page shows. */
export function useUnits() {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const [units, setUnits] = useState<ZsdVideoUnit[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [isMember, setIsMember] = useState(false)
  const newest = useRef(0)

  const loadUnits = useCallback(async () => {
    const turn = ++newest.current
    setIsLoading(true)
    const book = { ...computeGradeAndUpdown(term), publisher }
    const answer = await unitVideoApi.getUnitList({ ...book, practice_type: 0 }).catch(() => undefined)
    if (turn !== newest.current) return
    setIsLoading(false)
    const loaded = answer?.data?.units
    // An equal list changes nothing, so nothing is drawn again.
    if (loaded) setUnits((before) => (isEqual(before, loaded) ? before : loaded))
  }, [term, publisher])

  useFocusedEffect(() => {
    loadUnits()
    vipApi
      .isVip()
      .then(({ expiration }) => Number.parseInt(String(expiration), 10) > 0)
      .catch(() => false)
      .then(setIsMember)
  }, [loadUnits])

  return { units, isLoading, isMember, retry: loadUnits }
}
