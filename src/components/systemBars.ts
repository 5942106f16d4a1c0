import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useSyncExternalStore } from 'react'
import { onBackKey } from '@/platform/backKey'
import { os } from '@/platform/os'
import { onSoftBarChange, softBarHeight } from '@/platform/softBar'

/** The height of Android's soft key bar, in layout units; an iPhone has none. */
export const useVirtualBarHeight = () => useSyncExternalStore(onSoftBarChange, softBarHeight)

/** Takes Android's back key while the screen is on top. True: the press is taken. */
export function useBackHandler(handler: () => boolean | undefined) {
  useFocusEffect(useCallback(() => (os === 'android' ? onBackKey(() => handler() === true) : undefined), [handler]))
}
