import { activitiesApi } from '@/core/api'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setGameBaseUrl, store } from '@/core/store'
import { listOf } from '@/core/utils/safe'
import { isWebAddress } from '@/core/utils/webAddress'
import { deviceInfoApp } from '@/platform/device'

type Control = { name: string; value: string }

/** The last `raceurl` control wins. Undefined when there are no controls, so that the current URL is kept. */
function addressIn(controls: Control[]) {
  if (controls.length === 0) return undefined
  const address = controls.filter(({ name }) => name === 'raceurl').at(-1)?.value
  return isWebAddress(address) ? address : ''
}

let newest = 0

/** Loads the game's URL from the A/B test service. It depends on the child's textbook. */
export async function loadGameAddress() {
  const load = ++newest
  const session = currentSession()
  const { user_id, publisher, term } = store.getState().user.userInfo
  const experiment = { user_id, publisher, semester: term, ctrl_name: 'hometab', app_ver: deviceInfoApp._version() }
  const { data } = await activitiesApi.getAbtest(experiment)
  const address = addressIn(listOf(data?.controls))
  if (load === newest && isCurrent(session) && address !== undefined) store.dispatch(setGameBaseUrl(address))
}
