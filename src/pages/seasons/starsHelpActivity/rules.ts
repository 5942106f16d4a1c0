import type { StarActiveInfo } from '@/core/api'
import type { Pass } from '@/core/rewards/seasons'

/** The first level above the user's; undefined at the top. */
export const nextLevelOf = ({ steps, reached }: Pass) => steps.find(({ threshold }) => threshold > reached)?.threshold

export type Progress = {
  level: number
  experience: number
  /** The bar's last move: to this fraction, and whether it fills up and empties on the way. */
  bar: { to: number; wraps: boolean }
  /** How many level-ups the page has seen. */
  levelUps: number
}

export const NO_PROGRESS: Progress = { level: 0, experience: 0, bar: { to: 0, wraps: false }, levelUps: 0 }

/** What the page shows after a season load. Within a level, the experience never falls. */
export function progressAfter(
  shown: Progress,
  { lv, experience, experience_limit }: Pick<StarActiveInfo, 'lv' | 'experience' | 'experience_limit'>,
): Progress {
  if (experience <= shown.experience && lv <= shown.level) return { ...shown, level: lv }
  return {
    level: lv,
    experience,
    bar:
      experience_limit > 0
        ? { to: Math.min(1, experience / experience_limit), wraps: experience < shown.experience }
        : shown.bar,
    levelUps: shown.levelUps + (shown.level > 0 && lv > shown.level ? 1 : 0),
  }
}

type Row = { level: number; isFirst: boolean; isLast: boolean }

/** How much of a ladder row's connector is filled, in percent. `percent` is the progress within the user's level. */
export function connectorFill({ level, isFirst, isLast }: Row, userLevel: number, percent: number) {
  if (level < userLevel || (level === userLevel && isLast)) return 100
  if (level === userLevel && !isFirst) return 50 + Math.min(percent, 50)
  return level === userLevel + 1 ? Math.max(Math.min(percent, 100) - 50, 0) : 0
}
