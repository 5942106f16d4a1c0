import { useEffect, useEffectEvent } from 'react'
import { useIsRouteOnTop } from '@/core/navigation/useIsOnTop'
import { onBackKey } from '@/platform/backKey'
import { os } from '@/platform/os'

/** The open dialogs, newest last. Each returns whether it has taken the key. */
let dialogs: (() => boolean)[] = []

/** Offers Android's back key to the open dialogs, the topmost first. */
export const pressTopDialog = () => [...dialogs].reverse().some((dialog) => dialog())

/**
 * While a dialog is open and in view, Android's back key is the dialog's: `onPress`, or nothing. By default it is in view
 * while its screen is on top.
 */
export function useDialogBackKey(isOpen: boolean, onPress?: () => void, isInView?: boolean) {
  const isOnTop = useIsRouteOnTop()
  const press = useEffectEvent(() => {
    if (!(isInView ?? isOnTop())) return false
    onPress?.()
    return true
  })
  useEffect(() => {
    if (!isOpen || os !== 'android') return
    const dialog = () => press()
    dialogs.push(dialog)
    const stop = onBackKey(pressTopDialog)
    return () => {
      dialogs = dialogs.filter((other) => other !== dialog)
      stop()
    }
  }, [isOpen])
}
