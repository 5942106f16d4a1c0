import type { HomePopUp } from '@/core/api'
import type { HomeState } from '@/core/store'

export const TRIAL_POP_UP = 1
const FIRST_RUN_ONLY = 2
export const DAILY = 3

export type Situation = {
  popUp: Pick<HomePopUp, 'act_type' | 'touch_condition'> | null
  /** A pop-up or the guide was already shown in this run. */
  hasGreeted: boolean
  isOpenScreenPending: boolean
  isFirstRun: boolean
  wasShownToday: boolean
  canJoinTrial: boolean
  /** The guide was never shown, and has its text and a card to point at. */
  hasGuide: boolean
}

/** Which overlay greets the user, if any. The guide wins over the pop-up. */
export function greetingFor(situation: Situation): HomeState['greeting'] {
  const { popUp, canJoinTrial } = situation
  if (situation.hasGreeted || situation.isOpenScreenPending) return null
  if (popUp?.touch_condition === FIRST_RUN_ONLY && !situation.isFirstRun) return null
  if (popUp?.touch_condition === DAILY && situation.wasShownToday) return null
  if (popUp?.act_type === TRIAL_POP_UP && !canJoinTrial) return null
  if (situation.hasGuide && canJoinTrial) return 'guide'
  return popUp && 'popUp'
}

const SIZES = [
  { mark: 'type1', width: 570, height: 738 },
  { mark: 'type2', width: 670, height: 836 },
  { mark: 'type3', width: 670, height: 990 },
] as const

type PictureSize = (typeof SIZES)[number]

/** A pop-up picture names its size in its URL; the highest mark wins. Without one, the previous size stays. */
export const pictureSizeOf = (url: string | undefined, previous: PictureSize = SIZES[0]) =>
  SIZES.findLast(({ mark }) => url?.includes(mark)) ?? previous
