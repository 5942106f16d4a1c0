import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { appConfigApi, courseCatalogueApi, userApi } from '@/core/api'
import { loadGameAddress } from '@/core/navigation/gameAddress'
import { isStored } from '@/core/storage'
import {
  selectAppState,
  selectBindNum,
  selectUserInfo,
  setAvatarFrameId,
  setAvatarFrameList,
  setNoticeNum,
  setUserPageRed,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { fetchNoticeNum } from '@/core/user/notices'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'
import { systemToast } from '@/platform/systemToast'

const ignore = () => {}

/** An account that is bound to nothing has a dot, until the page for that was seen today. */
export function useAccountDot() {
  const dispatch = useAppDispatch()
  const bindNum = useAppSelector(selectBindNum)
  useEffect(() => {
    let isNewest = true
    isStored('checkedBind').then((isChecked) => {
      if (isNewest) dispatch(setUserPageRed(bindNum === 0 && !isChecked))
    })
    return () => {
      isNewest = false
    }
  }, [dispatch, bindNum])
}

/** Counted anew whenever the user comes back to the home tab, from another screen or another app. */
export function useNoticeCount(isHome: boolean) {
  const dispatch = useAppDispatch()
  const appState = useAppSelector(selectAppState)
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused && isHome) fetchNoticeNum().then((count) => dispatch(setNoticeNum(count)), ignore)
    // A change of the tab is no return: the bar counts by itself.
  }, [dispatch, isFocused, appState])
}

export function useGameAddress() {
  const { user_id, publisher, term } = useAppSelector(selectUserInfo)
  useEffect(() => {
    if (user_id) loadGameAddress().catch(ignore)
  }, [user_id, publisher, term])
}

export function useStartRequests() {
  const dispatch = useAppDispatch()
  useEffect(() => {
    const running = { app_version: deviceInfoApp._version(), os: os === 'ios' ? 1 : 0 } as const
    courseCatalogueApi
      .getOpenBanner(running)
      .then(({ image_url }) => image_url && preloadPicture(image_url))
      .catch(ignore)
    userApi
      .getAvatarInfo()
      .then(({ f_id, frame_limit_info }) => {
        dispatch(setAvatarFrameId(f_id))
        dispatch(setAvatarFrameList(frame_limit_info))
      })
      .catch(ignore)
    appConfigApi.getAppUnifyConfig().catch(ignore)
  }, [dispatch])
}

let hasPressedBack = false

/** The first press on the back key only asks; a second within three seconds closes the app. */
export function pressBack() {
  if (hasPressedBack) return false
  hasPressedBack = true
  setTimeout(() => {
    hasPressedBack = false
  }, 3000)
  systemToast('再按一次退出！')
  return true
}
