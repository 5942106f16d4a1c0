import { lateBound } from './lateBound'

/** Refetches the home's ranking, after its data has changed. */
export const getRankingList = lateBound<(isRefresh: boolean) => void>()
/** Signals that the ranking's hosted page has loaded. */
export const rankListLoaded = lateBound<() => void>()
export const updataWebData = lateBound<() => void>()
