import { lateBound } from './lateBound'

/** The calendar with a gift for each day on which the child signs in. */
export const openSignIn = lateBound<(on: { claim: (rewardId: number) => void; close: () => void }) => void>()

/** Takes the code of a card or an order. */
export const openRedeemCode = lateBound<() => void>()
