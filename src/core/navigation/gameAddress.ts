import { activitiesApi } from '@/core/api'
import { setGameBaseUrl, store } from '@/core/store'
import { deviceInfoApp } from '@/platform/device'

type Control = { name: string; value: string }

/** The last address counts. Without any control the game keeps the one that it has. */
const addressIn = (controls: Control[] = []) =>
  controls.length > 0 ? (controls.findLast(({ name }) => name === 'raceurl')?.value ?? '') : undefined

let newest = 0

/** Which game a child gets depends on the book that it learns from. */
export async function loadGameAddress() {
  const load = ++newest
  const { user_id, publisher, term } = store.getState().user.userInfo
  const experiment = { user_id, publisher, semester: term, ctrl_name: 'hometab', app_ver: deviceInfoApp._version() }
  const { data } = await activitiesApi.getAbtest(experiment)
  const address = addressIn(data?.controls)
  if (load === newest && address !== undefined) store.dispatch(setGameBaseUrl(address))
}
