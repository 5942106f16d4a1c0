import { track } from '@/analytics/events'
import { userApi } from '@/core/api'
import { goLogin } from '@/core/session/goLogin'
import { fetchTempToken } from '@/core/session/logins'
import { currentSession, isCurrent, loggedOut } from '@/core/session/secrets'
import { setLogout, store } from '@/core/store'

/** Ends the login on the server and, whatever comes of that, on this device. The new session clears the account's data. */
export async function logOut() {
  const session = currentSession()
  await userApi.loginOut().then(
    () => track('点击_个人中心页_退出登录'),
    () => {},
  )
  // A refusal may have logged the user out already.
  if (!isCurrent(session)) return
  goLogin('个人中心')

  // `goLogin` ignores a call that closely follows another.
  if (!isCurrent(session)) return
  store.dispatch(setLogout())
  loggedOut()
  fetchTempToken().catch(() => {})
}
