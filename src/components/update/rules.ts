import type { StoreVersion } from '@/core/api'
import { isOlder } from '@/core/utils/version'

/** Whether the running version must be updated, may be, or is new enough. */
export function urgencyOf(newest: StoreVersion, running: string) {
  if (isOlder(running, newest.force_updates_version)) return 'forced'
  return isOlder(running, newest.updates_tips_version) ? 'optional' : 'none'
}

/**
 * At a start a postponed version stays quiet until the store has a newer one, or until it is forced.
 * `remember` is what "下次再说" will postpone; empty for nothing.
 */
export function offerAtStart(newest: StoreVersion, running: string, postponed?: string) {
  if (urgencyOf(newest, running) === 'forced') return { remember: '' }
  if (postponed !== undefined && !isOlder(postponed, newest.version)) return undefined
  const known = postponed ?? running
  const isRemembered = !isOlder(known, newest.force_updates_version) && !isOlder(newest.updates_tips_version, known)
  return { remember: isRemembered ? newest.version : '' }
}

/** Whole percent; 0 while the total is unknown. */
export const percentOf = (part: number, whole: number) => (whole > 0 ? Math.floor((part / whole) * 100) : 0)

export function sizeText(bytes: number) {
  if (bytes < 1024) return `${bytes}B`
  return bytes < 1048576 ? `${(bytes / 1024).toFixed(2)}KB` : `${(bytes / 1048576).toFixed(2)}MB`
}
