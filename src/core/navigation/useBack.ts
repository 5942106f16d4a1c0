import { back } from './service'
import { useIsOnTop } from './useIsOnTop'

/** `back` for the buttons of one screen: the second of two quick taps would leave the screen below as well. */
export function useBack() {
  const isOnTop = useIsOnTop()
  return () => {
    if (isOnTop()) back()
  }
}
