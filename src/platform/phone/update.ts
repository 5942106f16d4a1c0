import { DeviceEventEmitter } from 'react-native'
import type { ScriptPackage, ScriptUpdate } from '../scriptUpdate'

const SIZE = 3_145_728
const STEPS = 10

/**
 * State of the fake hot-update service. `?update` offers an update; `?update={"slient":1}` also sets its `metaInfo`.
 */
export const newUpdate = (note: string | null) => ({
  /** The result of a check: `{ metaInfo: '{}' }` offers an update, `{ metaInfo: '{"slient":1}' }` a silent one. */
  offer: (note === null ? { upToDate: true } : { metaInfo: note || '{}' }) as ScriptPackage | 'no network',
  isFirstTime: false,
  isRolledBack: false,
  /** The next download breaks off half-way. */
  willBreakOff: false,
  downloadTime: 2000,
  /** The app's calls to the service, with their arguments. */
  calls: [] as [name: string, given?: unknown][],
})

/** A fake of the hot-update service, driven by the given state. */
export function playUpdate(update: ReturnType<typeof newUpdate>): ScriptUpdate {
  const taken = (name: string) => (given?: unknown) => {
    update.calls.push([name, given])
  }
  return {
    get isFirstTime() {
      return update.isFirstTime
    },
    get isRolledBack() {
      return update.isRolledBack
    },
    async check(appKey) {
      update.calls.push(['check', appKey])
      if (update.offer === 'no network') throw new Error('no network')
      return update.offer
    },
    async download(given) {
      update.calls.push(['download', given])
      for (let step = 1; step <= STEPS; step++) {
        await new Promise((done) => setTimeout(done, update.downloadTime / STEPS))
        DeviceEventEmitter.emit('onScriptUpdateProgress', { received: (SIZE * step) / STEPS, total: SIZE })
        if (update.willBreakOff && step > STEPS / 2) {
          update.willBreakOff = false
          throw new Error('the connection broke off')
        }
      }
      return 'sandbox-hash'
    },
    switchNow: taken('switchNow'),
    switchLater: taken('switchLater'),
    markSuccess: taken('markSuccess'),
  }
}
