import { useState } from 'react'
import { track } from '@/analytics/events'
import { clockInApi } from '@/core/api'
import { useFocusedEffect } from '@/core/navigation'
import {
  selectAppState,
  selectFirstOpenStarCenter,
  selectTaskStatus,
  setFirstOpenStarCenter,
  useAppDispatch,
  useAppSelector,
} from '@/core/store'
import { checkPushPermission } from '@/platform/notifications'

/** The clock-in reminder: the props of its switch, and whether to ask for the notification permission. */
export function useReminder(isShowing: boolean) {
  const dispatch = useAppDispatch()
  const appState = useAppSelector(selectAppState)
  const isTaskGuidePending = useAppSelector(selectTaskStatus)
  const isFirstVisit = useAppSelector(selectFirstOpenStarCenter)
  const [switchStatus, setSwitchStatus] = useState(false)
  const [permissionChecked, setPermissionChecked] = useState(false)
  const [asksPermission, setAsksPermission] = useState(false)

  useFocusedEffect(() => {
    if (appState !== 'active' || isTaskGuidePending || !isShowing) return
    if (!isFirstVisit) {
      setPermissionChecked(false)
      clockInApi
        .getPushServiceStatus()
        .then((body) => setSwitchStatus(Boolean(body.switch)))
        .catch(() => {})
      return
    }
    checkPushPermission()
      .then(({ status }) => {
        setPermissionChecked(status === 'granted')
        if (status !== 'granted') setAsksPermission(true)
      })
      .catch(() => {})
    dispatch(setFirstOpenStarCenter(false))
  }, [appState, isTaskGuidePending, isShowing, isFirstVisit])

  const switchChange = (wasOn: boolean, byUser: boolean) => {
    setSwitchStatus(!wasOn)
    if (byUser) track('点击_星光中心页_打卡提醒开关')
    setPermissionChecked(false)
    track(`状态_星光中心页_打卡开关${wasOn ? '关闭' : '开启'}`)
    const request = wasOn ? clockInApi.closePushService() : clockInApi.openPushService()
    request.catch(() => {})
  }

  const onNoPermisson = () => {
    track('点击_星光中心页_打卡提醒开关')
    setPermissionChecked(false)
    setAsksPermission(true)
  }

  return {
    switchState: { switchStatus, permissionChecked },
    switchHandlers: { switchChange, onNoPermisson },
    asksPermission,
    closeRequest: () => setAsksPermission(false),
  }
}
