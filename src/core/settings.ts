import { servingOrigin } from '@/platform/servingOrigin'

/**
 * Deployment settings: hosts, ids and keys, read from the build's environment. Each default points at the local
 * sandbox, and the default keys work only there. The bundler inlines `process.env.EXPO_PUBLIC_…` textually, so each
 * variable is written out in full.
 */
export type Environment = 'test' | 'dev' | 'staging' | 'product'

export const BUILD_ENV = (process.env.EXPO_PUBLIC_BUILD_ENV || 'product') as Environment

export const isTestBuild = BUILD_ENV === 'dev' || BUILD_ENV === 'test'

/** The environment in force: only a test build follows the one that a tester has chosen. */
export const environmentOf = (chosen: Environment) => (isTestBuild ? chosen : BUILD_ENV)

/** The sandbox serves the app itself. A phone that runs a built-in script reaches it through a forwarded port. */
const sandbox = servingOrigin() ?? 'http://localhost:8100'

const question = process.env.EXPO_PUBLIC_QUESTION_ORIGIN || sandbox
const front = process.env.EXPO_PUBLIC_FRONT_ORIGIN || sandbox
const testApi = process.env.EXPO_PUBLIC_TEST_API_ORIGIN || sandbox
const testFront = process.env.EXPO_PUBLIC_TEST_FRONT_ORIGIN || sandbox

export const settings = {
  sandboxOrigin: sandbox,
  apiOrigins: {
    test: testApi,
    dev: testApi,
    staging: process.env.EXPO_PUBLIC_STAGING_API_ORIGIN || sandbox,
    product: process.env.EXPO_PUBLIC_API_ORIGIN || sandbox,
  },
  questionOrigins: {
    test: process.env.EXPO_PUBLIC_TEST_QUESTION_ORIGIN || sandbox,
    dev: process.env.EXPO_PUBLIC_DEV_QUESTION_ORIGIN || sandbox,
    staging: process.env.EXPO_PUBLIC_STAGING_QUESTION_ORIGIN || sandbox,
    product: question,
  },
  frontOrigins: { test: testFront, dev: testFront, staging: front, product: front },

  gameOrigin: process.env.EXPO_PUBLIC_GAME_ORIGIN || sandbox,

  /** Further sites whose pages the app trusts like its own, separated by commas. */
  moreOwnOrigins: process.env.EXPO_PUBLIC_MORE_OWN_ORIGINS || '',

  /** URL of the script that gives testers an in-page console; empty disables it. */
  pageConsole: process.env.EXPO_PUBLIC_PAGE_CONSOLE || '',

  /** URL of the user survey. */
  questionnairePage: process.env.EXPO_PUBLIC_QUESTIONNAIRE_PAGE || `${sandbox}/questionnaire`,

  /** Pictures, videos and agreements: one host for every environment, without a trailing "/". */
  resourceOrigin: process.env.EXPO_PUBLIC_RESOURCE_ORIGIN || sandbox,
  /** Signs resource URLs. Shared with the resource host. */
  resourceKey: process.env.EXPO_PUBLIC_RESOURCE_KEY || 'sandbox-resource-key-024',

  /** The analytics collectors. They differ, so that a tester sees which one is chosen. */
  collectorOrigins: {
    product: process.env.EXPO_PUBLIC_COLLECTOR_ORIGIN || sandbox,
    test: process.env.EXPO_PUBLIC_TEST_COLLECTOR_ORIGIN || `${sandbox}/test`,
  },
  collectorProjectId: process.env.EXPO_PUBLIC_COLLECTOR_PROJECT_ID || '100000000000000001',
  collectorAppKey: process.env.EXPO_PUBLIC_COLLECTOR_APP_KEY || '0123456789abcdef0123456789abcdef',

  crashReportsDsn: process.env.EXPO_PUBLIC_CRASH_REPORTS_DSN || '',
  /** Keys of the carriers' one-tap login SDK. */
  carrierKeys: {
    ios: process.env.EXPO_PUBLIC_IOS_CARRIER_KEY || 'sandbox-carrier-key-ios',
    android: process.env.EXPO_PUBLIC_ANDROID_CARRIER_KEY || 'sandbox-carrier-key-android',
  },
  weChatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID || 'wx0000000000000000',
  universalLink: process.env.EXPO_PUBLIC_UNIVERSAL_LINK || `${sandbox}/app`,
  serviceMiniProgramId: process.env.EXPO_PUBLIC_MINI_PROGRAM_ID || 'gh_000000000000',
  /** Origin of WeChat's authorisation page, where a friend who is asked to pay authorises our official account. */
  weChatAuthorizeOrigin: process.env.EXPO_PUBLIC_WECHAT_AUTHORIZE_ORIGIN || sandbox,
  officialAccountId: process.env.EXPO_PUBLIC_OFFICIAL_ACCOUNT_ID || 'wx1111111111111111',
  customerServicePhone: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_PHONE || '400-000-0000',
  customerServiceQr: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_QR || `${sandbox}/app/kefuQr.png`,
  serviceWechatId: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_WECHAT_ID || 'tavrin-service',
  serviceEmail: process.env.EXPO_PUBLIC_CUSTOMER_SERVICE_EMAIL || 'service@tavrin.example',
  iosBundleId: process.env.EXPO_PUBLIC_IOS_BUNDLE_ID || 'com.zornelapp',
  appStorePage: process.env.EXPO_PUBLIC_APP_STORE_PAGE || 'itms-apps://localhost/cn/app/id0000000000',
  /** Origin of Tencent's app store. */
  tencentStoreOrigin: process.env.EXPO_PUBLIC_TENCENT_STORE_ORIGIN || sandbox,
  /** Keys of the hot-update service: 24 letters and digits each. */
  hotUpdateKeys: {
    ios: { appKey: process.env.EXPO_PUBLIC_IOS_UPDATE_KEY || 'SandboxUpdateKeyIphone01' },
    android: { appKey: process.env.EXPO_PUBLIC_ANDROID_UPDATE_KEY || 'SandboxUpdateKeyAndroid1' },
  },
} as const
