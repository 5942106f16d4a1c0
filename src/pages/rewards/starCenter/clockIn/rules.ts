import type { ClockInCycle, ClockInRecord } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

export const MISSED = 2
const NOT_YET = 3
export const REWARDED = 4
export const LAST_DAY = 6

const FILLER: ClockInRecord = { clocking_id: 0, create_time: 0, record_type: NOT_YET, consecutive_days: 0 }

export const isClocked = ({ record_type }: ClockInRecord) => record_type === 0 || record_type === 1
const isDone = (day: ClockInRecord) => isClocked(day) || day.record_type === REWARDED

/** The seven days and all that follows from them. `today` is an index, -1 for a cycle without days. */
export function weekOf({ clocking_list, obtained_stars, repair_stars }: Partial<ClockInCycle>) {
  const past = listOf(clocking_list)
  const current = past.at(-1) ?? FILLER
  const lastInStreak = past.findLast((day, index) => isDone(day) && past[index - 1]?.record_type !== MISSED)
  return {
    days: Array.from({ length: 7 }, (_, index) => past[index] ?? FILLER),
    today: past.length - 1,
    isClockedToday: isDone(current),
    /** The seven-day reward is waiting. */
    hasWeekReward: past.length === 7 && isClocked(current),
    streak: numberOf(lastInStreak?.consecutive_days),
    dayStars: numberOf(obtained_stars),
    repairStars: numberOf(repair_stars),
  }
}

export type Week = ReturnType<typeof weekOf>

/** How many days are left to make up. */
export const missedIn = ({ days }: Week) => days.filter(({ record_type }) => record_type === MISSED).length

export function buttonOf({ isClockedToday, hasWeekReward, today }: Week) {
  if (!isClockedToday) return { label: '立即签到', isMuted: false }
  if (hasWeekReward) return { label: '领取奖励', isMuted: false }
  return { label: today === LAST_DAY ? '已领取奖励' : '已签到', isMuted: true }
}

/** The stars that a `notify_text` names, less a member's doubling. */
export const baseStarsOf = (text: unknown, isDb: boolean) => numberOf(textOf(text).replace(/\D/g, '')) / (isDb ? 2 : 1)
