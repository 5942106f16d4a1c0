import { lateBound } from './lateBound'

/** Starts unlocking the topic course whose page is open, with coins or with money. */
export const videoBuyBtnHandle = lateBound<(useCoins: boolean, sourcePage?: string) => void>()
