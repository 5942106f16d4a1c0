import type { NewUserVideo } from '@/core/api'
import { fields, forgetAccount } from './fields'

/** What the user does on the home tab. What it shows comes from the shared cache. */
export type HomeState = {
  /** Which of the two automatic overlays is open. */
  greeting: 'guide' | 'popUp' | null
  /** The lesson just picked, while its modal is open. */
  presentedVideo: NewUserVideo | null
  /** A 10 ms pulse that makes the ranking page initialise itself again. */
  isRankingUpdated: boolean
  isRankingLoaded: boolean
  /** The user has opened a VIP activity page before. */
  hasSeenOffer: boolean
}

const initial: HomeState = {
  greeting: null,
  presentedVideo: null,
  isRankingUpdated: false,
  isRankingLoaded: false,
  hasSeenOffer: false,
}

const homeSlice = fields('home', initial, {
  changeHome: (_: HomeState, changes: Partial<HomeState>) => changes,
  clearHome: () => initial,
})

/** All of it belongs to one account. */
export const homeReducer: typeof homeSlice.reducer = (state, action) =>
  action.type === forgetAccount().type ? initial : homeSlice.reducer(state, action)
export const { changeHome, clearHome } = homeSlice.actions
