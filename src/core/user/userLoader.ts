import { type Query, type QueryFunction, type QueryKey, useQueries } from '@tanstack/react-query'
import { homeApi, userApi, vipApi } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import { repeatAfter } from '@/core/api/freshness'
import { setSentryConfigScope } from '@/core/crashReports'
import { lateBound } from '@/core/ports/lateBound'
import { currentSession, isCurrent, loginAnswered, onNewSession } from '@/core/session/secrets'
import { BUILD_ENV } from '@/core/settings'
import {
  type AppDispatch,
  displayName,
  resetUserInfo,
  selectIsLogin,
  selectUserInfo,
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
  useAppSelector,
} from '@/core/store'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { setCrashUser } from '@/platform/crashClient'
import { bindAlias, unbindAlias } from '@/platform/push'
import { accountPart } from './accountPart'
import { randomUserName } from './nicknames'
import { starBalance } from './stars'

/** The account's id, prefixed by the build's environment. */
export type AnalyticsUserId = string

/** Identifies the user to analytics, with their analytics id and account properties. */
export const identifyUser = lateBound<(analyticsId: AnalyticsUserId, facts: Record<string, string>) => void>()

const ANALYTICS_PREFIX = { test: 't', dev: 't', staging: 's', product: '' }
const aliasOf = (id: string) => (BUILD_ENV === 'product' ? id : `d${id}`)

let loadedId = ''

/** The id of the account that was loaded last in this run, also after its log-out. Empty before the first. */
export const lastAccountId = () => loadedId

/** The name for an account that has none, if its login has brought one. */
let givenName = ''

onNewSession(() => {
  givenName = ''
  setCrashUser(null)
  unbindAlias().catch(() => {})
})

function fillNickname(user: UserInfo): UserInfo {
  if (user.user_nickname || user.wx_nickname || user.qq_nickname) return user
  const user_nickname = givenName || randomUserName().slice(0, 6)
  userApi.updateUserInfo({ user_nickname, user_avatar: user.user_avatar }).catch(() => {})
  return { ...user, user_nickname }
}

/** Who the user is: names, avatar, term and textbook. */
export const accountRecord = accountPart(
  'record',
  () => homeApi.getBasicInfo(),
  (body) => {
    loadedId = body.user_id
    loginAnswered(currentSession())
    const user = fillNickname(body)
    store.dispatch(setUserInfo(user))
    store.dispatch(setLogin())
    const name = displayName(user)
    setSentryConfigScope(name)
    if (name) bindAlias(aliasOf(user.user_id)).catch(() => {})
  },
  ({ user_id }) => Boolean(user_id),
)

/** The account's logins. Their number decides whether it may pay. */
export const boundLogins = accountPart(
  'logins',
  () => userApi.getUserAccount(),
  (bound) => store.dispatch(setBindNum(Object.values(bound).filter(Boolean).length)),
)

/** The membership, with the coins. What is known of it stays while a reload fails. */
export const membership = accountPart(
  'membership',
  () => vipApi.isVip(),
  (vip) => {
    const vipTime = Math.max(0, Number.parseInt(String(vip.expiration), 10) || 0)
    const isVip = vipTime > 0
    store.dispatch(setTvcNum(numberOf(vip.tvc)))
    store.dispatch(setVipTime(vipTime))
    store.dispatch(setIsVip(isVip))
    store.dispatch(setIsVipKnown(true))
    store.dispatch(setIsVipDb(isVip && listOf(vip.rights).some(({ id }) => id === 1)))
    if (isVip) store.dispatch(setVipName(textOf(vip.name)))

    const { userInfo } = store.getState().user
    const name = displayName(userInfo)
    if (!name) return
    identifyUser(ANALYTICS_PREFIX[BUILD_ENV] + userInfo.user_id, {
      用户名: name,
      会员状态: isVip ? vip.name : '非会员',
      学期: `${userInfo.publisher === 2 ? 'R' : ''}${userInfo.term}`,
    })
  },
)

/**
 * Loads the account into the store, and resolves to whether all of it has arrived. `onDone` is called once with whether
 * its record has, and doesn't wait for the membership. `nickname` is given to an account that has no name; it defaults
 * to a random one. What fails is repeated by `useWholeAccount`.
 */
export const setUserInfoAsync =
  (onDone?: (ok: boolean) => void, nickname = '') =>
  async (dispatch: AppDispatch): Promise<boolean> => {
    const session = currentSession()
    const finish = (ok: boolean) => {
      onDone?.(ok)
      return ok
    }
    givenName = nickname || givenName
    if (!(await accountRecord.reload())) {
      if (!isCurrent(session)) return finish(false)
      if (accountRecord.isLoaded()) {
        // The rest may have changed, too, and only what has failed is repeated.
        membership.reload()
        boundLogins.reload()
      } else {
        dispatch(setAvatarCacheUrl(''))
        dispatch(resetUserInfo())
      }
      return finish(false)
    }
    const member = membership.reload()
    const areLoginsKnown = await boundLogins.reload()
    return finish(isCurrent(session)) && (await member) && areLoginsKnown
  }

/** Reloads the account in the background. For the `reload` of a save, which may be sent again without waiting for it. */
export const refreshAccount = () => {
  store.dispatch(setUserInfoAsync())
}

/** Most screens depend on the account, so what couldn't be loaded at first is requested again soon. */
const repeatSoon = (query: Query) => repeatAfter(query, query.state.data === undefined ? 2000 : undefined)

/**
 * Keeps the account whole and fresh while somebody is logged in: whatever of it is missing is requested again, wherever
 * its loading has begun, and what is old is reloaded when the user comes back to the app.
 */
export function useWholeAccount() {
  const isLogin = useAppSelector(selectIsLogin)
  const isKnown = useAppSelector(selectUserInfo).user_id !== ''
  const observed = (part: { queryKey: QueryKey; queryFn: QueryFunction<unknown> }, enabled: boolean) => ({
    queryKey: part.queryKey,
    queryFn: part.queryFn,
    enabled,
    refetchInterval: repeatSoon,
    // The store tells the screens.
    notifyOnChangeProps: [],
  })
  useQueries(
    {
      queries: [
        observed(accountRecord, isLogin),
        ...[boundLogins, membership, starBalance].map((part) => observed(part, isLogin && isKnown)),
      ],
    },
    queryClient,
  )
}
