import { useEffectEvent } from 'react'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'

/** Runs with the newest values when the screen loses focus, or the component unmounts while it has it. */
export function useOnBlur(onBlur: () => void) {
  const blur = useEffectEvent(onBlur)
  useFocusedEffect(() => () => blur(), [])
}
