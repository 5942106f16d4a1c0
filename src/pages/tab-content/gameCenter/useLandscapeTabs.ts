import { useEffect } from 'react'
import { useLandscape } from '@/components/hooks/useLandscape'
import { changeWaH } from '@/core/ports/appTab'

/** Turns the screen to landscape and lays the root tabs out for it. */
export function useLandscapeTabs(isLandscape: boolean) {
  useEffect(() => {
    if (!isLandscape) return
    changeWaH(1)
    return () => void changeWaH(0)
  }, [isLandscape])
  useLandscape(isLandscape, { isViewFull: true, uprightDelay: 100 })
}
