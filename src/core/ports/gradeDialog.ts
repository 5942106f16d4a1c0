import { lateBound } from './lateBound'

/** Opens the sheet for choosing textbook and grade. */
export const openGradeDialog = lateBound<() => void>()
