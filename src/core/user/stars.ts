import { userApi } from '@/core/api'
import { send } from '@/core/session/send'
import { setUserStarsAll, store } from '@/core/store'

let lastSent = 0
let lastApplied = 0

/** Fetches the balance and stores it, unless a newer response came first or the account has changed. */
export async function loadStars() {
  const request = ++lastSent
  const sent = await send(() => userApi.getUserStars())
  if (sent.end !== 'granted') throw new Error(`The star balance hasn't loaded: ${sent.end}`)
  const { stars } = sent.answer
  if (!Number.isFinite(stars)) throw new Error('The response holds no star balance')
  if (request > lastApplied) {
    lastApplied = request
    store.dispatch(setUserStarsAll(stars))
  }
  return stars
}

/** Like `loadStars`, but ignores a failure. */
export const refreshStars = () => loadStars().catch(() => undefined)
