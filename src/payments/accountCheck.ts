import { navigate } from '@/core/navigation'
import { ToastCustom } from '@/core/ports/toast'
import { selectBindNum, store } from '@/core/store'

export const BIND_FIRST = '请先绑定账号'

/** Orders need a bound phone number or WeChat account. Without one, the user is sent to the binding page. */
export function checkBoundAccount(source: string) {
  if (selectBindNum(store.getState()) > 0) return true
  ToastCustom(BIND_FIRST, 2000)
  navigate('accountbind', { source })
  return false
}
