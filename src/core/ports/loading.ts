import { lateBound } from './lateBound'

/** A spinner over the app, below the status bar. Calls are not counted: one hide undoes any number of shows. */
export const showSiblingLoading = lateBound<() => void>()
export const hideSiblingLoading = lateBound<() => void>()

/** A full-screen cover, shown while the home page is remounted. */
export const showHomeLoading = lateBound<() => void>()
export const hideHomeLoading = lateBound<() => void>()
