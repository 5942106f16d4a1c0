import { useEffect, useRef } from 'react'
import { lockOrientation } from '@/platform/orientation'
import { os } from '@/platform/os'
import { changeViewFull } from '@/platform/viewFull'

type Options = {
  /** On Android, also take the space of the system bars. */
  isViewFull?: boolean
  /** Wait so many ms before turning upright again. */
  uprightDelay?: number
}

const IOS_DELAY = 100

/** Locks the screen to landscape while `isLandscape`, and to portrait afterwards and on unmount. */
export function useLandscape(isLandscape: boolean, { isViewFull = false, uprightDelay = 0 }: Options = {}) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => {
    if (!isLandscape) return
    const takesBars = isViewFull && os === 'android'
    const standUp = () => {
      lockOrientation('portrait')
      if (takesBars) changeViewFull(false)
    }

    clearTimeout(timer.current)
    if (os === 'android') lockOrientation('landscape')
    else timer.current = setTimeout(() => lockOrientation('landscape-right'), IOS_DELAY)
    if (takesBars) changeViewFull(true)
    return () => {
      clearTimeout(timer.current)
      if (uprightDelay > 0) timer.current = setTimeout(standUp, uprightDelay)
      else standUp()
    }
  }, [isLandscape, isViewFull, uprightDelay])
}
