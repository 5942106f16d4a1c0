import * as Clipboard from 'expo-clipboard'
import * as ExpoOrientation from 'expo-screen-orientation'
import { NativeModules, TurboModuleRegistry } from 'react-native'
import { writeClipboard } from './clipboard'
import { lockOrientation } from './orientation'
import { servingOrigin } from './servingOrigin'
import { onUncaughtError } from './uncaughtErrors'

jest.mock('expo-screen-orientation', () => ({
  lockAsync: jest.fn(async () => {}),
  OrientationLock: { LANDSCAPE: 'landscape', PORTRAIT_UP: 'upright' },
}))

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }))

test('a text counts as copied only if the clipboard took it', async () => {
  expect(await writeClipboard('TV10002002')).toBe(true)
  jest.mocked(Clipboard.setStringAsync).mockRejectedValueOnce(new Error('locked'))
  expect(await writeClipboard('TV10002002')).toBe(false)
})

test.each([
  ['http://192.168.1.5:8100/index.bundle?platform=android&dev=true', 'http://192.168.1.5:8100'],
  ['assets://index.android.bundle', undefined],
  ['file:///var/containers/Tavrin.app/main.jsbundle', undefined],
  [null, undefined],
])('a script from %s was served by %s', (scriptURL, origin) => {
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValueOnce({ getConstants: () => ({ scriptURL }) })
  expect(servingOrigin()).toBe(origin)
})

test('in development an uncaught error is reported, and still reaches the red box', () => {
  const [report, redBox] = [jest.fn(), jest.fn()]
  ErrorUtils.setGlobalHandler(redBox)
  onUncaughtError(report)
  ErrorUtils.getGlobalHandler()('thrown text', true)
  expect(report).toHaveBeenCalledWith(new Error('thrown text'), true)
  expect(redBox).toHaveBeenCalledWith('thrown text', true)
})

test('the screen turns through Expo only where the app host has no module for it', () => {
  lockOrientation('landscape')
  const lock = jest.fn()
  Object.assign(NativeModules, { ScreenOrientation: { lock } })
  lockOrientation('portrait')
  expect(jest.mocked(ExpoOrientation.lockAsync).mock.calls).toEqual([['landscape']])
  expect(lock.mock.calls).toEqual([['portrait']])
})
