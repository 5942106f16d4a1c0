import { navigate } from '@/core/navigation'
import { lateBound } from '@/core/ports/lateBound'
import { setDeviceId, setLogout, store } from '@/core/store'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { fetchTempToken } from './logins'
import { loggedOut } from './secrets'

/** Opens the login that suits this phone. `source` names the caller, for analytics. */
export const goLoginPage = lateBound<(source?: string) => void>()

const QUIET = 4000
let lastCall = Number.NEGATIVE_INFINITY

function openLogin(source?: string) {
  if (!isDovrel() || !deviceInfoApp._isTablet()) return goLoginPage(source)
  // A device without an id keeps the one generated at boot.
  getDeviceId().then((id) => id && store.dispatch(setDeviceId(id)))
  navigate('deviceLogin', { source: '' })
}

/** Logs out locally and opens the login. A call within 4 seconds of the previous call is ignored. */
export async function goLogin(source?: string) {
  // Not `Date.now()`: setting the clock back would suppress the login.
  const sinceLast = performance.now() - lastCall
  lastCall = performance.now()
  if (sinceLast < QUIET) return

  store.dispatch(setLogout())
  loggedOut()
  openLogin(source)
  // Safe to ignore: the login works without a visitor token, and the next request fetches one again.
  await fetchTempToken().catch(() => {})
}
