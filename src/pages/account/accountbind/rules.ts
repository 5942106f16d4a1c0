import type { UserInfo } from '@/core/store'

const MINUTE = 60 * 1000

/** So long after today's last minute has begun is tomorrow; the seconds don't matter. */
export const restOfDay = (now: Date) => MINUTE * (60 * (23 - now.getHours()) + (60 - now.getMinutes()))

/** Kinds of login, with a true value where one is bound; nothing before the server has answered. */
type Bindings = Record<string, unknown> | undefined

/** How many ways lead into the account, if that is known, and the names of those that the page shows. */
export function boundLogins(bindings: Bindings, { phone_num, wx_nickname }: UserInfo) {
  const isKnown = typeof bindings === 'object' && bindings !== null
  return {
    count: isKnown ? Object.values(bindings).filter(Boolean).length : undefined,
    phone: bindings?.phone_num ? phone_num : '',
    nickname: bindings?.wx ? wx_nickname : '',
  }
}
