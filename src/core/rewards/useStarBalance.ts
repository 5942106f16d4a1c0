import { useFreshQuery } from '@/core/api/useRequest'
import { selectUserStars, useAppSelector } from '@/core/store'
import { starBalance } from '@/core/user/stars'

/**
 * The star balance, reloaded at each return to the screen. There is none until it has loaded once. It comes from the
 * store, so that whatever any screen has earned or spent shows.
 */
export function useStarBalance(enabled = true) {
  const stars = useAppSelector(selectUserStars)
  const { queryKey, queryFn } = starBalance
  const request = useFreshQuery({ queryKey, queryFn }, { enabled, onFocus: true, staleTime: 0 })
  return { ...request, data: request.data === undefined ? undefined : stars }
}
