import { lateBound } from './lateBound'

/** The sheet in which a child sets its textbook and grade. */
export const openGradeDialog = lateBound<() => void>()
