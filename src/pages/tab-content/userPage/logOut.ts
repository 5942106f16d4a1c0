import { track } from '@/analytics/events'
import { userApi } from '@/core/api'
import { goLogin } from '@/core/session/goLogin'
import { send } from '@/core/session/send'

/** Ends the login on the server and, whatever comes of that, on this device. The new session clears the account's data. */
export async function logOut() {
  const { end } = await send(() => userApi.loginOut())
  if (end === 'granted') track('点击_个人中心页_退出登录')
  // A refusal may have logged the user out already.
  if (end !== 'late') goLogin('个人中心')
}
