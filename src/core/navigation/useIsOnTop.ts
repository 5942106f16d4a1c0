import { NavigationContext } from '@react-navigation/native'
import { createContext, useContext } from 'react'

/** Whether the root tab that a component belongs to is the open one. */
export const TabOpen = createContext<() => boolean>(() => true)

/** The same as `useIsOnTop`, whichever root tab is open. */
export function useIsRouteOnTop() {
  const navigation = useContext(NavigationContext)
  return () => navigation?.isFocused() ?? true
}

/**
 * Returns a check for code that runs late, after a timer or a response: is this screen still the top one, and its tab
 * open? A dialog's content lies above all screens, so there it is always true.
 */
export function useIsOnTop() {
  const isRouteOnTop = useIsRouteOnTop()
  const isTabOpen = useContext(TabOpen)
  return () => isRouteOnTop() && isTabOpen()
}
