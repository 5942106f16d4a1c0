import { useEffect, useState } from 'react'
import { RestPrompt } from '@/components/rest-prompt'
import { useTouchPause } from '@/core/ports/touchPause'
import { setIsEyecare, useAppDispatch } from '@/core/store'
import { onReturnAfter } from '@/core/utils/onReturnAfter'
import { useOrientation } from '@/platform/orientation'
import { startUsageTimer } from './startUsageTimer'

const HALF_HOUR = 1_800_000

/** Eyes that have been off the app for so long have rested. */
const REST = 4 * HALF_HOUR

/** Shows an eye-rest prompt after each half-hour of use, until it is dismissed. A long break starts the count anew. */
export function EyeCareOverlay() {
  const dispatch = useAppDispatch()
  const [isVisible, setIsVisible] = useState(false)
  /** The half-hour that is being counted, from 1. Each new object starts it from its beginning. */
  const [current, setCurrent] = useState({ halfHour: 1 })
  const { isLandscape } = useOrientation()

  const show = (visible: boolean) => {
    setIsVisible(visible)
    dispatch(setIsEyecare(visible))
  }
  const begin = (halfHour: number) => {
    show(false)
    setCurrent({ halfHour })
  }
  useEffect(() => startUsageTimer(HALF_HOUR, () => show(true)), [current])
  useEffect(() => onReturnAfter(REST, () => begin(1)), [])
  useTouchPause(isVisible)

  const { halfHour } = current
  return (
    isVisible && <RestPrompt halfHours={halfHour} isLandscape={isLandscape} onDismiss={() => begin(halfHour + 1)} />
  )
}
