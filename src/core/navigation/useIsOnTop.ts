import { NavigationContext } from '@react-navigation/native'
import { createContext, useContext, useSyncExternalStore } from 'react'

type Tab = {
  isOpen: () => boolean
  /** Calls the listener whenever the user comes back to the tab. The returned function ends that. */
  onReturn: (listener: () => void) => () => void
}

/** The root tab that a component belongs to. Anything else counts as an open one. */
export const TabOpen = createContext<Tab>({ isOpen: () => true, onReturn: () => () => {} })

/** The same for what has to render again when another tab opens. */
export const TabInView = createContext(true)

/**
 * Whether the enclosing screen is on top, and its tab open: renders again when that changes. Always true in an overlay,
 * which is outside the navigator.
 */
export function useIsInView() {
  const navigation = useContext(NavigationContext)
  const isTabOpen = useContext(TabInView)
  const isRouteOnTop = useSyncExternalStore(
    (changed) => {
      const removals = [navigation?.addListener('focus', changed), navigation?.addListener('blur', changed)]
      return () => {
        for (const remove of removals) remove?.()
      }
    },
    () => navigation?.isFocused() ?? true,
  )
  return isRouteOnTop && isTabOpen
}

/** The same as `useIsOnTop`, whichever root tab is open. */
export function useIsRouteOnTop() {
  const navigation = useContext(NavigationContext)
  return () => navigation?.isFocused() ?? true
}

/**
 * Returns a check for code that runs late, after a timer or a response: is this screen still the top one, and its tab
 * open? In a dialog's content it is always true, also while another screen or tab covers the dialog's own and hides it.
 */
export function useIsOnTop() {
  const isRouteOnTop = useIsRouteOnTop()
  const tab = useContext(TabOpen)
  return () => isRouteOnTop() && tab.isOpen()
}
