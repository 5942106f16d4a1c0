import { useEffect, useEffectEvent } from 'react'
import { selectIsEyecare, useAppSelector } from '@/core/store'

/** Pauses when the eye-care rest begins, and whatever starts playing during it. Nothing resumes afterwards. */
export function useEyeCarePause(isPlaying: boolean, onPause: () => void) {
  const isResting = useAppSelector(selectIsEyecare)
  const pause = useEffectEvent(onPause)
  useEffect(() => {
    if (isResting) pause()
  }, [isResting, isPlaying])
}
