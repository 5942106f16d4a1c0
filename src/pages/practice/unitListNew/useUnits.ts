import { useFocusEffect } from '@react-navigation/native'
import { isEqual } from 'es-toolkit'
import { useCallback, useState } from 'react'
import { unitVideoApi, vipApi, type ZsdVideoUnit } from '@/core/api'
import { computeGradeAndUpdown } from '@/core/format'
import { selectUserInfo, useAppSelector } from '@/core/store'

/** The units with their chapters, and whether the user is a member. Both are asked for each time that the page shows. */
export function useUnits() {
  const { term, publisher } = useAppSelector(selectUserInfo)
  const [units, setUnits] = useState<ZsdVideoUnit[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [isMember, setIsMember] = useState(false)
  const [retries, setRetries] = useState(0)

  useFocusEffect(
    useCallback(() => {
      let isWanted = true

      const loadMembership = async () => {
        const vip = await vipApi.isVip().catch(() => undefined)
        if (isWanted) setIsMember(Number.parseInt(String(vip?.expiration), 10) > 0)
      }
      const loadUnits = async () => {
        setIsLoading(true)
        const book = { ...computeGradeAndUpdown(term), publisher }
        const answer = await unitVideoApi.getUnitList({ ...book, practice_type: 0 }).catch(() => undefined)
        if (!isWanted) return
        setIsLoading(false)
        const loaded = answer?.data?.units
        // An equal list changes nothing, so nothing is drawn again.
        if (loaded) setUnits((before) => (isEqual(before, loaded) ? before : loaded))
      }
      loadMembership()
      loadUnits()

      return () => {
        isWanted = false
      }
    }, [term, publisher, retries]),
  )

  return { units, isLoading, isMember, retry: () => setRetries(retries + 1) }
}
