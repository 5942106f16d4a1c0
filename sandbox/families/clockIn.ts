/*
 * Keeps a seven-day clock-in cycle for each account, with make-up days, a weekly reward and a
 * reminder switch. No timer moves the cycle on: cycleOf brings it up to date whenever a handler
 * asks for it, so handlers must go through it rather than read the stored state. Plain and VIP
 * routes share the same handlers and differ in the factor applied to the stars.
 */
import type { ClockInCycle } from '../../src/core/api'
import { accountOf, accountState } from '../accountState'
import { type Call, type Family, refuse } from '../family'
import { byLogin, dayOf } from '../prizes'
import { hasDoubleStars } from './vip'

const DAY_STARS = 10
const WEEK_STARS = 100
const REPAIR_STARS = 50

/** `clocked` has one entry for each day from the cycle's first to `today`. */
type Cycle = { clocked: boolean[]; isRewarded: boolean; today?: number }

const storedCycleOf = accountState(
  (account): Cycle => ({
    isRewarded: false,
    // Both ready-made accounts missed yesterday; the member is on the seventh day.
    clocked: byLogin(account, {
      demo: [true, true, false, false],
      member: [true, true, true, true, true, false, false],
      other: [false],
    }),
  }),
)
const reminderOf = accountState(() => ({ isOn: false }))

/** A cycle ends after seven days, or with a missed day that wasn't made up on the next. */
function cycleOf(call: Call) {
  const cycle = storedCycleOf(accountOf(call))
  const today = dayOf(call.now)
  // On the first call `today` is unset and no day passes, which keeps the ready-made days as they
  // are. The lower bound covers a clock that went back.
  const passed = Math.max(0, today - (cycle.today ?? today))
  const clocked = [...cycle.clocked, ...Array<boolean>(passed).fill(false)]
  // The last two entries, yesterday and today, may be open. [true, false, false] can still be
  // repaired, but a day later the gap lies further back and the cycle starts anew.
  const isOver = clocked.length > 7 || !clocked[0] || clocked.slice(0, -2).includes(false)
  // The stored object is updated and returned, so what handlers write into `clocked` or
  // `isRewarded` is kept.
  return Object.assign(cycle, { today }, isOver ? { clocked: [false], isRewarded: false } : { clocked })
}

function factorOf(call: Call, isVipPath: boolean) {
  if (!isVipPath) return 1
  return hasDoubleStars(accountOf(call), call.now) ? 2 : refuse(403, 40310, '会员才能领取双倍奖励')
}

function pay(call: Call, stars: number) {
  accountOf(call).stars += stars
  return { notify_text: `恭喜获得${stars}星光值` }
}

function consecutive(call: Call, factor: number): ClockInCycle {
  const { clocked, isRewarded } = cycleOf(call)
  // 1 is a clocked day, 2 a missed one, 3 today while still open, and 4 the seventh day once its
  // reward is claimed.
  const typeOf = (index: number) => {
    if (clocked[index]) return index === 6 && isRewarded ? 4 : 1
    return index === clocked.length - 1 ? 3 : 2
  }
  // The streak is the distance to the last open day: [true, true, false, false] gives 1, 2, 0, 0.
  // Times are counted back from now in steps of a day.
  return {
    obtained_stars: DAY_STARS * factor,
    repair_stars: REPAIR_STARS,
    clocking_list: clocked.map((_, index) => ({
      clocking_id: index + 1,
      create_time: Math.floor(call.now / 1000) - (clocked.length - 1 - index) * 86_400,
      record_type: typeOf(index),
      consecutive_days: index - clocked.lastIndexOf(false, index),
      stars: DAY_STARS * factor,
    })),
  }
}

function clockIn(call: Call, factor: number) {
  const { clocked } = cycleOf(call)
  if (clocked.at(-1)) refuse(400, 4000080, '今天已经签到过了')
  // cycleOf has already ruled out earlier gaps, so with day six filled, clocking the seventh
  // completes the week.
  if (clocked.length === 7 && !clocked[5]) refuse(400, 4000081, '请先完成补卡')
  clocked[clocked.length - 1] = true
  return pay(call, DAY_STARS * factor)
}

function makeUp(call: Call, factor: number) {
  const { clocked } = cycleOf(call)
  // Today is left out, since it can still be clocked normally.
  const missed = clocked.slice(0, -1).indexOf(false)
  if (missed < 0) refuse(400, 4000082, '没有需要补卡的日期')
  if (accountOf(call).stars < REPAIR_STARS) refuse(400, 4000070, '星光值不足')
  clocked[missed] = true
  // The day's stars are set against the price, a net change of -40, or -30 on the VIP path. The
  // full 50 must be there beforehand.
  pay(call, DAY_STARS * factor - REPAIR_STARS)
  return { stars: DAY_STARS * factor }
}

function claimWeek(call: Call, factor: number) {
  const cycle = cycleOf(call)
  // The seventh entry stands for the whole week. The claim has to come on that same day, as the
  // next one begins a new cycle.
  if (!cycle.clocked[6] || cycle.isRewarded) refuse(400, 4000071, '没有可以领取的奖励')
  cycle.isRewarded = true
  return pay(call, WEEK_STARS * factor)
}

const describeWeek = (_: Call, factor: number) => ({ notify_text: `${WEEK_STARS * factor}星光值` })

/**
 * The factor is worked out before the handler runs, so a VIP route refuses an account without
 * double stars before anything changes.
 */
const onPath =
  (isVipPath: boolean) =>
  <Body>(handler: (call: Call, factor: number) => Body) =>
  (call: Call) =>
    handler(call, factorOf(call, isVipPath))
const [plain, vip] = [onPath(false), onPath(true)]

const setReminder = (isOn: boolean) => (call: Call) => {
  reminderOf(accountOf(call)).isOn = isOn
}

export const clockInFamily: Family = {
  'GET clocking/consecutive': plain(consecutive),
  'GET clocking/vip/consecutive': vip(consecutive),
  'POST clocking/in': plain(clockIn),
  'POST clocking/vip/in': vip(clockIn),
  'POST clocking/remediation': plain(makeUp),
  'POST clocking/vip/remediation': vip(makeUp),
  'GET clocking/reward': plain(describeWeek),
  'GET clocking/vip/reward': vip(describeWeek),
  'POST clocking/reward': plain(claimWeek),
  'POST clocking/vip/reward': vip(claimWeek),

  'GET push/switch': ({ account }) => ({ switch: !!account && reminderOf(account).isOn }),
  'POST push/switch': setReminder(true),
  'DELETE push/switch': setReminder(false),
  'POST push/notify/clock': () => ({}),
  'POST push/notify/clock/ios': () => ({}),
}
