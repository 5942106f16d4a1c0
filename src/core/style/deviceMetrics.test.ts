/**
 * Checks the fallback for a reported height of 0, and that only Android subtracts the status bar.
 */
type Screen = typeof import('@/platform/screen')

afterEach(() => jest.restoreAllMocks())

test.each([
  ['android', 24, 24],
  ['android', 0, 25],
  ['ios', 24, 0],
])('on %s, whose module reports %d, the status bar takes %d off the height', (os, told, taken) => {
  // The metrics are computed on import, so each case needs fresh modules, patched before
  // `deviceMetrics` is required.
  jest.isolateModules(() => {
    const { phone } = require('@/platform/phone')
    phone.os = os
    phone.modules.StatusBarManager = { getConstants: () => ({ HEIGHT: told }) }
    jest.replaceProperty(require('@/platform/screen') as Screen, 'statusBarHeight', 25)
    const { DEVICE_HEIGHT, DEVICE_REAL_HEIGHT, STATUS_BAR_HEIGHT } = require('./deviceMetrics')
    expect(STATUS_BAR_HEIGHT).toBe(told || 25)
    expect(DEVICE_REAL_HEIGHT - DEVICE_HEIGHT).toBe(taken)
  })
})
