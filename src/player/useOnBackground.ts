import { useEffectEvent } from 'react'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { onAppState } from '@/platform/appState'

/** Runs when the app goes to the background from this screen: the system may end it there. */
export function useOnBackground(onBackground: () => void) {
  const leave = useEffectEvent(onBackground)
  useFocusedEffect(() => onAppState((state) => state === 'background' && leave()), [])
}
