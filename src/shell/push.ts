import { useEffect } from 'react'
import { entryNavigateFn, isTabPage, navigate, routeNames, setParams, untyped } from '@/core/navigation'
import { selectAppState, setNoticeNum, store, useAppSelector } from '@/core/store'
import { openAddress } from '@/platform/openAddress'
import { os } from '@/platform/os'
import { onPushArrival, onPushTap, takePendingPush } from '@/platform/push'

const countNotice = () => store.dispatch(setNoticeNum(store.getState().user.noticeNum + 1))

function openOutside(address?: string) {
  if (address?.startsWith('https://')) openAddress(address).catch(() => {})
}

/** `source` tells analytics which kind of push it was. */
function follow(page: string | undefined, source: string) {
  if (!page) return
  const route = routeNames.find((name) => name.toLowerCase() === page.toLowerCase())
  // Set the tab request on the top route, since the root tab page may be below other screens.
  if (isTabPage(page)) entryNavigateFn(page, { setParams }, { 来源: '推送' })
  else if (route) untyped.navigate(route, { 来源: source, source: '推送' })
  else if (/^https?:\/\//.test(page)) navigate('webContentForNotice', { url: page })
}

async function followPending() {
  const pending = await takePendingPush().catch(() => undefined)
  if (!pending) return
  follow(pending.page, '推送')
  openOutside(pending.openURLOffline)
}

/** Tracks incoming push notifications and navigates to the target of a tapped one. */
export function usePushes() {
  const isActive = useAppSelector(selectAppState) === 'active'

  useEffect(() => {
    const stopCounting = onPushArrival(countNotice)
    const stopFollowing = onPushTap(({ page, openURLOnline }) => {
      if (os === 'android') countNotice()
      follow(page, os === 'ios' ? 'ios推送' : '推送')
      if (os === 'ios') openOutside(openURLOnline)
    })
    return () => {
      stopCounting()
      stopFollowing()
    }
  }, [])
  useEffect(() => {
    if (isActive) followPending()
  }, [isActive])
}
