import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { selectBindNum, store } from '@/core/store'
import { boundLogins, setUserInfoAsync } from '@/core/user/userLoader'

const BIND_FIRST = '请先绑定账号'
const NOT_LOADED = '正在确认账号信息，请稍后再试'

/**
 * Orders need a bound phone number or WeChat account. Without one, the user is sent to the binding page. Returns what the
 * user was told, or undefined if the account may pay.
 */
export function refuseUnbound(source: string) {
  if (selectBindNum(store.getState()) > 0) return undefined
  const reason = boundLogins.isLoaded() ? BIND_FIRST : NOT_LOADED
  ToastCustom(reason, 2000)
  if (reason === BIND_FIRST) navigate('accountbind', { source })
  else store.dispatch(setUserInfoAsync())
  return reason
}
