import { selectUserStars, setUserStarsAll, store } from '@/core/store'

/** What was just won, on top of what the user has at this moment. */
export const addStars = (stars: number) => {
  store.dispatch(setUserStarsAll(selectUserStars(store.getState()) + stars))
}
