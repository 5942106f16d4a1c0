import { isTestBuild } from '@/core/settings'

export type Rules = {
  /** Dropped unless the sending page is on top: it navigates, pays or opens something over the screen. */
  fromTop?: boolean
  /** Acts in the next turn, after the messages that came with it. */
  isDeferred?: boolean
  /** Only the app's own pages may send it. */
  isOurs?: boolean
}

type Call = Rules & { fields: readonly string[] }

const anytime = (...fields: string[]): Call => ({ fields })
const fromTop = (...fields: string[]): Call => ({ fields, fromTop: true })
const nextFromTop = (...fields: string[]): Call => ({ fields, fromTop: true, isDeferred: true })
const ours = (...fields: string[]): Call => ({ fields, isOurs: true })
const oursFromTop = (...fields: string[]): Call => ({ fields, isOurs: true, fromTop: true })

/**
 * What a page may call, with the names of its arguments and the rules of its message. A call posts one message to the
 * app: its `type` is the function's name, its fields are the arguments.
 */
export const pageFunctions = {
  navigate: fromTop('route', 'params'),
  back: nextFromTop(),
  reset: nextFromTop('index', 'routes'),
  redirect: fromTop('name', 'params'),
  webViewLoaded: anytime(),
  refreshToken: anytime('opr'),
  goLogin: fromTop(),
  setTitle: anytime('title'),
  changeSource: anytime('label'),
  vibration: fromTop('duration'),

  track: anytime('label', 'attributes'),
  startTrack: anytime('label', 'attributes'),
  endTrack: anytime('label', 'attributes'),
  sensorsTrack: anytime('label', 'attributes'),
  sensorsTrackStart: anytime('label', 'attributes'),
  sensorsTrackEnd: anytime('label', 'attributes'),
  useSensorsEnterPage: anytime('label', 'params'),
  onEvent: anytime('eventId', 'label'),
  onEventStart: anytime('eventId', 'label'),
  onEventEnd: anytime('eventId', 'label'),
  onEventWithAttributes: anytime('eventId', 'label', 'attributes'),
  onEventEndWithAttributes: anytime('eventId', 'label', 'attributes'),

  wxService: fromTop(),
  addCustomer: fromTop(),
  goWXMiniProgram: fromTop('state'),
  sendLoginRequest: fromTop('state'),
  openWeiXin: fromTop('state'),
  shareImg: fromTop('state', 'obj'),
  goAgreement: fromTop(),

  startWechatPay: oursFromTop('params', 'cb', 'ptype'),
  startAlipay: oursFromTop('params', 'cb', 'ptype'),
  startApplePay: oursFromTop('params', 'cb'),
  loadAppIapInfos: anytime('list', 'plist', 'key'),
  updateInfoAfterPay: anytime(),
  sendRequest: ours('state'),
  sendByApp: ours('state', 'cb'),
  useWechatpay: oursFromTop('params', 'precb', 'ptype', 'cb'),
  useAlipay: oursFromTop('params', 'ptype', 'cb'),
  wechatpay: oursFromTop('id'),
  alipay: oursFromTop('id'),
  goAppPay: fromTop(),

  changeExposure: anytime('h'),
  // Plays whatever address it names.
  goVideo: oursFromTop('params'),
  setHeaderShow: anytime('params'),
  goExpCourse: fromTop('params'),
  goOfficialCourse: fromTop('params'),
  webHasData: anytime('hasData'),
  changeSafeArea: anytime('params'),
  changeHeaderStyle: anytime('params'),
  uploadSuccess: anytime('fname'),
  uploadErr: anytime(),

  getFromWhere: anytime(),
  changeAppTab: ours('state'),
  getClipBoardStr: ours(),
  setClipBoardStr: ours('str'),
  openDialog: oursFromTop('str'),
  changeAppRedDot: ours('state'),
  entryNavigateFn: fromTop('name', 'attributes'),
  changeOrientation: anytime('params'),
}

export type PageFunction = keyof typeof pageFunctions

/** Messages whose type is not their function's name. */
const messageTypes: Partial<Record<PageFunction, string>> = { webViewLoaded: 'loaded', sendByApp: 'sendRequest' }

/** Script expression for the `window` property under which a function stores its callback for the app's reply. */
export const callbackNames: Partial<Record<PageFunction, string>> = {
  sendByApp: 'state.params.key',
  useWechatpay: '"zuvoWechatPayCb"',
  useAlipay: '"zuvoAliPayCb"',
}

const without = (set: readonly PageFunction[], ...left: PageFunction[]) => set.filter((name) => !left.includes(name))

const legacyEvents = [
  'onEventStart',
  'onEventEnd',
  'onEvent',
  'onEventWithAttributes',
  'onEventEndWithAttributes',
] as const

/** @public */
export const PracticeBridgeSet: readonly PageFunction[] = [
  ...(['navigate', 'back', 'vibration', 'setTitle', 'reset', 'refreshToken', 'redirect', 'webViewLoaded'] as const),
  ...legacyEvents,
  ...(['track', 'startTrack', 'endTrack', 'changeSource', 'sendLoginRequest', 'openWeiXin', 'shareImg'] as const),
  ...(['sensorsTrack', 'sensorsTrackStart', 'sensorsTrackEnd'] as const),
]

