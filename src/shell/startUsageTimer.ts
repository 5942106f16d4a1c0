import { onAppState } from '@/platform/appState'
import { os } from '@/platform/os'

/** The first app state after the user leaves the app. */
const LEFT = os === 'ios' ? 'inactive' : 'background'

/** Calls `onEnd` after `duration` ms of foreground time. Returns a function that cancels the timer. */
export function startUsageTimer(duration: number, onEnd: () => void) {
  let remaining = duration
  let startedAt = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  const run = () => {
    startedAt = performance.now()
    timer = setTimeout(() => {
      stopListening()
      onEnd()
    }, remaining)
  }
  const pause = () => {
    clearTimeout(timer)
    timer = undefined
    remaining -= performance.now() - startedAt
  }
  const stopListening = onAppState((state) => {
    if (state === 'active' && !timer) run()
    else if (state === LEFT && timer) pause()
  })

  run()
  return () => {
    clearTimeout(timer)
    stopListening()
  }
}
