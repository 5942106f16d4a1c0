import { lateBound } from './lateBound'

/** Refetch a list that is mounted beneath other screens, after its data has changed. */
export const updateUnitList = lateBound<() => void>()
export const updateMockTest = lateBound<() => void>()
export const updateFinalSprint = lateBound<() => void>()
export const updateWrongNote = lateBound<() => void>()
export const updateLastZsd = lateBound<() => void>()
export const getRankingList = lateBound<(isRefresh: boolean) => void>()
/** Signals that the ranking's hosted page has loaded. */
export const rankListLoaded = lateBound<() => void>()
export const updataWebData = lateBound<() => void>()