/** @public */
export const CommerceBridgeSet: readonly PageFunction[] = [
  ...(['navigate', 'back', 'reset', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
  ...(['track', 'startTrack', 'endTrack', 'wxService', 'goAppPay', 'changeExposure', 'goAgreement'] as const),
  ...(['startWechatPay', 'startAlipay', 'startApplePay', 'loadAppIapInfos', 'sendRequest', 'sendByApp'] as const),
  ...(['goWXMiniProgram', 'sensorsTrack', 'useSensorsEnterPage', 'updateInfoAfterPay'] as const),
]

const withoutSharing = without(PracticeBridgeSet, 'shareImg', 'sensorsTrack', 'sensorsTrackStart', 'sensorsTrackEnd')

type Host = {
  /** The bridge functions that this host defines in its pages, in order. */
  functions: readonly PageFunction[]
  /** Functions that are defined, but whose messages are ignored. */
  ignores?: readonly PageFunction[]
  /**
   * The field that names a relayed request's callback. `key` replies are encoded on demand, `params.key` ones always.
   */
  replyTo?: 'key' | 'params.key'
  /** Rules that differ on this host, by message type. */
  rules?: Record<string, Rules>
}

/** Testers may try payments from any page. */
const testerRules: Record<string, Rules> = { useWechatpay: { fromTop: true }, useAlipay: { fromTop: true } }

export const hosts = {
  bridgeWebView: {
    functions: CommerceBridgeSet,
    ignores: ['refreshToken', 'track', 'startTrack', 'endTrack', 'goAppPay', 'changeExposure'],
    replyTo: 'key',
  },
  courseAdvView: {
    functions: without(
      CommerceBridgeSet,
      'startApplePay',
      'loadAppIapInfos',
      'sendByApp',
      'useSensorsEnterPage',
      'updateInfoAfterPay',
    ),
    ignores: ['goAppPay', 'changeExposure'],
    replyTo: 'key',
  },
  webContent: { functions: withoutSharing },
  webContentVideo: {
    functions: PracticeBridgeSet,
    ignores: ['setTitle', 'changeSource', ...legacyEvents],
  },
  webContentForNotice: {
    functions: without(withoutSharing, 'sendLoginRequest', 'openWeiXin'),
    ignores: legacyEvents,
  },
  courseAdvView1: {
    functions: [
      ...(['navigate', 'back', 'reset', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
      ...(['track', 'startTrack', 'endTrack', 'wxService', 'goAppPay', 'changeExposure', 'goVideo'] as const),
      'goAgreement',
    ],
    ignores: ['redirect'],
  },
  webContentActivity: {
    functions: [
      ...(['navigate', 'back', 'vibration', 'reset', 'refreshToken', 'redirect', 'webViewLoaded'] as const),
      ...(['track', 'startTrack', 'endTrack', 'wechatpay', 'alipay', 'goLogin'] as const),
    ],
  },
  webContentPro: {
    functions: [
      ...(['navigate', 'back', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
      ...(['track', 'startTrack', 'endTrack', 'goWXMiniProgram', 'useWechatpay', 'useAlipay'] as const),
      ...(['sendRequest', 'sendByApp'] as const),
    ],
    replyTo: 'params.key',
    rules: isTestBuild ? testerRules : undefined,
  },
  coursePackList: {
    functions: [
      ...(['navigate', 'back', 'reset', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
      ...(['track', 'startTrack', 'endTrack', 'sensorsTrack', 'sensorsTrackStart', 'sensorsTrackEnd'] as const),
      ...(['wxService', 'goAppPay', 'goVideo', 'goAgreement', 'addCustomer', 'setHeaderShow', 'sendByApp'] as const),
      ...(['goExpCourse', 'goOfficialCourse', 'webHasData', 'changeSafeArea', 'changeHeaderStyle'] as const),
    ],
    ignores: ['redirect', 'wxService', 'goAppPay', 'goVideo', 'webHasData'],
    replyTo: 'params.key',
  },
  wrongRankList: {
    functions: PracticeBridgeSet,
    ignores: [
      ...(['vibration', 'setTitle', 'refreshToken', 'track', 'startTrack', 'endTrack', 'changeSource'] as const),
      ...(['sendLoginRequest', 'openWeiXin', 'shareImg'] as const),
      ...legacyEvents,
    ],
  },
} satisfies Record<string, Host>

export type HostName = keyof typeof hosts
export const hostOf = (name: HostName): Host => hosts[name]

export const typeOf = (name: PageFunction): string => messageTypes[name] ?? name

const rulesByType = new Map<string, Rules>(
  Object.entries(pageFunctions).map(([name, rules]) => [typeOf(name as PageFunction), rules]),
)
export const rulesOf = (type: string, host?: HostName): Rules =>
  (host && hostOf(host).rules?.[type]) ?? rulesByType.get(type) ?? {}

/** Whether a host handles messages of this type. All others are ignored. */
export function handles(name: HostName, type: string) {
  const { functions, ignores = [] } = hostOf(name)
  return without(functions, ...ignores).some((one) => typeOf(one) === type)
}

/** The bridge functions of the hosted game, which also has a command protocol of its own. */
export const gameFunctions: readonly PageFunction[] = [
  ...(['navigate', 'back', 'redirect', 'webViewLoaded', 'track', 'startTrack', 'endTrack'] as const),
  ...(['sendRequest', 'getFromWhere', 'changeAppTab', 'getClipBoardStr', 'setClipBoardStr', 'openDialog'] as const),
  ...(['changeAppRedDot', 'entryNavigateFn', 'sensorsTrack', 'changeOrientation'] as const),
]
