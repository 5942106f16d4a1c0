import type { AccountBindings } from '@/core/api'
import type { UserInfo } from '@/core/store'
import { textOf } from '@/core/utils/safe'
import { MINUTE } from '@/core/utils/time'

/** Milliseconds until midnight by the device's clock, ignoring seconds. */
export const restOfLocalDay = (now: Date) => MINUTE * (60 * (23 - now.getHours()) + (60 - now.getMinutes()))

/** The phone number and the WeChat nickname: empty where that login isn't bound. */
export const shownLogins = (bindings: AccountBindings | undefined, { phone_num, wx_nickname }: UserInfo) => ({
  phone: bindings?.phone_num ? textOf(phone_num) : '',
  nickname: bindings?.wx ? textOf(wx_nickname) : '',
})
