import * as Sentry from '@sentry/react-native'
import * as Clipboard from 'expo-clipboard'
import { addNetworkStateListener, type NetworkState, NetworkStateType } from 'expo-network'
import * as ExpoOrientation from 'expo-screen-orientation'
import * as LaunchScreen from 'expo-splash-screen'
import { DeviceEventEmitter, NativeModules, Platform, TurboModuleRegistry } from 'react-native'
import { onBackKey } from './backKey'
import { writeClipboard } from './clipboard'
import { startCrashClient } from './crashClient'
import { launch } from './launch'
import { onNetworkReturn } from './network'
import { lockOrientation } from './orientation'
import { servingOrigin } from './servingOrigin'
import { hideSplash } from './splash'
import { onUncaughtError } from './uncaughtErrors'

jest.mock('expo-screen-orientation', () => ({
  lockAsync: jest.fn(async () => {}),
  OrientationLock: { LANDSCAPE: 'landscape', PORTRAIT_UP: 'upright' },
}))

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }))

jest.mock('expo-network', () => ({
  NetworkStateType: { NONE: 'NONE', WIFI: 'WIFI', CELLULAR: 'CELLULAR' },
  addNetworkStateListener: jest.fn(),
}))

jest.mock('expo-splash-screen', () => ({ preventAutoHideAsync: jest.fn(), hide: jest.fn() }))

test('the launch picture stays until the app hides it, whoever has shown it', () => {
  const [hold, hide, hideOfHost] = [
    jest.mocked(LaunchScreen.preventAutoHideAsync),
    jest.mocked(LaunchScreen.hide),
    jest.fn(),
  ]
  launch(() => () => null)
  expect([hold, hide].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  hideSplash()
  Object.assign(NativeModules, { SplashScreen: { hide: hideOfHost } })
  hideSplash()
  expect([hide, hideOfHost].map(({ mock }) => mock.calls.length)).toEqual([2, 1])
})

test('the crash client reports no sessions: the first would go out before the user has agreed to anything', () => {
  const init = jest.spyOn(Sentry, 'init')
  startCrashClient({ dsn: 'https://key@crashes.example/1', environment: 'test' })
  expect(init).toHaveBeenCalledWith(expect.objectContaining({ enableAutoSessionTracking: false }))
})

test('only a connection that was away, or another one, is a return to the network', () => {
  const { NONE, WIFI, CELLULAR } = NetworkStateType
  const returned = jest.fn()
  onNetworkReturn(returned)
  const tell = jest.mocked(addNetworkStateListener).mock.calls[0]?.[0] as (state: NetworkState) => void
  const returnsAfter = [WIFI, WIFI, WIFI, NONE, WIFI, WIFI, CELLULAR].map((type) => {
    tell({ type, isConnected: type !== NONE })
    return returned.mock.calls.length
  })
  expect(returnsAfter).toEqual([1, 1, 1, 1, 2, 2, 3])
})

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

test('of two listeners that are the same function, one goes on hearing Android’s back key after the other has gone', () => {
  const dialogs = jest.fn(() => true)
  const stops = [onBackKey(dialogs), onBackKey(dialogs)]
  const press = () => DeviceEventEmitter.emit('hardwareBackPress')
  press()
  stops[1]?.()
  press()
  expect(dialogs).toHaveBeenCalledTimes(Platform.OS === 'android' ? 2 : 0)
  stops[0]?.()
})

test('the screen turns through Expo only where the app host has no module for it', () => {
  lockOrientation('landscape')
  const lock = jest.fn()
  Object.assign(NativeModules, { ScreenOrientation: { lock } })
  lockOrientation('portrait')
  expect(jest.mocked(ExpoOrientation.lockAsync).mock.calls).toEqual([['landscape']])
  expect(lock.mock.calls).toEqual([['portrait']])
})
