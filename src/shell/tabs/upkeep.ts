import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { activitiesApi, appConfigApi, courseCatalogueApi, userApi } from '@/core/api'
import { fetchNoticeNum } from '@/core/notices'
import { isStored } from '@/core/storage'
import {
  selectAppState,
  selectBindNum,
  selectUserInfo,
  setAvatarFrameId,
  setAvatarFrameList,
  setGameBaseUrl,
  setNoticeNum,
  setUserPageRed,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'
import { systemToast } from '@/platform/systemToast'
import { gameAddress } from './rules'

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

/** Which game a child gets depends on the book that it learns from. */
export function useGameAddress() {
  const dispatch = useAppDispatch()
  const { user_id, publisher, term } = useAppSelector(selectUserInfo)
  useEffect(() => {
    if (!user_id) return
    let isNewest = true
    const experiment = { publisher, user_id, semester: term, ctrl_name: 'hometab', app_ver: deviceInfoApp._version() }
    activitiesApi.getAbtest(experiment).then(({ data }) => {
      const address = gameAddress(data?.controls)
      if (isNewest && address !== undefined) dispatch(setGameBaseUrl(address))
    }, ignore)
    return () => {
      isNewest = false
    }
  }, [dispatch, user_id, publisher, term])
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
