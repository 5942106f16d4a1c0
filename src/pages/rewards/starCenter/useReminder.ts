import { useState } from 'react'
import { track } from '@/analytics/events'
import { useAction } from '@/core/actions/useAction'
import { clockInApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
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

const loadReminder = () => clockInApi.getPushServiceStatus().then((body) => Boolean(body.switch))

/** The clock-in reminder: the props of its switch, and whether to ask for the notification permission. */
export function useReminder(isShowing: boolean) {
  const dispatch = useAppDispatch()
  const appState = useAppSelector(selectAppState)
  const isTaskGuidePending = useAppSelector(selectTaskStatus)
  const isFirstVisit = useAppSelector(selectFirstOpenStarCenter)
  // The guide, which only the tab shows, comes first.
  const saved = useRequest([clockInApi.getPushServiceStatus], loadReminder, {
    enabled: !(isShowing && isTaskGuidePending),
    // Each visit reloads it, below.
    staleTime: 'static',
  })
  /** The last change of the switch. */
  const [change, setChange] = useState<{ isOn: boolean; byUser: boolean }>()
  const saving = useAction((isOn: boolean) => (isOn ? clockInApi.openPushService() : clockInApi.closePushService()), {
    reload: [saved.reload],
  })
  const [permissionChecked, setPermissionChecked] = useState(false)
  const [asksPermission, setAsksPermission] = useState(false)

  useFocusedEffect(() => {
    if (appState === 'active') saved.reload()
  }, [appState])
  useFocusedEffect(() => {
    if (appState !== 'active' || isTaskGuidePending || !isShowing || !isFirstVisit) return
    checkPushPermission()
      .then(({ status }) => {
        setPermissionChecked(status === 'granted')
        if (status !== 'granted') setAsksPermission(true)
      })
      .catch(() => {})
    dispatch(setFirstOpenStarCenter(false))
  }, [appState, isTaskGuidePending, isShowing, isFirstVisit])

  const switchChange = (wasOn: boolean, byUser: boolean) => {
    if (byUser) track('点击_星光中心页_打卡提醒开关')
    setPermissionChecked(false)
    track(`状态_星光中心页_打卡开关${wasOn ? '关闭' : '开启'}`)
    setChange({ isOn: !wasOn, byUser })
    saving.run(!wasOn)
  }

  const onNoPermisson = () => {
    track('点击_星光中心页_打卡提醒开关')
    setPermissionChecked(false)
    setAsksPermission(true)
  }

  // Without the permission for notifications the switch turns itself off, and stays off even if that can't be saved.
  const isForbidden = change?.isOn === false && !change.byUser
  const switchStatus = change && (saving.isBusy || isForbidden) ? change.isOn : saved.data === true

  return {
    switchState: { switchStatus, isSwitchBusy: saving.isBusy, permissionChecked },
    switchHandlers: { switchChange, onNoPermisson },
    asksPermission,
    closeRequest: () => setAsksPermission(false),
  }
}
