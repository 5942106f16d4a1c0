import { delay } from 'es-toolkit/promise/delay'
import {
  courseCatalogueApi,
  courseEntranceApi,
  getNewWrongHigh,
  getRecommendVideos,
  homeApi,
  type OrNone,
  type RankEntrance,
  signInApi,
  taskApi,
  type VipActivityInfo,
  videoApi,
  vipActivityApi,
} from '@/core/api'
import { bookOf, gradePosition, termPosition } from '@/core/learning/useBook'
import { whenIdle } from '@/core/navigation/whenIdle'
import { reportMistake } from '@/core/session/failures'
import { currentSession, isCurrent } from '@/core/session/secrets'
import { setCoursePackNum, setHomeRequested, setPyVideoUpdate, store, type UserInfo } from '@/core/store'
import { createDailyTasks } from '@/core/user/createDailyTasks'
import { refreshStars } from '@/core/user/stars'
import { listOf, numberOf } from '@/core/utils/safe'
import { deviceInfoApp } from '@/platform/device'
import { os } from '@/platform/os'
import { preloadPicture } from '@/platform/pictures'
import { homeState, resetHome, updateHome } from './data'
import {
  bannersFor,
  dayText,
  giftOfToday,
  mostWatched,
  playable,
  shortcutsFor,
  tilesOf,
  welfareOf,
  withFirstLesson,
} from './rules'
import { trialCourseOf, trialDeadline } from './sections/trialCourse/rules'

let lastSent = 0
/** By request name, the number of the newest request whose response was applied. */
const applied = new Map<string, number>()

/**
 * Applies a response unless a newer one of the same name was applied first or the account has changed. A failed
 * request changes nothing and resolves to false. So does a body that `apply` can't read, which is also reported.
 */
async function load<Body>(name: string, request: Promise<Body>, apply?: (body: Body) => void) {
  const session = currentSession()
  const number = ++lastSent
  try {
    const body = await request
    if (isCurrent(session) && number >= (applied.get(name) ?? 0)) {
      applied.set(name, number)
      apply?.(body)
    }
    return true
  } catch (failure) {
    reportMistake(failure)
    return false
  }
}

/** Undefined where the server says that there is none. */
const found = <Body extends object>(body: OrNone<Body>) => ('detail' in body ? undefined : body)

/** Undefined for a missing list, so that the stored one stays. */
const listIn = <Item>(list: Item[] | undefined) => (Array.isArray(list) ? listOf(list) : undefined)

const thisDevice = () => ({ version: deviceInfoApp._version(), os: os === 'ios' ? 1 : 0 }) as const

/** The sign-in red dot. Also requested for visitors. */
export const loadGift = () =>
  load('gift', signInApi.getSignInInfo(), (info) => updateHome({ hasGift: giftOfToday(info) }))

const applyRace = (body?: { data?: RankEntrance | null }) => updateHome({ race: body?.data ?? null })

export const loadRace = () =>
  load(
    'race',
    courseEntranceApi.getRankEntrance().catch(() => undefined),
    applyRace,
  )

/** Keeps the section if it fails, so that the user can choose again. */
export const reloadRace = () => load('race', courseEntranceApi.getRankEntrance(), applyRace)

/** `isUpdate` also makes the embedded page initialise itself again. */
export async function loadRanking(isUpdate: boolean) {
  const { user_id } = store.getState().user.userInfo
  if (!user_id) return
  if (isUpdate) {
    updateHome({ isRankingUpdated: true })
    setTimeout(() => updateHome({ isRankingUpdated: false }), 10)
  }
  await load('ranking', homeApi.getRankingList(user_id), ({ wrong_rank_list }) =>
    updateHome({ ranking: listOf(wrong_rank_list) }),
  )
}

export const loadNewUserOffer = () =>
  load('newUserOffer', courseEntranceApi.getNewUserVideo(), ({ data }) =>
    updateHome({ newUserOfferEnd: numberOf(data?.end_timestamp), chosenVideo: data?.video ?? null }),
  )

/** Nothing can be shown without it, so a failure counts as a response. */
function loadModules() {
  updateHome({ hasFailed: false })
  const request = homeApi.getModuleList().then(({ modules }) => listIn(modules))
  return load(
    'modules',
    request.catch(() => undefined),
    (modules) => updateHome({ modules, hasFailed: !modules }),
  )
}

function loadTrialCourse(today: string) {
  const request = courseEntranceApi.getClassV2().then(async (body) => {
    const course = trialCourseOf(body)
    return { course, deadline: await trialDeadline(course.countdown, today) }
  })
  return load(
    'trialCourse',
    request.catch(() => undefined),
    (trial) =>
      updateHome({
        trialCourse: trial?.course,
        trialDeadline: trial?.deadline,
        canJoinTrial: trial !== undefined && !trial.course.is_join && trial.course.course_id > 0,
      }),
  )
}

async function loadCourseVideos() {
  const { user, index, home } = store.getState()
  const book = `${user.userInfo.publisher} ${user.userInfo.term}`
  if (home.courseVideos.length > 0 && home.courseVideosFor === book && !index.pyVideoUpdate) return
  await load('courseVideos', getRecommendVideos(), ({ videos }) => {
    if (Array.isArray(videos)) updateHome({ courseVideos: playable(listOf(videos)), courseVideosFor: book })
    store.dispatch(setPyVideoUpdate(false))
  })
}

