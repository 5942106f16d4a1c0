import { navigate } from '@/core/navigation'
import { lateBound } from '@/core/ports/lateBound'
import { setDeviceId, setLogout, store } from '@/core/store'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { fetchTempToken } from './logins'
import { loggedOut } from './secrets'

/** Opens the way in that suits the phone; `source` names the place that asked for it. */
export const goLoginPage = lateBound<(source?: string) => void>()

const QUIET = 4000
let lastCall = Number.NEGATIVE_INFINITY

function openLogin(source?: string) {
  if (!isDovrel() || !deviceInfoApp._isTablet()) return goLoginPage(source)
  // A device without an id of its own goes by the one that the start made for it.
  getDeviceId().then((id) => id && store.dispatch(setDeviceId(id)))
  navigate('deviceLogin', { source: '' })
}

/** Logs out on this phone and opens the login. Of the calls that follow each other within 4 seconds only the first acts. */
export async function goLogin(source?: string) {
  // Not the clock, which may be set back: that would keep the login away.
  const sinceLast = performance.now() - lastCall
  lastCall = performance.now()
  if (sinceLast < QUIET) return

  store.dispatch(setLogout())
  loggedOut()
  openLogin(source)
  // Without a visitor's token the login still works: it is asked for again with the next request.
  await fetchTempToken().catch(() => {})
}
