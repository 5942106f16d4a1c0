import { onAppState } from '@/platform/appState'
import { os } from '@/platform/os'

/** The state that an app enters first when its user leaves it. */
const LEFT = os === 'ios' ? 'inactive' : 'background'

/** Calls `onEnd` after so many ms of use: while the app is away, the time stands still. Gives the function that stops it. */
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
