/**
 * What a page may call, each with the names of its arguments. A call posts one message to the app: its `type` is the
 * function's name, its fields are the arguments.
 */
export const pageFunctions = {
  navigate: ['route', 'params'],
  back: [],
  reset: ['index', 'routes'],
  redirect: ['name', 'params'],
  webViewLoaded: [],
  refreshToken: ['opr'],
  goLogin: [],
  setTitle: ['title'],
  changeSource: ['label'],
  vibration: ['duration'],

  track: ['label', 'attributes'],
  startTrack: ['label', 'attributes'],
  endTrack: ['label', 'attributes'],
  sensorsTrack: ['label', 'attributes'],
  sensorsTrackStart: ['label', 'attributes'],
  sensorsTrackEnd: ['label', 'attributes'],
  useSensorsEnterPage: ['label', 'params'],
  onEvent: ['eventId', 'label'],
  onEventStart: ['eventId', 'label'],
  onEventEnd: ['eventId', 'label'],
  onEventWithAttributes: ['eventId', 'label', 'attributes'],
  onEventEndWithAttributes: ['eventId', 'label', 'attributes'],

  wxService: [],
  addCustomer: [],
  goWXMiniProgram: ['state'],
  sendLoginRequest: ['state'],
  openWeiXin: ['state'],
  shareImg: ['state', 'obj'],
  goAgreement: [],

  startWechatPay: ['params', 'cb', 'ptype'],
  startAlipay: ['params', 'cb', 'ptype'],
  startApplePay: ['params', 'cb'],
  loadAppIapInfos: ['list', 'plist', 'key'],
  updateInfoAfterPay: [],
  sendRequest: ['state'],
  sendByApp: ['state', 'cb'],
  useWechatpay: ['params', 'precb', 'ptype', 'cb'],
  useAlipay: ['params', 'ptype', 'cb'],
  wechatpay: ['id'],
  alipay: ['id'],
  goAppPay: [],

  changeExposure: ['h'],
  goVideo: ['params'],
  setHeaderShow: ['params'],
  goExpCourse: ['params'],
  goOfficialCourse: ['params'],
  webHasData: ['hasData'],
  changeSafeArea: ['params'],
  changeHeaderStyle: ['params'],
  uploadSuccess: ['fname'],
  uploadErr: [],

  getFromWhere: [],
  changeAppTab: ['state'],
  getClipBoardStr: [],
  setClipBoardStr: ['str'],
  openDialog: ['str'],
  changeAppRedDot: ['state'],
  entryNavigateFn: ['name', 'attributes'],
  changeOrientation: ['params'],
} as const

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

export const PracticeBridgeSet: readonly PageFunction[] = [
  ...(['navigate', 'back', 'vibration', 'setTitle', 'reset', 'refreshToken', 'redirect', 'webViewLoaded'] as const),
  ...legacyEvents,
  ...(['track', 'startTrack', 'endTrack', 'changeSource', 'sendLoginRequest', 'openWeiXin', 'shareImg'] as const),
  ...(['sensorsTrack', 'sensorsTrackStart', 'sensorsTrackEnd'] as const),
]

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
  /** What removes the loading cover: the page's "loaded" message, the document's load event, or either. */
  coverEnds: 'loaded' | 'load' | 'either'
  /** After a failed load, the cover stays until `patience` runs out. */
  coverOutlastsFailure?: boolean
  /** Only the first load has a cover; retries have none. */
  coversOnce?: boolean
  /** Load timeout in ms, after which the failure view replaces the page. */
  patience?: number
}

export const hosts = {
  bridgeWebView: {
    functions: CommerceBridgeSet,
    ignores: ['refreshToken', 'track', 'startTrack', 'endTrack', 'goAppPay', 'changeExposure'],
    replyTo: 'key',
    coverEnds: 'either',
    coverOutlastsFailure: true,
    patience: 7000,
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
    coverEnds: 'load',
  },
  webContent: { functions: withoutSharing, coverEnds: 'load' },
  webContentVideo: {
    functions: PracticeBridgeSet,
    ignores: ['setTitle', 'changeSource', ...legacyEvents],
    coverEnds: 'loaded',
    coversOnce: true,
    // A page that never reports "loaded" must not keep its cover for good.
    patience: 30_000,
  },
  webContentForNotice: {
    functions: without(withoutSharing, 'sendLoginRequest', 'openWeiXin'),
    ignores: legacyEvents,
    coverEnds: 'load',
    coversOnce: true,
  },
  courseAdvView1: {
    functions: [
      ...(['navigate', 'back', 'reset', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
      ...(['track', 'startTrack', 'endTrack', 'wxService', 'goAppPay', 'changeExposure', 'goVideo'] as const),
      'goAgreement',
    ],
    ignores: ['redirect'],
    coverEnds: 'load',
  },
  webContentActivity: {
    functions: [
      ...(['navigate', 'back', 'vibration', 'reset', 'refreshToken', 'redirect', 'webViewLoaded'] as const),
      ...(['track', 'startTrack', 'endTrack', 'wechatpay', 'alipay', 'goLogin'] as const),
    ],
    coverEnds: 'load',
    coversOnce: true,
  },
  webContentPro: {
    functions: [
      ...(['navigate', 'back', 'refreshToken', 'redirect', 'webViewLoaded', 'goLogin'] as const),
      ...(['track', 'startTrack', 'endTrack', 'goWXMiniProgram', 'useWechatpay', 'useAlipay'] as const),
      ...(['sendRequest', 'sendByApp'] as const),
    ],
    replyTo: 'params.key',
    coverEnds: 'load',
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
    coverEnds: 'loaded',
  },
  wrongRankList: {
    functions: PracticeBridgeSet,
    ignores: [
      ...(['vibration', 'setTitle', 'refreshToken', 'track', 'startTrack', 'endTrack', 'changeSource'] as const),
      ...(['sendLoginRequest', 'openWeiXin', 'shareImg'] as const),
      ...legacyEvents,
    ],
    coverEnds: 'loaded',
  },
} satisfies Record<string, Host>

export type HostName = keyof typeof hosts
export const hostOf = (name: HostName): Host => hosts[name]

export const typeOf = (name: PageFunction) => messageTypes[name] ?? name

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
