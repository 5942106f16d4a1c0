import { NavigationContext } from '@react-navigation/native'
import { createContext, useContext } from 'react'

type Tab = {
  isOpen: () => boolean
  /** Calls the listener whenever the user comes back to the tab. The returned function ends that. */
  onReturn: (listener: () => void) => () => void
}

/** The root tab that a component belongs to. Anything else counts as an open one. */
export const TabOpen = createContext<Tab>({ isOpen: () => true, onReturn: () => () => {} })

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
  const tab = useContext(TabOpen)
  return () => isRouteOnTop() && tab.isOpen()
}
