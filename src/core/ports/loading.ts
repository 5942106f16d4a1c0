import { lateBound } from './lateBound'

/** A spinner over the app, below the status bar. Shown twice and hidden once, it is gone. */
export const showSiblingLoading = lateBound<() => void>()
export const hideSiblingLoading = lateBound<() => void>()

/** The whole screen covered while a fresh home page is being made. */
export const showHomeLoading = lateBound<() => void>()
export const hideHomeLoading = lateBound<() => void>()
