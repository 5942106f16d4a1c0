import { useEffect, useEffectEvent } from 'react'
import { appConfigApi, courseCatalogueApi, userApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useFocusedEffect } from '@/core/navigation'
import { loadGameAddress } from '@/core/navigation/gameAddress'
import { currentSession, isCurrent, isVisitor } from '@/core/session/secrets'
import { useSession } from '@/core/session/useSession'
import { isStored } from '@/core/storage'
import {
  selectAppState,
  selectBindNum,
  selectIsLogin,
  selectUserInfo,
  setAvatarFrameId,
  setAvatarFrameList,
  setNoticeNum,
  setUserPageRed,
  store,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { fetchNoticeNum } from '@/core/user/notices'
import { listOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'
import { systemToast } from '@/platform/systemToast'

const ignore = () => {}

/** Shows a red dot on the user tab for an account with no bound login, unless the binding page was seen today. */
export function useAccountDot() {
  const dispatch = useAppDispatch()
  const bindNum = useAppSelector(selectBindNum)
  const session = useSession()
  const { data: isChecked } = useRequest([[], 'checkedBind', bindNum, session], () => isStored('checkedBind'))
  useEffect(() => {
    if (isChecked !== undefined) dispatch(setUserPageRed(bindNum === 0 && !isChecked))
  }, [dispatch, bindNum, isChecked])
}

/** `fallback` is the count after a failure; without it the count stays. */
export async function countNotices(fallback?: number) {
  const session = currentSession()
  const count = await fetchNoticeNum().catch(() => fallback)
  if (count !== undefined && isCurrent(session)) store.dispatch(setNoticeNum(count))
}

/** Refreshes the notice count when the user returns to the home tab from another screen or app. */
export function useNoticeCount(isHome: boolean) {
  const appState = useAppSelector(selectAppState)
  // `isHome` is not a dependency: the tab bar refreshes the count itself on a tab change.
  const count = useEffectEvent(() => {
    if (isHome) countNotices()
  })
  useFocusedEffect(() => count(), [appState])
}

export function useGameAddress() {
  const { user_id, publisher, term } = useAppSelector(selectUserInfo)
  useEffect(() => {
    if (user_id) loadGameAddress().catch(ignore)
  }, [user_id, publisher, term])
}

/** Sent when the tabs mount, and again for each account that logs in. */
export function useStartRequests() {
  const dispatch = useAppDispatch()
  const session = useSession()
  useEffect(() => {
    if (isVisitor()) return
    appConfigApi.getAppUnifyConfig().catch(ignore)
    // For the login that was stored at the start, the start itself has requested the banner.
    if (session === 0) return
    const running = { app_version: deviceInfoApp._version(), os: os === 'ios' ? 1 : 0 } as const
    courseCatalogueApi
      .getOpenBanner(running)
      .then(({ image_url }) => image_url && preloadPicture(image_url))
      .catch(ignore)
  }, [session])

  const isLogin = useAppSelector(selectIsLogin)
  const { data: avatar } = useRequest([userApi.getAvatarInfo, session], () => userApi.getAvatarInfo(), {
    enabled: isLogin,
  })
  useEffect(() => {
    if (!avatar) return
    dispatch(setAvatarFrameId(avatar.f_id ?? -1))
    dispatch(setAvatarFrameList(listOf(avatar.frame_limit_info)))
  }, [dispatch, avatar])
}

let hasPressedBack = false

/** The first back press shows a hint; a second within three seconds exits the app. */
export function pressBack() {
  if (hasPressedBack) return false
  hasPressedBack = true
  setTimeout(() => {
    hasPressedBack = false
  }, 3000)
  systemToast('再按一次退出！')
  return true
}
