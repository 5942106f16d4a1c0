import { lateBound } from './lateBound'

export type TestReward = { data?: { star_value?: number } }

/** Shows a test's stars on its open report, if their claim has got no response at first. */
export const showTestReward = lateBound<(reward: TestReward) => void>()