function loadSyncVideos() {
  const book = bookOf(store.getState().user.userInfo)
  const both = Promise.all([videoApi.getVideoList(gradePosition(book)), homeApi.getVideoView(termPosition(book))])
  return load('syncVideos', both, ([{ data }, { vvs_list }]) => {
    if (data && vvs_list) updateHome({ syncVideos: mostWatched(data, vvs_list) })
  })
}

function loadActivity(type: 1 | 2 | 3, apply: (activity?: VipActivityInfo) => void) {
  const request = vipActivityApi.getVipActivityInfo(type).then(found)
  return load(
    `activity ${type}`,
    request.catch(() => undefined),
    apply,
  )
}

const running = (activity?: VipActivityInfo) => (activity && activity.end_timestamp > Date.now() ? activity : null)

/** Before the home has mounted, its first pictures load while its code does. */
function preloadFirst(pictures: (string | undefined)[]) {
  if (mountedHomes > 0) return
  for (const picture of pictures) if (picture) preloadPicture(picture)
}

/** What the user sees first. Its responses are also handled first on a slow device. */
const firstSight = (appVersion: string, today: string) => [
  loadModules(),
  load('banners', homeApi.getBannerInfo({ appVersion }), ({ banner_list }) => {
    if (!Array.isArray(banner_list)) return
    updateHome({ banners: bannersFor(listOf(banner_list), thisDevice()) })
    preloadFirst([homeState().banners[0]?.image_url])
  }),
  load('shortcuts', homeApi.getSubEntry({ appVersion }), ({ sec_function_list }) => {
    updateHome({ shortcuts: shortcutsFor(listOf(sec_function_list), thisDevice()) })
    const { big, small } = tilesOf(homeState().shortcuts)
    preloadFirst([...big, ...small].map(({ icon }) => icon))
  }),
  loadTrialCourse(today),
  load('boughtCourses', courseCatalogueApi.getBoughtCourseList(), (body) => {
    if ('detail' in body) return
    updateHome({ boughtCourses: listOf(body.bought_course_packs) })
    store.dispatch(setCoursePackNum(homeState().boughtCourses.length))
  }),
  loadNewUserOffer(),
]

const otherSections = () => [
  loadSyncVideos(),
  load('wrongQuestion', getNewWrongHigh(), (wrongQuestion) => wrongQuestion.id && updateHome({ wrongQuestion })),
  load('topicCourses', courseEntranceApi.getRecommendPkgs(3), ({ course_packs }) =>
    updateHome({ topicCourses: listIn(course_packs)?.slice(0, 4) }),
  ),
  load('formalCourses', courseEntranceApi.getClassOfficial({}), ({ course_packs }) => {
    const packs = listOf(course_packs)
    if (packs.length > 0) updateHome({ formalCourses: withFirstLesson(packs) })
  }),
  loadCourseVideos(),
  loadRanking(false),
  load('welfare', homeApi.getTextSetting('bottom_card'), ({ doc_list }) =>
    updateHome({ welfare: welfareOf(listOf(doc_list)) }),
  ),
  load('quote', homeApi.getQuotes(), (quote) => quote.name && updateHome({ quote })),
]

const popUpsAndActivities = () => [
  load('guideDoc', courseCatalogueApi.getGuideDoc(), (body) => updateHome({ guideDoc: found(body) })),
  load('popUp', courseCatalogueApi.getOpenScreenPop(), (body) => {
    const popUp = found(body)
    if (popUp) updateHome({ popUp: Object.keys(popUp).length > 0 ? popUp : null })
  }),
  loadActivity(1, (activity) => updateHome({ vipActivity: running(activity) })),
  loadActivity(2, (activity) => updateHome({ isEarning: running(activity) !== null })),
  loadActivity(3, (activity) => updateHome({ bannerActivity: numberOf(activity?.status) })),
]

/** These two make the server create the day's tasks. */
const dailyTasks = () => [load('tasks', createDailyTasks()), load('tickets', taskApi.postTicketTask())]

/** How long the other requests wait for the first ones, in ms. */
const HEAD_START = 1000

async function loadSections(today: string) {
  const session = currentSession()
  const appVersion = deviceInfoApp._version()
  const isEmpty = homeState().modules === null
  const first = Promise.all(firstSight(appVersion, today))
  if (isEmpty) {
    await Promise.race([first, delay(HEAD_START)])
    // What has arrived is drawn before the next requests are signed.
    await new Promise<void>((done) => whenIdle(done))
    if (!isCurrent(session)) return
  }
  await Promise.all([first, ...otherSections(), ...popUpsAndActivities(), ...dailyTasks()])
  store.dispatch(setHomeRequested(true))
}

let early: { user: UserInfo; run: Promise<void> } | undefined
let mountedHomes = 0

/** The requests of this account's home were sent before it has mounted. */
export const isLoadedEarly = () => early?.user === store.getState().user.userInfo

/**
 * Sends the home's requests while its code still loads: the home that mounts next joins them. The star balance isn't
 * among them, since the app requests it for each account anyway.
 */
export function loadHomeEarly() {
  if (mountedHomes > 0) return
  resetHome()
  early = { user: store.getState().user.userInfo, run: loadSections(dayText(new Date())) }
}

/** Once the home has mounted, each load sends new requests. Call the returned function when it unmounts. */
export function homeMounted() {
  early = undefined
  mountedHomes++
  return () => {
    mountedHomes--
  }
}

/** The other tabs hold back their own requests until this has finished once. */
export async function loadHome(today: string) {
  if (early && isLoadedEarly()) return early.run
  await Promise.all([loadSections(today), refreshStars()])
}
