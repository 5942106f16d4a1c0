// Checks that the status bar is taken off the height on Android only, though its own height reads
// 24 on both systems.
test.each([
  ['android', 24],
  ['ios', 0],
])('on %s the status bar takes %d off the height', (os, taken) => {
  jest.isolateModules(() => {
    // Required inside the isolated registry, so that the metrics load against this instance,
    // already set up.
    const { phone } = require('@/platform/phone')
    phone.os = os
    phone.modules.StatusBarManager = { getConstants: () => ({ HEIGHT: 24 }) }
    const { DEVICE_HEIGHT, DEVICE_REAL_HEIGHT, STATUS_BAR_HEIGHT } = require('./deviceMetrics')
    expect(STATUS_BAR_HEIGHT).toBe(24)
    expect(DEVICE_REAL_HEIGHT - DEVICE_HEIGHT).toBe(taken)
  })
})
