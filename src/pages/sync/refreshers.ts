import { lateBound } from '@/core/ports/lateBound'

/** Refetch the tree of a list that lies under other screens. Each does nothing while its list is not open. */
export const updateSyncLearnList = lateBound<() => void>()
export const updateSyncClassList = lateBound<() => void>()
export const updateOlderSyncClassList = lateBound<() => void>()
