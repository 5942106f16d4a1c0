import Constants from 'expo-constants'
import type { AppStateStatus } from 'react-native'
import type { CrashReport } from '../crashClient'
import type { Orientation } from '../orientation'
import { screenSize } from '../screen'
import { newAlipay, playAlipay } from './alipay'
import { newAppStore, playAppStore } from './appStore'
import { hearBrowserBack } from './browserBack'
import { newCarrier, playCarrier } from './carrier'
import { isDesk } from './desk'
import { newFiles, playFiles } from './files'
import { turnPicture } from './picture'
import { newPush } from './push'
import { playSensors } from './sensors'
import { newUpdate, playUpdate } from './update'
import './mouse'
import { newWeChat, playWeChat } from './weChat'

type Phone = ReturnType<typeof newPhone> & { reset: () => void }

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 }

/** Creates the fake phone. Query params override its defaults: `?os=ios`, `?brand=OPPO&systemVersion=9`. */
function newPhone() {
  const asked = new URLSearchParams(location.search)
  const isIphone = asked.get('os') === 'ios'
  const { width, height } = screenSize()
  const weChat = newWeChat()
  const alipay = newAlipay()
  const appStore = newAppStore()
  const carrier = newCarrier(asked.has('carrier'))
  const files = newFiles()
  const update = newUpdate(asked.get('update'))
  const { takePending, ...push } = newPush(asked.get('push'))

  return {
    os: isIphone ? ('ios' as const) : ('android' as const),
    version: asked.get('version') ?? Constants.expoConfig?.version ?? '',
    brand: asked.get('brand') ?? (isIphone ? 'Apple' : 'Tavrin'),
    model: isIphone ? 'iPhone 15' : 'Tavrin One',
    systemVersion: asked.get('systemVersion') ?? (isIphone ? '17.5' : '14'),
    // The same rule as the app's tablet layout.
    isTablet: width > 400 && width / height > 0.6,
    getUserAgent: async () => navigator.userAgent,
    getIpAddress: async () => '127.0.0.1',
    channel: asked.get('channel') ?? 'official',
    deviceId: asked.get('deviceId') ?? 'browser-phone',
    /** A phone with two SIM cards has a list. */
    imei: '860000000000017' as string | string[],
    /** Empty where the system has no advertising id. */
    oaid: 'browser-oaid',

    /** True until the app hides the splash screen. */
    isSplashUp: true,
    /** Called by `back`, newest first. */
    backListeners: [] as (() => boolean)[],
    hasExited: false,
    /** Navigates to a route. The app supplies the implementation. */
    open: (_route: string, _params: Record<string, unknown> = {}) => {},
    /** Closes every screen but the first. The app supplies the implementation. */
    closeScreens: () => {},
    /** The name of the route on top. */
    topRoute: (): string | undefined => undefined,
    /** Presses Android's back key. */
    back() {
      if (!phone.backListeners.toReversed().some((listener) => listener())) phone.hasExited = true
    },
    stateListeners: new Set<(state: AppStateStatus) => void>(),
    /** An iPhone's app is inactive first. */
    background() {
      if (phone.os === 'ios') tellState('inactive')
      tellState('background')
    },
    foreground: () => tellState('active'),
    orientation: 'PORTRAIT' as Orientation,
    /** Turns the app. The app supplies the implementation. */
    rotate: () => {},
    /** URLs opened outside the app, oldest first. */
    opened: [] as string[],
    /** Undefined while the clipboard can't be used. */
    clipboard: '' as string | undefined,
    /** The duration of each vibration, in ms. */
    vibrations: [] as number[],
    /** The files of the short sounds that were played, the last one at the end. */
    sounds: [] as string[],
    /** Whether the app extends under the system bars. */
    isViewFull: false,
    /** Safe-area insets. `?notch` simulates a phone with a notch and no home button. */
    insets: asked.has('notch') ? { ...NO_INSETS, top: 44, bottom: 34 } : NO_INSETS,
    files,
    update,

    weChat,
    alipay,
    appStore,
    carrier,
    ...push,
    /** The account whose pushes come to this phone. */
    pushAlias: '',
    /** Whether the user lets the app post notifications. */
    notifications: 'granted' as 'granted' | 'denied',
    /** The user's answer to each permission prompt, and the prompts shown so far. */
    permissions: { storage: 'granted', camera: 'granted' } as Record<'storage' | 'camera', 'granted' | 'denied'>,
    askedPermissions: [] as string[],
    /** Every analytics call in its order: `['sensorsTrack', 'homepage_ENTER', { page_name: '根目录页' }]`. */
    events: [] as [call: string, ...given: unknown[]][],
    /** What would have gone to crash reporting. */
    crashReports: [] as (CrashReport & { error: Error; username?: string })[],
    crashUser: undefined as string | undefined,

    /** Fakes of the app host's native modules. Remove one to simulate a host without it. */
    modules: {
      StatusBarManager: { getConstants: () => ({ HEIGHT: phone.insets.top }) },
      SplashScreen: {
        hide: () => {
          phone.isSplashUp = false
        },
      },
      AppChannel: { getAppChannel: async () => phone.channel },
      DeviceId: { getDeviceId: async () => phone.deviceId },
      IMEI: { getImei: async () => phone.imei },
      AdvertisingId: {
        initSDK: async () => {},
        isSupport: async () => phone.oaid !== '',
        getOAID: async () => phone.oaid,
      },
      ZhugeioExt: { init: async () => {}, getModel: async () => phone.model },
      Push: {
        bindAlias: async (alias: string) => {
          phone.pushAlias = alias
        },
        unbindAlias: async () => {
          phone.pushAlias = ''
        },
        takePending,
      },
      Notifications: {
        check: async () => ({ status: phone.notifications }),
        request: async () => ({ status: phone.notifications }),
        openSettings: async () => phone.opened.push('app-settings:'),
      },
      Sensors: playSensors((...call) => phone.events.push(call)),
      WeChat: playWeChat(weChat),
      Alipay: playAlipay(alipay),
      InAppPurchase: playAppStore(appStore),
      CarrierLogin: playCarrier(carrier, onBackKey),
      Files: playFiles(files),
      InstallApk: { install: (path: string) => files.installed.push(path) },
      ScriptUpdate: playUpdate(update),
      ScreenOrientation: { lock: (to: string) => turnTo(to === 'portrait' ? 'PORTRAIT' : 'LANDSCAPE') },
      AppViewFull: {
        changeViewFull: (isFull: boolean) => {
          phone.isViewFull = isFull
        },
      },
      Vibration: { vibrate: (ms: number) => phone.vibrations.push(ms) },
    } as Record<string, object | undefined>,
  }
}

/**
 * The fake phone that the app runs on in the browser. Tests and the console control it: `phone.weChat.nextPay =
 * 'cancelled'`, `phone.oaid = ''`, `phone.modules.IMEI = undefined`.
 */
export const phone: Phone = {
  ...newPhone(),
  /** Restores the initial state. */
  reset: () => Object.assign(phone, newPhone()),
}

export function onBackKey(listener: () => boolean) {
  // Two calls with the same function are two listeners.
  const own = () => listener()
  phone.backListeners.push(own)
  return () => {
    phone.backListeners = phone.backListeners.filter((other) => other !== own)
  }
}

function tellState(state: AppStateStatus) {
  for (const listener of phone.stateListeners) listener(state)
}

function turnTo(orientation: Orientation) {
  turnPicture(orientation === 'LANDSCAPE')
  phone.orientation = orientation
}

declare global {
  interface Window {
    phone: Phone
  }
}
window.phone = phone
if (!isDesk()) hearBrowserBack(() => phone.back())
