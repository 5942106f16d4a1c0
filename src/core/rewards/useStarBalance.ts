import { useEffect } from 'react'
import { useRequest } from '@/core/api/useRequest'
import { selectUserStars, useAppSelector } from '@/core/store'
import { loadStars } from '@/core/user/stars'

/**
 * The star balance, loaded at each return to the screen. There is none until this screen has loaded it. From then on it
 * follows the store, so that whatever any screen has earned or spent shows.
 */
export function useStarBalance(enabled = true) {
  const stars = useAppSelector(selectUserStars)
  const request = useRequest(['stars'], loadStars, { onFocus: true, enabled })
  const { data, hasFailed, reload } = request
  // Another request has brought a balance, so this one can succeed too.
  useEffect(() => {
    if (hasFailed) reload()
  }, [stars])
  return { ...request, data: data === undefined ? undefined : stars }
}
