import { lateBound } from './lateBound'

/** Tells somebody without a membership what it unlocks. `sourcePage` is the key of the page that asks. */
export const showVipRights = lateBound<(sourcePage: string) => void>()
