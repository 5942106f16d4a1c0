import { userApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { selectUserStars, setUserStarsAll, store } from '@/core/store'

let lastSent = 0
let lastApplied = 0
/** The session whose balance the store holds. In any other session the stored 0 is only a default. */
let loadedIn: number | undefined

/** Fetches the balance and stores it, unless a newer response came first or the account has changed. */
export async function loadStars() {
  const session = currentSession()
  const request = ++lastSent
  const { stars } = await userApi.getUserStars()
  if (!Number.isFinite(stars)) throw new Error('The response holds no star balance')
  if (isCurrent(session) && request > lastApplied) {
    lastApplied = request
    loadedIn = session
    store.dispatch(setUserStarsAll(stars))
  }
  return stars
}

/** Like `loadStars`, but ignores a failure. */
export const refreshStars = () => loadStars().catch(() => undefined)

/** Adds stars that the server has just granted. An unknown balance is fetched instead: it already includes them. */
export function addStars(stars: number) {
  const { isLogin } = store.getState().user
  if (isLogin && !isCurrent(loadedIn)) refreshStars()
  else store.dispatch(setUserStarsAll(selectUserStars(store.getState()) + stars))
}
