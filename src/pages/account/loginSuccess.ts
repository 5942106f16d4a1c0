import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { forgetChoice, rememberChoice } from '@/core/learning/studyLevel'
import { navigationRef, reset } from '@/core/navigation'
import { hideHomeLoading, showHomeLoading } from '@/core/ports/loading'
import { LOGIN_ROUTES } from '@/core/session/goLogin'
import type { LoginResult } from '@/core/session/logins'
import { storage } from '@/core/storage'
import {
  setFirstEntryLoginStatus,
  setFirstlogin,
  setIsDeviceIdLogin,
  setIsFinshGrade,
  setLogin,
  store,
} from '@/core/store'
import { lastAccountId, setUserInfoAsync } from '@/core/user/userLoader'
import { lockOrientation } from '@/platform/orientation'

/** Each login method's name in the two analytics services. */
const methods = {
  sms: { zhuge: '手机号', sensors: '手机号' },
  weChat: { zhuge: '微信', sensors: '微信' },
  carrier: { zhuge: '一键注册', sensors: '手机号' },
  deviceId: { zhuge: '设备ID', sensors: '设备' },
}
export type LoginMethod = keyof typeof methods

export type Login = {
  method: LoginMethod
  page: '验证码登录页' | '设备ID登录页' | '一键登录页'
  /** What analytics calls the place that led to the login. */
  source?: string
  /** Remembered for the next login. */
  phone?: string
  /** For an account that has no name yet. */
  nickname?: string
}

const { dispatch } = store
const mark = (key: string, data: unknown = true) => storage.save({ key, data, expires: null })

function trackLogin(isNew: boolean, { method, page, source }: Login) {
  const { zhuge, sensors } = methods[method]
  if (isNew) track('注册_注册成功', { 来源: source, 注册方式: zhuge })
  else if (method === 'carrier') track('状态_一键登录页_一键登录成功', { 来源: source })
  else track(`状态_${page}_登陆成功`, { 来源: source, 登录方式: zhuge })
  sensorsTrack(isNew ? 'register_success' : 'login_SUCCESS', { register_type: sensors })
}

/** Closes the login screens. What else was open shows again, unless it was another account's: then fresh root tabs. */
function land(firstLogin: boolean, previousId: string) {
  const isOtherAccount = previousId !== '' && previousId !== store.getState().user.userInfo.user_id
  const kept = navigationRef.current?.getRootState()?.routes.filter(({ name }) => !LOGIN_ROUTES.includes(name)) ?? []
  if (kept.length > 0 && !isOtherAccount) return reset(0, kept)
  // A login opened from a video may still be in landscape.
  lockOrientation('portrait')
  showHomeLoading()
  setTimeout(hideHomeLoading, 1000)
  reset(0, [{ name: 'index', params: { firstLogin } }])
}

/** The final step of every login. Resolves once the login screens are closed. */
export async function LoginSuccessFlow({ first_login }: LoginResult, login: Login) {
  const isNew = first_login === 'True'
  const previousId = lastAccountId()
  dispatch(setIsDeviceIdLogin(login.method === 'deviceId'))
  // A new account answers the questionnaire first.
  dispatch(setIsFinshGrade(!isNew))
  if (isNew) {
    forgetChoice()
    dispatch(setFirstlogin())
    mark('firstLogin')
  } else {
    rememberChoice()
    storage.remove({ key: 'firstLogin' })
  }
  trackLogin(isNew, login)

  dispatch(setFirstEntryLoginStatus(false))
  mark('hasOperated')
  mark('hasLogined')
  if (login.phone !== undefined) mark('phone', login.phone)

  const loaded = new Promise<unknown>((done) => dispatch(setUserInfoAsync(done, login.nickname || undefined)))
  dispatch(setLogin())
  // The carrier's page covers the app until the caller closes it, so don't wait for the user to load.
  if (login.method === 'carrier') return land(isNew, previousId)
  await loaded
  // Loading the user may have ended the session; then stay on the login screen.
  if (!store.getState().user.isLogin) return
  if (login.method === 'sms') sensorsTrack('login_CLICK', { target_page: '首页' })
  land(isNew, previousId)
}
