import { getPageChName, navigationRef } from '@/core/navigation'
import { BUILD_ENV, settings } from '@/core/settings'
import { loadOr } from '@/core/storage'
import { store, type UserState } from '@/core/store'
import { type AnalyticsUserId, identifyUser } from '@/core/user/userLoader'
import { getChannel } from '@/platform/channel'
import { sensors } from '@/platform/sensors'
import { identify } from './events'

type Properties = Record<string, unknown>

const addressAt = (origin: string) =>
  `${origin}/sa1?appid=${settings.collectorProjectId}&appkey=${settings.collectorAppKey}`

/** Collector URLs. Builds other than "product" can override theirs with the storage key `sensorsUrl`. */
export const collectors = {
  product: addressAt(settings.collectorOrigins.product),
  test: addressAt(settings.collectorOrigins.test),
}

const ENVIRONMENTS: Partial<Record<string, string>> = { test: '测试', dev: '测试', product: '正式' }

/** What analytics calls this build: `env` of "APP_COMEIN". */
export const environmentName = () => ENVIRONMENTS[BUILD_ENV] ?? '预发布'

/** Initialises the SDK. Call once per launch, after the user's consent. Never rejects. */
export async function sensorsInit() {
  const isProduct = BUILD_ENV === 'product'
  const address = isProduct ? collectors.product : await loadOr('sensorsUrl', collectors.test)
  sensors('init', { address, isLogging: !isProduct, automatic: ['appStart', 'appEnd'] })
  return true
}

/** Calls `send` with the build's distribution channel; skipped if the lookup fails. */
const withChannel = (send: (channel: string) => void) => getChannel().then(send, () => {})

export const sensorsAppInstall = () =>
  withChannel((DownloadChannel) => sensors('install', '$AppInstall', { DownloadChannel }))

/** Adds the page name to a copy, because callers may reuse their properties. */
function withPageName(properties: Properties) {
  const event = { ...properties }
  const pageName = event.page_name || getPageChName(navigationRef.current?.getCurrentRoute()?.name)
  if (pageName) event.page_name = pageName
  return event
}

export function sensorsTrack(name: string, properties: Properties = {}) {
  sensors('track', name, withPageName(properties))
}
/** Starts the clock of a timed event. */
export function sensorsTrackStart(name: string) {
  sensors('startTimer', name)
}
export function sensorsTrackEnd(name: string, properties: Properties = {}) {
  sensors('endTimer', name, withPageName(properties))
}
/** @public */
export function sensorsIdentify(userId: AnalyticsUserId) {
  sensors('login', userId)
}

type SensorsSuperProperties = {
  is_login: string
  vip_type: string
  term: number
  grade: number
  textbook_version: string
}

const learnerOf = ({ isLogin, isVip, vipName, userInfo: { term, publisher } }: UserState): SensorsSuperProperties => ({
  is_login: isLogin ? '已登录' : '未登录',
  vip_type: isVip ? vipName : '非会员',
  term,
  grade: Math.ceil(term / 2),
  textbook_version: publisher === 1 ? '北师' : '人教',
})

/** Sets the user properties that are attached to every later event. @public */
export function sensorsSetEvebtParams(extra: Properties = {}) {
  sensors('setSuperProperties', { ...learnerOf(store.getState().user), ...extra })
}

/** @public */
export function profileSet(extra: Properties = {}) {
  const { user } = store.getState()
  return withChannel((channel) =>
    sensors('setProfile', {
      env: environmentName(),
      role: user.userInfo.role === 0 ? '学生' : '家长',
      hot_update_version: user.updateVersion || '0.0.0',
      ...learnerOf(user),
      stars: user.userStars,
      channel,
      course_pack_num: user.course_pack_num,
      ...extra,
    }),
  )
}

identifyUser.is((userId, facts) => {
  identify(userId, facts)
  sensorsIdentify(userId)
  sensorsSetEvebtParams({})
  profileSet({})
})
