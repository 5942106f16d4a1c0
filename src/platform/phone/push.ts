import { DeviceEventEmitter } from 'react-native'
import type { PushPayload } from '../push'

/** A fake of the push service. `?push=taskCenter` simulates a launch from a notification with that `page`. */
export function newPush(page: string | null) {
  let pending = page === null ? null : ({ page } as PushPayload)
  return {
    /** Simulates a tap on a notification. If the app isn't listening yet, the payload is kept for `takePending`. */
    push(payload: PushPayload) {
      if (DeviceEventEmitter.listenerCount('onPushTap')) DeviceEventEmitter.emit('onPushTap', payload)
      else pending = payload
    },
    /** Simulates a notification that arrives without being tapped. */
    pushArrives: (payload: PushPayload = {}) => DeviceEventEmitter.emit('onPushArrival', payload),
    async takePending() {
      const taken = pending
      pending = null
      return taken
    },
  }
}
