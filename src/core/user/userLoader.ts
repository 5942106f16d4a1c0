import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import { homeApi, userApi, vipApi } from '@/core/api'
import { setSentryConfigScope } from '@/core/crashReports'
import { lateBound } from '@/core/ports/lateBound'
import { getUserAccount } from '@/core/session/logins'
import { currentSession, isCurrent, loginAnswered, onNewSession } from '@/core/session/secrets'
import { BUILD_ENV } from '@/core/settings'
import {
  type AppDispatch,
  displayName,
  resetUserInfo,
  setAvatarCacheUrl,
  setBindNum,
  setIsVip,
  setIsVipDb,
  setIsVipKnown,
  setLogin,
  setTvcNum,
  setUserInfo,
  setVipName,
  setVipTime,
  store,
  type UserInfo,
} from '@/core/store'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { setCrashUser } from '@/platform/crashClient'
import { bindAlias, unbindAlias } from '@/platform/push'
import { randomUserName } from './nicknames'

/** The account's id, prefixed by the build's environment. */
export type AnalyticsUserId = string

/** Identifies the user to analytics, with their analytics id and account properties. */
export const identifyUser = lateBound<(analyticsId: AnalyticsUserId, facts: Record<string, string>) => void>()

const ANALYTICS_PREFIX = { test: 't', dev: 't', staging: 's', product: '' }
const aliasOf = (id: string) => (BUILD_ENV === 'product' ? id : `d${id}`)

/** Sequence numbers of overlapping loads: an older response never replaces a newer one. */
let lastStarted = 0
let newestAnswer = 0
let loadedIn: number | undefined
let loadedId = ''

/** The id of the account that was loaded last in this run, also after its log-out. Empty before the first. */
export const lastAccountId = () => loadedId

onNewSession(() => {
  setCrashUser(null)
  unbindAlias().catch(() => {})
})

/** Undefined for a failure, and for a body that is no record, such as a captive portal's page. */
const recordFrom = <Body>(request: Promise<Body>) =>
  request.then(
    (body) => (isPlainObject(body) ? body : undefined),
    () => undefined,
  )

function fillNickname(user: UserInfo, nickname: string): UserInfo {
  if (user.user_nickname || user.wx_nickname || user.qq_nickname) return user
  userApi.updateUserInfo({ user_nickname: nickname, user_avatar: user.user_avatar }).catch(() => {})
  return { ...user, user_nickname: nickname }
}

/**
 * Loads the account into the store, and resolves to whether all of it has arrived. `onDone` is called once with whether
 * the account has, before the membership is stored. `nickname` is given to an account that has no name; it defaults to a
 * random one.
 */
export const setUserInfoAsync =
  (onDone?: (ok: boolean) => void, nickname = randomUserName().slice(0, 6)) =>
  async (dispatch: AppDispatch): Promise<boolean> => {
    const session = currentSession()
    const finish = (ok: boolean) => {
      onDone?.(ok)
      return ok
    }
    const load = ++lastStarted
    const isNewest = () => isCurrent(session) && load >= newestAnswer

    const record = await recordFrom(homeApi.getBasicInfo())
    if (!record?.user_id) {
      if (isCurrent(session) && loadedIn !== session) {
        dispatch(setAvatarCacheUrl(''))
        dispatch(resetUserInfo())
      }
      return finish(false)
    }
    // A stale response: success if a newer load has stored this account, failure if the session has changed.
    if (!isNewest()) return finish(isCurrent(session))
    newestAnswer = load
    loadedIn = session
    loadedId = record.user_id
    loginAnswered(session)
    const user = fillNickname(record, nickname)
    dispatch(setUserInfo(user))
    dispatch(setLogin())

    const membership = recordFrom(vipApi.isVip())
    const bound = await recordFrom(getUserAccount())
    if (!isCurrent(session)) return finish(false)
    if (bound && isNewest()) dispatch(setBindNum(Object.values(bound).filter(Boolean).length))

    const name = displayName(user)
    setSentryConfigScope(name)
    const isNamed = name !== ''
    if (isNamed) bindAlias(aliasOf(user.user_id)).catch(() => {})
    onDone?.(true)

    const vip = await membership
    // Without a response, what is known of this account stays.
    if (!vip) return false
    if (!isNewest()) return isCurrent(session)
    const vipTime = Math.max(0, Number.parseInt(String(vip.expiration), 10) || 0)
    const isVip = vipTime > 0
    dispatch(setTvcNum(numberOf(vip.tvc)))
    dispatch(setVipTime(vipTime))
    dispatch(setIsVip(isVip))
    dispatch(setIsVipKnown(true))
    dispatch(setIsVipDb(isVip && listOf(vip.rights).some(({ id }) => id === 1)))
    if (isVip) dispatch(setVipName(textOf(vip.name)))
    if (isNamed)
      identifyUser(ANALYTICS_PREFIX[BUILD_ENV] + user.user_id, {
        用户名: name,
        会员状态: isVip ? vip.name : '非会员',
        学期: `${user.publisher === 2 ? 'R' : ''}${user.term}`,
      })
    return true
  }

/** Reloads the account in the background. For the `reload` of a save, which may be sent again without waiting for it. */
export const refreshAccount = () => {
  store.dispatch(setUserInfoAsync())
}
