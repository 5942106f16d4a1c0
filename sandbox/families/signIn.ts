/*
 * Runs the seven-day sign-in rewards. Both handlers first pass through `cycleOf`, which counts
 * today's visit, so merely reading the list can move the cycle on. A claim then changes the
 * `claims` array of that same stored cycle. A day can be claimed twice, the second time by
 * members, except for the newcomer's gift choice on day 7.
 */
import { accountOf, accountState } from '../accountState'
import { coins, gifts, stars } from '../content/prizes'
import { type Call, type Family, refuse } from '../family'
import { byLogin, dayOf, grant, pictureOf } from '../prizes'
import { isMember } from './vip'

const [NEWCOMER, DAILY] = [1, 2]

const firstDays = [[stars(10)], [stars(20)], [stars(30), coins(1)], [stars(40)], [stars(50)], [stars(60), coins(2)]]
const prizesOf = (type: number) => [...firstDays, type === NEWCOMER ? gifts(11, 15, 17, 18) : [stars(100), coins(5)]]

/** `claims` counts how often each day was claimed. */
type Cycle = { type: number; reached: number; claims: number[]; lastVisit?: number }

/**
 * The arrays are built inside the callback, so accounts don't share them. The demo login starts on
 * day 3 with days 1 and 2 claimed once.
 */
const storedCycleOf = accountState(
  (account): Cycle => ({
    type: NEWCOMER,
    ...byLogin(account, {
      demo: { reached: 3, claims: [1, 1] },
      member: { reached: 7, claims: [2, 2, 2, 2, 2] },
      other: { reached: 1, claims: [] },
    }),
  }),
)

/** Each day with a visit counts as one; after the seventh a daily cycle begins. */
function cycleOf(call: Call) {
  const cycle = storedCycleOf(accountOf(call))
  const today = dayOf(call.now)
  // On the first visit `lastVisit` is missing and today stands in for it, so nothing is added. A
  // gap of several days still adds one.
  if (today > (cycle.lastVisit ?? today)) cycle.reached += 1
  // Rewards left unclaimed in the old cycle are lost here.
  if (cycle.reached > 7) Object.assign(cycle, { type: DAILY, reached: 1, claims: [] })
  cycle.lastVisit = today
  return cycle
}

export const signInFamily: Family = {
  'GET clocking/sign_in_info': (call) => {
    const { type, reached, claims }: Cycle = call.account ? cycleOf(call) : { type: NEWCOMER, reached: 0, claims: [] }
    return {
      sign_type: type,
      record_days: reached,
      reward_list: prizesOf(type).map((prizes, index) => ({
        id: index + 1,
        days: index + 1,
        receive_type: claims[index] ?? 0,
        reward_info: prizes.map(({ id, name, count, icon }) => ({ id, name, count, icon: pictureOf(call, icon) })),
      })),
    }
  },
  'POST clocking/receive_sign_info_reward': (call) => {
    const { type, reached, claims } = cycleOf(call)
    const day = Number(call.body.id)
    // The number this claim would have; the app must send the same one as `reward_type`, so
    // repeating a first claim fails.
    const claim = (claims[day - 1] ?? 0) + 1
    const isChoice = type === NEWCOMER && day === 7
    const prizes = prizesOf(type)[day - 1]
    if (!prizes || day > reached || call.body.reward_type !== claim || claim > (isChoice ? 1 : 2)) {
      refuse(400, 4000071, '没有可以领取的奖励')
    }
    if (claim === 2 && !isMember(call.account, call.now)) refuse(403, 40310, '会员才能领取双倍奖励')
    // The choice is checked before the claim is recorded, so a missing choice doesn't use up the
    // day.
    const won = isChoice ? [prizes[Number(call.body.is_choice)] ?? refuse(400, 4000074, '请先选择礼品')] : prizes
    claims[day - 1] = claim
    for (const prize of won) grant(call, prize)
  },
}
