import type { AccountBindings } from '@/core/api'
import type { UserInfo } from '@/core/store'

const MINUTE = 60 * 1000

/** Milliseconds until midnight by the device's clock, ignoring seconds. */
export const restOfLocalDay = (now: Date) => MINUTE * (60 * (23 - now.getHours()) + (60 - now.getMinutes()))

/** The number of bound logins (undefined if unknown), and the phone number and WeChat nickname to display. */
export function boundLogins(bindings: AccountBindings | undefined, { phone_num, wx_nickname }: UserInfo) {
  const isKnown = typeof bindings === 'object' && bindings !== null
  return {
    count: isKnown ? Object.values(bindings).filter(Boolean).length : undefined,
    phone: bindings?.phone_num ? phone_num : '',
    nickname: bindings?.wx ? wx_nickname : '',
  }
}
