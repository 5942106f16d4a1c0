import { lateBound } from './lateBound'

/** The bar of the root tabs slides away and comes back. While it is away, nothing on it can be pressed. */
export const hideAppTab = lateBound<() => void>()
export const showAppTab = lateBound<() => void>()

/** 1 lays the root tabs out for landscape, anything else for portrait. The screen itself is not turned. */
export const changeWaH = lateBound<(mode: number) => void>()
