import { onAppState } from '@/platform/appState'
import { isRecent } from './isRecent'

/** Calls `onReturn` when the user comes back to the app after at least `duration` ms. Returns a function that ends it. */
export function onReturnAfter(duration: number, onReturn: () => void) {
  let leftAt: number | undefined
  return onAppState((state) => {
    if (state !== 'active') {
      leftAt ??= Date.now()
      return
    }
    const wasLong = leftAt !== undefined && !isRecent(leftAt, duration)
    leftAt = undefined
    if (wasLong) onReturn()
  })
}
