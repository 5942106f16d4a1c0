import { createSandbox } from '../../sandbox'
import { startApp } from './startApp'

export const sandbox = createSandbox({ now: () => Date.now() })

// The fakes of the pay services report to the server.
global.fetch = async (address, init) => sandbox.fetch(new Request(address, init))
// Expo's check of the bundle would throw at the second launch.
Object.assign(globalThis, { __fbBatchedBridgeConfig: undefined })

// For each test of the files that import this.
beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  localStorage.clear()
  sandbox.reset()
})
afterEach(() => jest.useRealTimers())

export type PayingApp = Awaited<ReturnType<typeof launch>>

/**
 * For tests of payments: starts the app as after a tap on its icon, with the pages that sell something. What the device and
 * the sandbox's servers keep stays.
 */
export async function launch(isIphone = false) {
  // Nothing of the last run goes on. Clearing the timers also sets the clock back.
  const now = Date.now()
  jest.clearAllTimers()
  jest.setSystemTime(now)
  history.replaceState(null, '', isIphone ? '/?os=ios' : '/')
  const modules = startApp(sandbox)
  jest.doMock('@/components/parent-gate', () => ({ useParentGate: () => (onPass: () => void) => onPass() }))
  const { openPayingApp }: typeof import('./payingApp') = require('./payingApp')
  return { ...modules, ...(await openPayingApp()) }
}
