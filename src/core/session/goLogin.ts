import { navigate, navigationRef } from '@/core/navigation'
import { lateBound } from '@/core/ports/lateBound'
import { setDeviceId, setLogout, store } from '@/core/store'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { fetchTempToken } from './logins'
import { loggedOut, loginCount } from './secrets'

/** Opens the login that suits this phone. `source` names the caller, for analytics. */
export const goLoginPage = lateBound<(source?: string) => void>()

/** The login screens, and an agreement that was opened from one. */
export const LOGIN_ROUTES = ['login', 'popuplogin', 'deviceLogin', 'userProto']

const QUIET = 4000
const topScreen = () => navigationRef.current?.getCurrentRoute()
/** `from` is the key of the screen that the login opens over. */
let lastCall = { at: Number.NEGATIVE_INFINITY, logins: 0, from: undefined as string | undefined }

/** A login page was asked for within the last 4 seconds, and nobody has logged in since. */
const isJustCalled = () => performance.now() - lastCall.at < QUIET && lastCall.logins === loginCount()

/** Whether a login page is on top, or about to be. */
export function isAtLogin() {
  const top = topScreen()
  return LOGIN_ROUTES.includes(top?.name ?? '') || (isJustCalled() && top?.key === lastCall.from)
}

function openLogin(source?: string) {
  if (!isDovrel() || !deviceInfoApp._isTablet()) return goLoginPage(source)
  // A device without an id keeps the one generated at boot.
  getDeviceId().then((id) => id && store.dispatch(setDeviceId(id)))
  navigate('deviceLogin', { source: '' })
}

/** Logs out locally and opens the login. A call within 4 seconds of the previous call is ignored. */
export async function goLogin(source?: string) {
  const isRepeated = isJustCalled()
  // Not `Date.now()`: setting the clock back would suppress the login.
  lastCall = { at: performance.now(), logins: loginCount(), from: isRepeated ? lastCall.from : topScreen()?.key }
  if (isRepeated) return

  store.dispatch(setLogout())
  loggedOut()
  openLogin(source)
  // Safe to ignore: the login works without a visitor token, and the next request fetches one again.
  await fetchTempToken().catch(() => {})
}
