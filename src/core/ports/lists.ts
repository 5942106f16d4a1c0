import { lateBound } from './lateBound'

/** Lists that stand under other screens load themselves anew when something has changed what they show. */
export const updateUnitList = lateBound<() => void>()
export const updateMockTest = lateBound<() => void>()
export const updateFinalSprint = lateBound<() => void>()
export const updateWrongNote = lateBound<() => void>()
export const updateLastZsd = lateBound<() => void>()
export const getRankingList = lateBound<(isRefresh: boolean) => void>()
/** The page that shows the ranking is there. */
export const rankListLoaded = lateBound<() => void>()
export const updataWebData = lateBound<() => void>()
