import { DeviceEventEmitter } from 'react-native'
import type { PushPayload } from '../push'

/** The push service. `?push=taskCenter` opens the app through a notification that leads to that `page`. */
export function newPush(page: string | null) {
  let pending = page === null ? null : ({ page } as PushPayload)
  return {
    /** The user taps a notification. Before the app listens, it waits until the app asks. */
    push(payload: PushPayload) {
      if (DeviceEventEmitter.listenerCount('onPushTap')) DeviceEventEmitter.emit('onPushTap', payload)
      else pending = payload
    },
    /** A notification comes, and nobody taps it. */
    pushArrives: (payload: PushPayload = {}) => DeviceEventEmitter.emit('onPushArrival', payload),
    async takePending() {
      const taken = pending
      pending = null
      return taken
    },
  }
}
