import { store } from '@/core/store'
import { loadStars } from '@/core/user/stars'
import { setUserInfoAsync } from '@/core/user/userLoader'

/** What an action may change for the account: its stars, or also its membership, coins and rights. */
export type Grant = 'stars' | 'account'

/** Reloads what was granted, for every screen. Resolves to whether all of it has arrived. */
export async function reloadGranted(grant: Grant) {
  const loads = [
    loadStars().then(
      () => true,
      () => false,
    ),
  ]
  if (grant === 'account') loads.push(store.dispatch(setUserInfoAsync()))
  return (await Promise.all(loads)).every(Boolean)
}
