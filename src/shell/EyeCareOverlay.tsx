import { useEffect, useState } from 'react'
import { RestPrompt } from '@/components/rest-prompt'
import { useTouchPause } from '@/core/ports/touchPause'
import { setIsEyecare, useAppDispatch } from '@/core/store'
import { onOrientation } from '@/platform/orientation'
import { startUsageTimer } from './startUsageTimer'

const HALF_HOUR = 1_800_000

/** Shows an eye-rest prompt after each half-hour of use, until it is dismissed. */
export function EyeCareOverlay() {
  const dispatch = useAppDispatch()
  const [isVisible, setIsVisible] = useState(false)
  const [halfHours, setHalfHours] = useState(1)
  const [isLandscape, setIsLandscape] = useState(false)

  const show = (visible: boolean) => {
    setIsVisible(visible)
    dispatch(setIsEyecare(visible))
  }
  // Each dismissal begins a new half-hour.
  useEffect(() => startUsageTimer(HALF_HOUR, () => show(true)), [halfHours])
  useTouchPause(isVisible)
  useEffect(() => onOrientation((orientation) => setIsLandscape(orientation === 'LANDSCAPE')), [])

  const dismiss = () => {
    show(false)
    setHalfHours(halfHours + 1)
  }

  return isVisible && <RestPrompt halfHours={halfHours} isLandscape={isLandscape} onDismiss={dismiss} />
}
