import { appConfigApi, courseCatalogueApi } from '@/core/api'
import { baseURLObj } from '@/core/api/http'
import { hasChosen } from '@/core/learning/studyLevel'
import { computeTimestamp, fetchPublicKey } from '@/core/session/logins'
import { loadAesKey, loadToken } from '@/core/session/secrets'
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

type FirstRoute = 'index' | 'login' | 'deviceLogin'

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

/** Restores clock offset, keys, token and account, and returns the first route. */
export async function boot(): Promise<FirstRoute> {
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

  const isLoaded = await new Promise<boolean>((done, fail) => dispatch(setUserInfoAsync(done)).catch(fail))
  askIosFlag()
  // When Android recreates the activity, the store still holds the account, even offline.
  if (isLoaded || store.getState().user.isLogin) {
    fetchOpenScreen()
    return 'index'
  }
  return isDovrel() && deviceInfoApp._isTablet() ? 'deviceLogin' : 'login'
}
