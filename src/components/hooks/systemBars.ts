import { useSyncExternalStore } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH, STATUS_BAR_HEIGHT } from '@/core/style/deviceMetrics'
import { IS_HD, scaleSize } from '@/core/style/scaling'
import { onBackKey } from '@/platform/backKey'
import { os } from '@/platform/os'
import { onSoftBarChange, softBarHeight } from '@/platform/softBar'
import { pressTopDialog } from './useDialogBackKey'

/** The height of Android's soft key bar, in layout units; an iPhone has none. */
export const useVirtualBarHeight = () => useSyncExternalStore(onSoftBarChange, softBarHeight)

/** What the system covers at the top and at the bottom of the screen, in layout units. */
export function useScreenInsets() {
  const { top, bottom } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight()
  return { top: top || STATUS_BAR_HEIGHT, bottom: softBar ?? bottom }
}

/** The screen size without the soft key bar. */
export function useScreenSize() {
  const softBar = useVirtualBarHeight() ?? 0
  return { width: DEVICE_WIDTH, height: DEVICE_REAL_HEIGHT - softBar }
}

/** The height of the root tab bar, which overlays the tab pages. */
export function useTabBarHeight() {
  const { bottom } = useSafeAreaInsets()
  if (IS_HD) return DEVICE_WIDTH * 0.091
  return scaleSize(108) + (os === 'ios' && bottom > 0 ? bottom - scaleSize(10) : 0)
}

/**
 * Handles Android's back key while the screen is on top and has no dialog open. Return true to consume the press.
 */
export function useBackHandler(handler: () => boolean | undefined) {
  useFocusedEffect(
    () => (os === 'android' ? onBackKey(() => pressTopDialog() || handler() === true) : undefined),
    [handler],
  )
}
