import { userApi } from '@/core/api'
import { setUserStarsAll, store } from '@/core/store'
import { accountPart } from './accountPart'

/** The star balance. */
export const starBalance = accountPart(
  'stars',
  () => userApi.getUserStars(),
  ({ stars }) => store.dispatch(setUserStarsAll(stars)),
  ({ stars }) => Number.isFinite(stars),
)

/** Reloads the balance, and resolves to whether it has arrived. */
export const refreshStars = starBalance.reload
