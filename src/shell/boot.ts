import { appConfigApi, courseCatalogueApi } from '@/core/api'
import { baseURLObj } from '@/core/api/http'
import { hasChosen } from '@/core/learning/studyLevel'
import { withoutToasts } from '@/core/session/client'
import { computeTimestamp, fetchPublicKey } from '@/core/session/logins'
import { isLoginUnconfirmed, loadAesKey, loadToken, secretValues } from '@/core/session/secrets'
import { BUILD_ENV, type Environment, isTestBuild } from '@/core/settings'
import { loadOr, storage } from '@/core/storage'
import {
  setDeviceId,
  setEnv,
  setFirstlogin,
  setIosFlag,
  setIsFinshGrade,
  setOpenInfo,
  setOpenPaged,
  store,
} from '@/core/store'
import { setUserInfoAsync } from '@/core/user/userLoader'
import { watchPurchases } from '@/payments/purchases'
import { deviceInfoApp, isDovrel } from '@/platform/device'
import { getDeviceId } from '@/platform/deviceId'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'

export type FirstRoute = 'index' | 'login' | 'deviceLogin'

const ignore = () => {}
const { dispatch } = store

/** Test builds may have been pointed at other servers. */
async function restoreEnvironment() {
  baseURLObj.baseURL = await loadOr('baseUrl', baseURLObj.baseURL)
  loadOr<Environment | ''>('env', 'test').then((env) => dispatch(setEnv(env || BUILD_ENV)))
}

async function settleStudyLevel() {
  const isChosen = await hasChosen()
  dispatch(setIsFinshGrade(isChosen))
  if (!isChosen) dispatch(setFirstlogin())
}

async function settleDeviceId() {
  let id = (await loadOr('appDeviceId', '')) || (await getDeviceId())
  if (!id) {
    id = crypto.randomUUID().replaceAll('-', '')
    storage.save({ key: 'appDeviceId', data: id, expires: null })
  }
  dispatch(setDeviceId(id))
}

function askIosFlag() {
  appConfigApi
    .getIosVerify(deviceInfoApp._version())
    .then(({ flag }) => dispatch(setIosFlag(Boolean(flag))))
    .catch(ignore)
}

async function fetchOpenScreen() {
  try {
    const banner = await courseCatalogueApi.getOpenBanner({
      app_version: deviceInfoApp._version(),
      os: os === 'ios' ? 1 : 0,
    })
    if (!banner.image_url) return
    dispatch(setOpenInfo({ ...banner, isActive: true }))
    preloadPicture(banner.image_url)
  } catch {
    dispatch(setOpenPaged(true))
  }
}

const loginRoute = () => (isDovrel() && deviceInfoApp._isTablet() ? 'deviceLogin' : 'login')

/**
 * Loads the account of the stored login, and returns the first route. Undefined if the server has neither confirmed nor
 * refused that login: then this can be called again.
 */
export async function enterAccount(): Promise<FirstRoute | undefined> {
  const isLoaded = await withoutToasts(
    () => new Promise<boolean>((done, fail) => dispatch(setUserInfoAsync(done)).catch(fail)),
  )
  // When Android recreates the activity, the store still holds the account, even offline.
  const isIn = isLoaded || store.getState().user.isLogin
  if (!isIn && isLoginUnconfirmed()) return undefined
  askIosFlag()
  if (!isIn) return loginRoute()
  fetchOpenScreen()
  return 'index'
}

/** The user would rather log in than wait for the server. The stored login stays, and is still tried. */
export function leaveForLogin(): FirstRoute {
  askIosFlag()
  return loginRoute()
}

/**
 * Restores clock offset, keys, token and account. Returns what `enterAccount` does. `onStoredLogin` runs while the
 * account of a stored login is requested.
 */
export async function boot(onStoredLogin = () => {}) {
  if (isTestBuild) await restoreEnvironment()
  const keys = Promise.all([
    computeTimestamp().catch(ignore),
    fetchPublicKey().catch(ignore),
    loadAesKey(),
    loadToken(),
  ])
  if (os === 'ios') watchPurchases()
  settleStudyLevel()
  await settleDeviceId()
  await keys
  if (secretValues.token) onStoredLogin()
  return enterAccount()
}
