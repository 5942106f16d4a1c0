import { userApi } from '@/core/api'
import { onNewSession } from '@/core/session/secrets'
import { send } from '@/core/session/send'
import { selectUserStars, setUserStarsAll, store } from '@/core/store'

let lastSent = 0
let lastApplied = 0
/** Whether the store holds the account's balance. Before that, the stored 0 is only a default. */
let isLoaded = false

onNewSession(() => {
  isLoaded = false
})

/** Fetches the balance and stores it, unless a newer response came first or the account has changed. */
export async function loadStars() {
  const request = ++lastSent
  const sent = await send(() => userApi.getUserStars())
  if (sent.end !== 'granted') throw new Error(`The star balance hasn't loaded: ${sent.end}`)
  const { stars } = sent.answer
  if (!Number.isFinite(stars)) throw new Error('The response holds no star balance')
  if (request > lastApplied) {
    lastApplied = request
    isLoaded = true
    store.dispatch(setUserStarsAll(stars))
  }
  return stars
}

/** Like `loadStars`, but ignores a failure. */
export const refreshStars = () => loadStars().catch(() => undefined)

/** Adds stars that the server has just granted. An unknown balance is fetched instead: it already includes them. */
export function addStars(stars: number) {
  if (store.getState().user.isLogin && !isLoaded) refreshStars()
  else store.dispatch(setUserStarsAll(selectUserStars(store.getState()) + stars))
}
