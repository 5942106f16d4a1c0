import { lateBound } from './lateBound'

/** Slide the root tab bar out and in. It takes no touches while hidden. */
export const hideAppTab = lateBound<() => void>()
export const showAppTab = lateBound<() => void>()

/** 1 lays the root tabs out for landscape, anything else for portrait. The screen itself is not turned. */
export const changeWaH = lateBound<(mode: number) => void>()
