/*
 * Checks which Android versions count as too old, that the dialog then offers the exit, and that
 * iOS is left out.
 */
import * as system from '@/platform/os'
import { phone } from '@/platform/phone'
import { draw, press, shownText } from '@/testing/onScreen'
import { SystemDialog } from './SystemDialog'

const onStop = jest.fn()

beforeEach(() => {
  jest.useFakeTimers()
  phone.reset()
  onStop.mockClear()
})
// Also puts back the `os` that the iOS test replaces.
afterEach(() => jest.restoreAllMocks())

// '10' would fail if versions were compared as text, and 'Tiramisu' has no number to compare, so
// it counts as supported.
test.each([
  ['6.0', false],
  ['10', false],
  ['', false],
  ['Tiramisu', false],
  ['5.1.1', true],
])('Android "%s" is too old: %s', async (version, isTooOld) => {
  phone.systemVersion = version
  await draw(<SystemDialog isShow onStop={onStop} />)
  expect(onStop.mock.calls).toEqual([[isTooOld]])
  expect(shownText().includes(`您的系统版本：安卓${version}`)).toBe(isTooOld)
})

test('on an unsupported system the only button exits the app', async () => {
  phone.systemVersion = '5.1.1'
  await draw(<SystemDialog isShow onStop={onStop} />)
  await press('退出App')
  expect(phone.hasExited).toBe(true)
})

// The version is one that Android would refuse, so only the platform can keep the dialog away.
test('the dialog never shows on iOS', async () => {
  jest.replaceProperty(system, 'os', 'ios')
  phone.systemVersion = '5.1.1'
  await draw(<SystemDialog isShow onStop={onStop} />)
  expect([onStop.mock.calls, shownText()]).toEqual([[], ''])
})
