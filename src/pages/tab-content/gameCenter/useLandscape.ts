import { useEffect, useRef } from 'react'
import { changeWaH } from '@/core/ports/appTab'
import { lockOrientation } from '@/platform/orientation'
import { os } from '@/platform/os'
import { changeViewFull } from '@/platform/viewFull'

/** Lays the root tabs and the screen on their side, and stands them up again as soon as that is over. */
export function useLandscape(isLandscape: boolean) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => {
    if (!isLandscape) return
    clearTimeout(timer.current)
    changeWaH(1)
    if (os === 'android') {
      lockOrientation('landscape')
      changeViewFull(true)
    } else {
      timer.current = setTimeout(() => lockOrientation('landscape-right'), 100)
    }
    return () => {
      clearTimeout(timer.current)
      changeWaH(0)
      timer.current = setTimeout(() => {
        lockOrientation('portrait')
        if (os === 'android') changeViewFull(false)
      }, 100)
    }
  }, [isLandscape])
}
