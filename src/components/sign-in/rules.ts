/*
 * Turns the server's sign-in answer into a complete cycle and derives the button states from it.
 * The state functions read the fields without checks, so a raw answer has to pass through
 * `cycleOf` first.
 */
import type { SignInDay, SignInInfo } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

export const NEWCOMER_CYCLE = 1
export const DAILY_CYCLE = 2

/**
 * An entry without a day number gets its position plus one: the third entry becomes day 3.
 */
export const cycleOf = (body: Partial<SignInInfo>): SignInInfo => ({
  sign_type: numberOf(body.sign_type),
  record_days: numberOf(body.record_days),
  reward_list: listOf(body.reward_list).map((day, index) => ({
    id: day.id,
    days: numberOf(day.days, index + 1),
    receive_type: numberOf(day.receive_type),
    reward_info: listOf(day.reward_info).map(({ id, icon, name, count }) => ({
      id,
      icon: textOf(icon),
      name: textOf(name),
      count: numberOf(count),
    })),
  })),
})

/** The state of a day's button. */
export type DayState = 'claimed' | 'again' | 'open' | 'locked' | 'confirm' | 'choose'

/**
 * `receive_type` is looked at first, so the reached day matters only for a day that hasn't been
 * claimed.
 */
export function dayState({ receive_type, days }: SignInDay, reached: number): DayState {
  if (receive_type === 2) return 'claimed'
  if (receive_type === 1) return 'again'
  return days <= reached ? 'open' : 'locked'
}

export function lastDayState({ sign_type, record_days, reward_list }: SignInInfo, hasChosen: boolean): DayState {
  const day = reward_list[6]
  // Day 7 opens on exactly 7; a count of 8 locks it as well.
  if (!day || record_days !== 7) return 'locked'
  const isNewcomer = sign_type === NEWCOMER_CYCLE
  if (day.receive_type === 2 || (isNewcomer && day.receive_type > 0)) return 'claimed'
  if (day.receive_type === 1) return 'again'
  return hasChosen || !isNewcomer ? 'confirm' : 'choose'
}
