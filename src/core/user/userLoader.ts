import { homeApi, userApi, vipApi } from '@/core/api'
import { setSentryConfigScope } from '@/core/crashReports'
import { lateBound } from '@/core/ports/lateBound'
import { getUserAccount } from '@/core/session/logins'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { BUILD_ENV } from '@/core/settings'
import {
  type AppDispatch,
  displayName,
  resetUserInfo,
  setAvatarCacheUrl,
  setBindNum,
  setIsVip,
  setIsVipDb,
  setLogin,
  setTvcNum,
  setUserInfo,
  setVipName,
  setVipTime,
  type UserInfo,
} from '@/core/store'
import { bindAlias } from '@/platform/push'
import { randomUserName } from './nicknames'

/** Tells analytics who uses the app: the id it goes by there, and what is known of the account. */
export const identifyUser = lateBound<(analyticsId: string, facts: Record<string, string>) => void>()

const ANALYTICS_PREFIX = { test: 't', dev: 't', staging: 's', product: '' }
const aliasOf = (id: string) => (BUILD_ENV === 'product' ? id : `d${id}`)

/** Loads overlap; the newest one that has answered owns the record. */
let lastStarted = 0
let newestAnswer = 0
let loadedIn: number | undefined

function fillNickname(user: UserInfo, nickname: string): UserInfo {
  if (user.user_nickname || user.wx_nickname || user.qq_nickname) return user
  userApi.updateUserInfo({ user_nickname: nickname, user_avatar: user.user_avatar }).catch(() => {})
  return { ...user, user_nickname: nickname }
}

/**
 * Loads the account into the store. `onDone` hears once whether the account record is there; membership comes after.
 * `nickname` is for an account that has none; a random one otherwise.
 */
export const setUserInfoAsync =
  (onDone?: (ok: boolean) => void, nickname = randomUserName().slice(0, 6)) =>
  async (dispatch: AppDispatch) => {
    const session = currentSession()
    const load = ++lastStarted
    const isNewest = () => isCurrent(session) && load >= newestAnswer

    const record = await homeApi.getBasicInfo().catch(() => undefined)
    if (!record) {
      if (isCurrent(session) && loadedIn !== session) {
        dispatch(setAvatarCacheUrl(''))
        dispatch(resetUserInfo())
      }
      return onDone?.(false)
    }
    // An account that has gone is not there; one that a later load has brought is.
    if (!isNewest()) return onDone?.(isCurrent(session))
    newestAnswer = load
    loadedIn = session
    const user = fillNickname(record, nickname)
    dispatch(setUserInfo(user))
    dispatch(setLogin())

    const membership = vipApi.isVip().catch(() => undefined)
    const bound = await getUserAccount().catch(() => undefined)
    if (!isCurrent(session)) return onDone?.(false)
    if (bound && isNewest()) dispatch(setBindNum(Object.values(bound).filter(Boolean).length))

    const name = displayName(user)
    setSentryConfigScope(name)
    const isNamed = user.user_id !== '' && name !== ''
    if (isNamed) bindAlias(aliasOf(user.user_id)).catch(() => {})
    onDone?.(true)

    const vip = await membership
    if (!isNewest()) return
    if (!vip) return void dispatch(setIsVip(false))
    const vipTime = Math.max(0, Number.parseInt(String(vip.expiration), 10) || 0)
    const isVip = vipTime > 0
    dispatch(setTvcNum(vip.tvc ?? 0))
    dispatch(setVipTime(vipTime))
    dispatch(setIsVip(isVip))
    dispatch(setIsVipDb(isVip && !!vip.rights?.some(({ id }) => id === 1)))
    if (isVip) dispatch(setVipName(vip.name))
    if (!isNamed) return
    identifyUser(ANALYTICS_PREFIX[BUILD_ENV] + user.user_id, {
      用户名: name,
      会员状态: isVip ? vip.name : '非会员',
      学期: `${user.publisher === 2 ? 'R' : ''}${user.term}`,
    })
  }
